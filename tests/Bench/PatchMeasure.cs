/*
 * Times two ways of getting every built bundle from one local server: the game's own patcher and a
 * plain loop of downloads. Timing.BestOfBoth runs the two in turns. Both write below the same
 * temporary folder, the patcher into its "data" subfolder and the loop beside it.
 */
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
        using var server = ServerProcess.Start(Path.Combine(folder, "accounts"), BuiltContent.Folder).GetAwaiter().GetResult();
        try
        {
            var address = server.Address + "patch/bundles/";
            var names = Directory.GetFiles(BuiltContent.Bundles).Select(file => Path.GetFileName(file)).ToArray();
            using var client = new HttpClient();
            // Blocks until the last file is written, because the timing takes a plain Action.
            // File.Create overwrites, so later rounds need no clearing.
            void Plain() => Task.Run(async () =>
            {
                foreach (var name in names)
                {
                    await using var body = await client.GetStreamAsync(address + name);
                    await using var file = File.Create(Path.Combine(folder, name));
                    await body.CopyToAsync(file);
                }
            }).GetAwaiter().GetResult();

            return Timing.BestOfBoth(() => Patch(folder, address), Plain);
        }
        finally
        {
            // Disposed here because the using would do so only after this block, when the folder
            // with the server's accounts is already being deleted.
            server.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Patch(string folder, string address)
    {
        // Without this a later round would find the data of the one before and would no longer be
        // a first start.
        var data = Path.Combine(folder, "data");
        if (Directory.Exists(data))
        {
            Directory.Delete(data, recursive: true);
        }

        using var app = new App(new AppOptions { DataFolder = data, Log = new GameLog() });
        GameStart.Begin(app, new GameOptions { ContentFolder = BuiltContent.Folder, ServerAddress = address });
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
        // The callback changes the state while the app steps. The step that reaches END still
        // passes the test below, so END has to stay under ERROR_PATCHINFO in the enum.
        for (var clock = Stopwatch.StartNew(); state != PatchManager.PATCH_STATE.END; Thread.Sleep(1))
        {
            app.Step(1 / 60f);
            if (state >= PatchManager.PATCH_STATE.ERROR_PATCHINFO || clock.Elapsed > TimeSpan.FromMinutes(1))
            {
                throw new InvalidOperationException($"The patcher stopped at {state}.");
            }
        }
    }
}
