using System.IO.Compression;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text.Json;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Writes the bundles and their manifest; the same entries give the same bytes.</summary>
internal static class BundleWriter
{
    /// <summary>The title scene sees nothing but these folders.</summary>
    private static readonly string[] BuiltIn = ["common", "font"];

    private static readonly DateTimeOffset Stamp = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static void Write(string folder, IReadOnlyCollection<Entry> entries)
    {
        Directory.CreateDirectory(Path.Combine(folder, "patch"));
        Save(Path.Combine(folder, "builtin.zip"), Zip(entries.Where(e => BuiltIn.Contains(e.Bundle))));

        var list = new List<BundleEntry>();
        foreach (var bundle in entries.GroupBy(e => e.Bundle).OrderBy(b => b.Key, StringComparer.Ordinal))
        {
            var bytes = Zip(bundle);
            list.Add(new BundleEntry
            {
                Name = $"{bundle.Key}.zip",
                Size = bytes.Length,
                Hash = Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 16)),
                Crc = Crc32.HashToUInt32(bytes),
            });
            Save(Path.Combine(folder, "patch", $"{bundle.Key}.zip"), bytes);
        }

        var manifest = new BundleList { Bundles = [.. list] };
        Save(Path.Combine(folder, "patch", "manifest.json"), JsonSerializer.SerializeToUtf8Bytes(manifest, FilesJson.Default.BundleList));
        RemoveOthers(Path.Combine(folder, "patch"), [.. list.Select(b => b.Name), "manifest.json"]);
    }

    /// <summary>Leaves an equal file alone, and never shows a reader half of one.</summary>
    public static void Save(string file, byte[] bytes)
    {
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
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
                var packed = entry.Path.EndsWith(".png", StringComparison.Ordinal) || entry.Path.EndsWith(".jpg", StringComparison.Ordinal);
                var part = zip.CreateEntry(entry.Path, packed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                part.LastWriteTime = Stamp;
                using var stream = part.Open();
                stream.Write(entry.Bytes);
            }
        }

        return memory.ToArray();
    }
}
