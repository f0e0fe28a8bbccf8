using System.Security.Cryptography;
using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// Keeps what is slow to make, by what it was made from. A maker whose output changes for the same input gets a new
/// version in its key.
/// </summary>
internal sealed class MakerCache(string folder)
{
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
        var entries = new Entry[reader.ReadInt32()];
        for (var i = 0; i < entries.Length; i++)
        {
            entries[i] = new Entry(reader.ReadString(), reader.ReadBytes(reader.ReadInt32()));
        }

        return entries;
    }

    private static string Key(string maker, IEnumerable<byte[]> inputs)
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
