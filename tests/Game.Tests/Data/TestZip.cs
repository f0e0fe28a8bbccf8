/*
 * Writes the zip bundles that tests load, replacing a file of the same name; the overload for
 * texts encodes them as UTF-8 and passes them to the one for bytes.
 */
using System.IO.Compression;
using System.Text;

namespace Brimoth.Game.Tests;

/// <summary>Bundles that a test writes. Equal entries give equal bytes.</summary>
internal static class TestZip
{
    public static void Write(string file, params (string Name, string Text)[] entries) =>
        Write(file, [.. entries.Select(e => (e.Name, Encoding.UTF8.GetBytes(e.Text)))]);

    public static void Write(string file, params (string Name, byte[] Bytes)[] entries)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // ZipArchiveMode.Create fails on an existing file, while Delete accepts a missing one.
        File.Delete(file);
        using var zip = ZipFile.Open(file, ZipArchiveMode.Create);
        foreach (var (name, bytes) in entries)
        {
            var entry = zip.CreateEntry(name, CompressionLevel.NoCompression);
            // A new entry carries the current time, which would make the bytes differ between
            // runs. It must be set before the entry is opened.
            entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
            using var stream = entry.Open();
            stream.Write(bytes);
        }
    }
}
