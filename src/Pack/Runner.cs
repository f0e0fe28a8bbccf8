using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Brimoth.Pack;

/// <summary>Starts a build of the content when something changed since the last one; never two at once.</summary>
internal static class Runner
{
    public static int Run(string content, string output)
    {
        Directory.CreateDirectory(output);
        using var turn = WaitForTurn(Path.Combine(output, ".lock"));
        var stampFile = Path.Combine(output, ".stamp");
        var stamp = Stamp(content);
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp
            && File.Exists(Path.Combine(output, "patch", "manifest.json")))
        {
            return 0;
        }

        File.Delete(stampFile);
        var clock = Stopwatch.StartNew();
        var build = new ContentBuild(content, output);
        var good = build.Run();
        foreach (var error in build.Problems.Errors)
        {
            Console.WriteLine(error);
        }

        foreach (var hint in build.Problems.Hints)
        {
            Console.WriteLine(hint);
        }

        if (!good)
        {
            return 1;
        }

        Console.WriteLine($"Content packed in {clock.Elapsed.TotalSeconds:0.0} s: {build.Entries.Count} files");
        File.WriteAllText(stampFile, stamp);
        return 0;
    }

    private static FileStream WaitForTurn(string file)
    {
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
        }
    }

    /// <summary>Changes with the content, with the code that reads it, and with the day: events lie around today.</summary>
    private static string Stamp(string content)
    {
        var text = new StringBuilder($"{DateTime.UtcNow:yyyy-MM-dd}");
        foreach (var file in new DirectoryInfo(content).EnumerateFiles("*", SearchOption.AllDirectories)
            .OrderBy(f => f.FullName, StringComparer.Ordinal))
        {
            text.Append(file.FullName).Append(file.Length).Append(file.LastWriteTimeUtc.Ticks).Append('\n');
        }

        foreach (var type in new[] { typeof(Runner), typeof(Engine.App), typeof(TableBase) })
        {
            text.Append(type.Module.ModuleVersionId);
        }

        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }
}
