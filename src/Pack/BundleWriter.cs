using System.IO.Compression;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;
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

    /// <summary>Another runtime may compress otherwise.</summary>
    private static readonly string Version = $"{BuildCache.Version("Bundles")} {Environment.Version}";

    /// <summary>What each bundle of the patch holds, in the order of its zip.</summary>
    public static IEnumerable<IGrouping<string, Entry>> Sort(IEnumerable<Entry> entries) =>
        entries.Where(e => e.Bundle != Sound).OrderBy(e => e.Path, StringComparer.Ordinal).GroupBy(e => e.Bundle);

    public static void Write(string folder, IReadOnlyCollection<Entry> entries, BuildCache cache)
    {
        Directory.CreateDirectory(Path.Combine(folder, "patch"));
        var builtIn = entries.Where(e => BuiltIn.Contains(e.Bundle)).OrderBy(e => e.Path, StringComparer.Ordinal);
        var bundles = Sort(entries).Select(b => (File: $"patch/{b.Key}.zip", Entries: b.AsEnumerable()))
            .Append((File: "builtin.zip", Entries: builtIn)).AsParallel()
            .Select(b => Write(Path.Combine(folder, b.File), [.. b.Entries], cache)).ToList();
        var manifest = new BundleList
        {
            Bundles = [.. bundles.Where(b => b.Name != "builtin.zip").OrderBy(b => b.Name, StringComparer.Ordinal)],
        };
        Save(Path.Combine(folder, "patch", "manifest.json"),
            JsonSerializer.SerializeToUtf8Bytes(manifest, FilesJson.Default.BundleList));
        RemoveOthers(Path.Combine(folder, "patch"), [.. manifest.Bundles.Select(b => b.Name), "manifest.json"]);
    }

    /// <summary>The cache knows what the zip of these entries is like: a file that is so already needs no new one.</summary>
    private static BundleEntry Write(string file, Entry[] entries, BuildCache cache)
    {
        byte[]? zip = null;
        var name = Path.GetFileName(file);
        var known = cache.Get($"{Version} {name}", entries.SelectMany(e => new[] { Encoding.UTF8.GetBytes(e.Path), e.Bytes }), () =>
        {
            zip = Zip(entries);
            return [new Entry(name, JsonSerializer.SerializeToUtf8Bytes(Describe(name, zip), FilesJson.Default.BundleEntry))];
        });
        var bundle = JsonSerializer.Deserialize(known[0].Bytes, FilesJson.Default.BundleEntry)!;
        if (zip is not null || !File.Exists(file) || HashOf(file) != bundle.Hash)
        {
            Save(file, zip ?? Zip(entries));
        }

        return bundle;
    }

    private static BundleEntry Describe(string name, byte[] zip) =>
        new() { Name = name, Size = zip.Length, Hash = Shorten(SHA256.HashData(zip)), Crc = Crc32.HashToUInt32(zip) };

    private static string HashOf(string file)
    {
        using var stream = File.OpenRead(file);
        return Shorten(SHA256.HashData(stream));
    }

    private static string Shorten(byte[] hash) => Convert.ToHexStringLower(hash.AsSpan(0, 16));

    /// <summary>Skips an unchanged file, and replaces any other atomically.</summary>
    public static void Save(string file, byte[] bytes)
    {
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length
            && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
        {
            return;
        }

        // Hidden files are never published, so what an interrupted build leaves here does no harm.
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var tempFile = Path.Combine(folder.FullName, $".{Path.GetFileName(file)}.new");
        File.WriteAllBytes(tempFile, bytes);
        File.Move(tempFile, file, overwrite: true);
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

    private static byte[] Zip(Entry[] entries)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var entry in entries)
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
