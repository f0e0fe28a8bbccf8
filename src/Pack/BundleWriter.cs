using System.IO.Compression;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text.Json;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Writes the bundles and their manifest; the same entries give the same bytes.</summary>
internal static class BundleWriter
{
    /// <summary>The title scene sees nothing but these folders; it loads the table of sounds.</summary>
    private static readonly string[] BuiltIn = ["common", "font", Sound];

    /// <summary>Lies in the built-in pack alone: the game looks there after the bundles, and music is large.</summary>
    private const string Sound = "sound";

    private static readonly DateTimeOffset Stamp = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Bundle name without its extension to the zip's bytes.</summary>
    public static SortedDictionary<string, byte[]> Pack(IEnumerable<Entry> entries) => new(
        entries.Where(e => e.Bundle != Sound).GroupBy(e => e.Bundle).AsParallel().ToDictionary(b => b.Key, Zip),
            StringComparer.Ordinal);

    public static void Write(string folder, IEnumerable<Entry> entries, SortedDictionary<string, byte[]> bundles)
    {
        Directory.CreateDirectory(Path.Combine(folder, "patch"));
        Save(Path.Combine(folder, "builtin.zip"), Zip(entries.Where(e => BuiltIn.Contains(e.Bundle))));
        foreach (var (name, bytes) in bundles)
        {
            Save(Path.Combine(folder, "patch", $"{name}.zip"), bytes);
        }

        var manifest = new BundleList
        {
            Bundles = [.. bundles.Select(b => new BundleEntry
            {
                Name = $"{b.Key}.zip",
                Size = b.Value.Length,
                Hash = Convert.ToHexStringLower(SHA256.HashData(b.Value).AsSpan(0, 16)),
                Crc = Crc32.HashToUInt32(b.Value),
            })],
        };
        Save(Path.Combine(folder, "patch", "manifest.json"),
            JsonSerializer.SerializeToUtf8Bytes(manifest, FilesJson.Default.BundleList));
        RemoveOthers(Path.Combine(folder, "patch"), [.. manifest.Bundles.Select(b => b.Name), "manifest.json"]);
    }

    /// <summary>Skips an unchanged file, and replaces any other atomically.</summary>
    public static void Save(string file, byte[] bytes)
    {
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length
            && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
        {
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file + ".new", bytes);
        File.Move(file + ".new", file, overwrite: true);
    }

    public static void RemoveOthers(string folder, HashSet<string> keep)
    {
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            if (!keep.Contains(Path.GetRelativePath(folder, file).Replace('\\', '/')))
            {
                File.Delete(file);
            }
        }
    }

    private static byte[] Zip(IEnumerable<Entry> entries)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var entry in entries.OrderBy(e => e.Path, StringComparer.Ordinal))
            {
                var packed = entry.Path.EndsWith(".png", StringComparison.Ordinal)
                    || entry.Path.EndsWith(".jpg", StringComparison.Ordinal);
                var part = zip.CreateEntry(entry.Path, packed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                part.LastWriteTime = Stamp;
                using var stream = part.Open();
                stream.Write(entry.Bytes);
            }
        }

        return memory.ToArray();
    }
}
