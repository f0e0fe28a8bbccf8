using System.Diagnostics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>A first start that fetches all bundles, against a plain download of the same files from the same server.</summary>
public sealed class PatchMeasure : IMeasure
{
    public string Name => "patch";

    public double Allowed => 1.5;

    public (double Ours, double Yardstick) Run()
    {
        var folder = Directory.CreateTempSubdirectory("brimoth-bench").FullName;
        using var server = ServerProcess.Start(Path.Combine(folder, "accounts"), Content.Folder).GetAwaiter().GetResult();
        try
        {
            var address = server.Address + "patch/bundles/";
            var names = Directory.GetFiles(Path.GetDirectoryName(Content.File("patch/manifest.json"))!).Select(f => Path.GetFileName(f)!).ToArray();
            using var client = new HttpClient();
            void Plain() => Task.Run(async () =>
            {
                foreach (var name in names)
                {
                    await using var body = await client.GetStreamAsync(address + name);
                    await using var file = File.Create(Path.Combine(folder, name));
                    await body.CopyToAsync(file);
                }
            }).GetAwaiter().GetResult();

            // In turns, so that a busy machine is busy for both.
            var (ours, yardstick) = (double.MaxValue, double.MaxValue);
            for (var i = 0; i < 10; i++)
            {
                ours = Math.Min(ours, Stopclock.Best(2, () => Patch(folder, address)));
                yardstick = Math.Min(yardstick, Stopclock.Best(2, Plain));
            }

            return (ours, yardstick);
        }
        finally
        {
            server.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Patch(string folder, string address)
    {
        var data = Path.Combine(folder, "data");
        if (Directory.Exists(data))
        {
            Directory.Delete(data, recursive: true);
        }

        using var app = new App(new AppOptions { DataFolder = data, Log = new Silence() });
        GameStart.Begin(app, new GameOptions { ContentFolder = Content.Folder, ServerAddress = address });
        var state = PatchManager.PATCH_STATE.NONE;
        DataContainer.Instance.InitAssetBundleURL(address, "", "manifest.json", false);
        PatchManager.Instance.CheckPatchInfo(s =>
        {
            state = s;
            if (s == PatchManager.PATCH_STATE.GET_PATCH_CHECK)
            {
                PatchManager.Instance.UpdatePatch();
            }
        });
        for (var clock = Stopwatch.StartNew(); state != PatchManager.PATCH_STATE.END; Thread.Sleep(1))
        {
            app.Step(1 / 60f);
            if (state >= PatchManager.PATCH_STATE.ERROR_PATCHINFO || clock.Elapsed > TimeSpan.FromMinutes(1))
            {
                throw new InvalidOperationException($"The patcher stopped at {state}.");
            }
        }
    }

    private sealed class Silence : ILog
    {
        public void Info(string message) { }

        public void Warn(string message) { }

        public void Error(string message, Exception? exception = null) => Console.Error.WriteLine($"{message} {exception}");
    }
}
