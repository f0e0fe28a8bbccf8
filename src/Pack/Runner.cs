/*
 * Packs a content folder into an output folder, but only when a recorded fingerprint no longer
 * matches. Run holds a lock file for its whole length and compares .stamp with the fingerprints of
 * input and output, so a deleted or edited output file also leads to a build. It returns 0 when
 * the output is current or was packed, and 1 when the build fails.
 */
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
        // Taken before the stamp is read: a process that waited here then finds the other's stamp
        // and need not build again.
        using var lockFile = AcquireLock(Path.Combine(output, ".lock"));
        var stampFile = Path.Combine(output, ".stamp");
        var stamp = Stamp(content);
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp + State(output))
        {
            return 0;
        }

        Console.WriteLine("packing content");
        // Gone before the build starts, so a failed or interrupted one leaves no stamp and the
        // next run builds again.
        File.Delete(stampFile);
        var clock = Stopwatch.StartNew();
        var build = new ContentBuild(content, output);
        var succeeded = build.Run();
        foreach (var error in build.Problems.Errors)
        {
            Console.WriteLine(error);
        }

        foreach (var hint in build.Problems.Hints)
        {
            Console.WriteLine(hint);
        }

        if (!succeeded)
        {
            return 1;
        }

        Console.WriteLine($"Content packed in {clock.Elapsed.TotalSeconds:0.0} s: {build.Entries.Count} files");
        // The output is measured anew after the build, but the content's stamp dates from before
        // it: an edit made meanwhile causes another build. State skips dot files, so writing
        // .stamp doesn't change the result.
        File.WriteAllText(stampFile, stamp + State(output));
        return 0;
    }

    private static FileStream AcquireLock(string file)
    {
        for (var tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException e)
            {
                // Ten waits of 100 ms: the message comes after about a second, and the waiting
                // goes on without limit.
                if (tries == 10)
                {
                    Console.WriteLine($"Waiting for another build of the content: {e.Message}");
                }

                Thread.Sleep(100);
            }
        }
    }

    /// <summary>Changes with the content, and with the code that reads it.</summary>
    private static string Stamp(string content) => string.Join(' ', new[] { typeof(Runner), typeof(Engine.App), typeof(TableBase) }
        .Select(type => $"{type.Module.ModuleVersionId}").Append(State(content)));

    /// <summary>Changes when a file in the folder comes, goes or is written; hidden ones don't count.</summary>
    private static string State(string folder)
    {
        var text = new StringBuilder();
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories)
            .Where(f => !Path.GetRelativePath(folder, f.FullName).Split('/', '\\').Any(part => part[0] == '.'))
            .OrderBy(f => f.FullName, StringComparer.Ordinal))
        {
            // Path, length and write time stand in for the contents, which are not read. The
            // ordinal sort makes the hash independent of the order of enumeration.
            text.Append(file.FullName).Append(file.Length).Append(file.LastWriteTimeUtc.Ticks).Append('\n');
        }

        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }
}
