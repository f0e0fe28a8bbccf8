using System.Security.Cryptography;
using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// Caches slow build steps on disk, keyed by their inputs and the version of the code that runs them.
/// </summary>
internal sealed class BuildCache(string folder)
{
    /// <summary>A hash of the sources in these folders, embedded for this purpose, and of the package versions.</summary>
    public static string Version(params IEnumerable<string> folders)
    {
        var program = typeof(BuildCache).Assembly;
        return Key("", program.GetManifestResourceNames().Order(StringComparer.Ordinal)
            .Where(name => folders.Append("Shared").Contains(name.Split('/')[0])).Select(name =>
            {
                using var code = program.GetManifestResourceStream(name)!;
                return new BinaryReader(code).ReadBytes((int)code.Length);
            }));
    }

    public Entry[] Get(string producer, IEnumerable<byte[]> inputs, Func<IEnumerable<Entry>> make)
    {
        var file = Path.Combine(folder, Key(producer, inputs));
        if (Read(file) is { } known)
        {
            return known;
        }

        var made = make().ToArray();
        Directory.CreateDirectory(folder);
        var tempFile = $"{file}.{Environment.ProcessId}";
        using (var writer = new BinaryWriter(File.Create(tempFile)))
        {
            writer.Write(made.Length);
            foreach (var entry in made)
            {
                writer.Write(entry.Path);
                writer.Write(entry.Bytes.Length);
                writer.Write(entry.Bytes);
            }
        }

        File.Move(tempFile, file, overwrite: true);
        return made;
    }

    /// <summary>Drops what no run has used for a week.</summary>
    public void Clean()
    {
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
        {
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-7))
            {
                File.Delete(file);
            }
        }
    }

    private static Entry[]? Read(string file)
    {
        if (!File.Exists(file))
        {
            return null;
        }

        File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        using var reader = new BinaryReader(File.OpenRead(file));
        try
        {
            var entries = new Entry[reader.ReadInt32()];
            for (var i = 0; i < entries.Length; i++)
            {
                entries[i] = new Entry(reader.ReadString(), new byte[reader.ReadInt32()]);
                reader.BaseStream.ReadExactly(entries[i].Bytes);
            }

            return entries;
        }
        catch (EndOfStreamException)
        {
            // Truncated by a power loss.
            return null;
        }
    }

    /// <summary>A hash of the producer and all inputs.</summary>
    public static string Key(string producer, IEnumerable<byte[]> inputs)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(producer));
        foreach (var input in inputs)
        {
            hash.AppendData(BitConverter.GetBytes(input.Length));
            hash.AppendData(input);
        }

        return Convert.ToHexString(hash.GetHashAndReset().AsSpan(0, 16));
    }
}
