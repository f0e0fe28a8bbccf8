using System.Security.Cryptography;
using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// Keeps what is slow to make, by what it was made from and by the version of its maker.
/// </summary>
internal sealed class MakerCache(string folder)
{
    /// <summary>Changes with the code of these folders, which lies in this program for that, and with the libraries.</summary>
    public static string Version(params IEnumerable<string> folders)
    {
        var program = typeof(MakerCache).Assembly;
        return Key("", program.GetManifestResourceNames().Order(StringComparer.Ordinal)
            .Where(name => folders.Append("Shared").Contains(name.Split('/')[0])).Select(name =>
            {
                using var code = program.GetManifestResourceStream(name)!;
                return new BinaryReader(code).ReadBytes((int)code.Length);
            }));
    }

    public Entry[] Get(string maker, IEnumerable<byte[]> inputs, Func<IEnumerable<Entry>> make)
    {
        var file = Path.Combine(folder, Key(maker, inputs));
        if (Read(file) is { } known)
        {
            return known;
        }

        var made = make().ToArray();
        Directory.CreateDirectory(folder);
        var half = $"{file}.{Environment.ProcessId}";
        using (var writer = new BinaryWriter(File.Create(half)))
        {
            writer.Write(made.Length);
            foreach (var entry in made)
            {
                writer.Write(entry.Path);
                writer.Write(entry.Bytes.Length);
                writer.Write(entry.Bytes);
            }
        }

        File.Move(half, file, overwrite: true);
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
            // The machine went down before the disk had all of it.
            return null;
        }
    }

    /// <summary>Changes with the maker and with every input.</summary>
    public static string Key(string maker, IEnumerable<byte[]> inputs)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(maker));
        foreach (var input in inputs)
        {
            hash.AppendData(BitConverter.GetBytes(input.Length));
            hash.AppendData(input);
        }

        return Convert.ToHexString(hash.GetHashAndReset().AsSpan(0, 16));
    }
}
