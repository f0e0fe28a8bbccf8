/*
 * Finds the faces in the bytes of a font file and gives each one's offset and display name. Read
 * tells a collection from a single font by its first four bytes; NameOf then finds the face's name
 * table through NameTable and picks the best record. Numbers are read as big-endian, as the format
 * stores them.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brimoth.Engine;

/// <summary>Reads which faces a .ttf, .otf or .ttc file holds.</summary>
internal static class FontNames
{
    private const int MaxFaces = 100;
    private const int HeaderLength = 12;
    private const int TableRecordLength = 16;
    private const int NameHeaderLength = 6;
    private const int NameRecordLength = 12;
    private const int FamilyName = 1;
    private const int FullName = 4;
    private const int UnicodePlatform = 0;
    private const int WindowsPlatform = 3;
    private const int English = 0x409;

    public static List<(int Offset, string Name)> Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderLength)
        {
            return [];
        }

        if (!file.StartsWith("ttcf"u8))
        {
            // A single font is one face at offset 0, listed even when its name stays empty.
            return [(0, NameOf(file, 0))];
        }

        var faces = new List<(int, string)>();
        for (var i = 0; i < Math.Min(Int32At(file, 8), MaxFaces); i++)
        {
            var offset = Int32At(file, HeaderLength + (i * sizeof(int)));
            faces.Add((offset, NameOf(file, offset)));
        }

        return faces;
    }

    /// <summary>The full name, else the family's. Fonts of Windows have them in many languages; the English one counts.</summary>
    private static string NameOf(ReadOnlySpan<byte> file, int face)
    {
        var table = NameTable(file, face);
        var (name, bestRank) = ("", 0);
        for (var i = 0; !table.IsEmpty && i < UInt16At(table, 2); i++)
        {
            var record = table[(NameHeaderLength + (i * NameRecordLength))..];
            var (platform, language, id) = (UInt16At(record, 0), UInt16At(record, 4), UInt16At(record, 6));
            // An English full name beats another full name, which beats the family name. Rank 0
            // never exceeds bestRank, so other records are passed over, and among equals the first
            // stays.
            var rank = id switch { FullName => language == English ? 3 : 2, FamilyName => 1, _ => 0 };
            if (platform is UnicodePlatform or WindowsPlatform && rank > bestRank)
            {
                // The text lies at the table's storage offset plus the record's own; its length
                // counts bytes, two for each UTF-16 unit.
                var text = table.Slice(UInt16At(table, 4) + UInt16At(record, 10), UInt16At(record, 8));
                (name, bestRank) = (Encoding.BigEndianUnicode.GetString(text), rank);
            }
        }

        return name;
    }

    /// <summary>From its start to the end of the file; empty when the face has none.</summary>
    private static ReadOnlySpan<byte> NameTable(ReadOnlySpan<byte> file, int face)
    {
        for (var i = 0; i < UInt16At(file, face + 4); i++)
        {
            var record = file[(face + HeaderLength + (i * TableRecordLength))..];
            if (record.StartsWith("name"u8))
            {
                // Table offsets count from the start of the file, even for a later face of a
                // collection, so face is not added.
                return file[Int32At(record, 8)..];
            }
        }

        return [];
    }

    private static int UInt16At(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadUInt16BigEndian(bytes[at..]);

    private static int Int32At(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt32BigEndian(bytes[at..]);
}
