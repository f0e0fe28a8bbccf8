/*
 * Turns one kind of PNG into rows of four bytes a pixel, from the top, with the colours as stored,
 * not premultiplied as Images.Decode gives them. TryDecode checks the header, joins the compressed
 * chunks, inflates them row by row and lets Undo restore each row in place. Other kinds give null
 * before anything is inflated; a bad chunk length or filter throws InvalidDataException.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>
/// Reads the kind of PNG that the content builder writes, several times faster than a reader of all kinds: the player waits
/// for these pictures at every start.
/// </summary>
internal static class FastPng
{
    private const int FirstChunk = 8;

    /// <summary>Null for every other kind: not 8 bits of red, green, blue and alpha, or interlaced.</summary>
    public static (int Width, int Height, byte[] Pixels)? TryDecode(byte[] file)
    {
        // The signature (8 bytes) and the whole header chunk (25) make 33, so the bytes read here
        // exist.
        if (file.Length < 33 || !file.AsSpan(1).StartsWith("PNG"u8) || !(file[24] == 8 && file[25] == 6 && file[28] == 0))
        {
            return null;
        }

        var (width, height) = (Number(file, 16), Number(file, 20));
        // At most 16384 a side: 16384 * 16384 * 4 is 2^30 bytes, which still fits an int.
        if (width is <= 0 or > 1 << 14 || height is <= 0 or > 1 << 14)
        {
            return null;
        }

        using var packed = new MemoryStream(file.Length);
        for (var at = FirstChunk; at + 12 <= file.Length;)
        {
            var length = Number(file, at);
            // Subtracting avoids the overflow that adding 12 to a huge length would cause.
            if (length < 0 || length > file.Length - at - 12)
            {
                throw new InvalidDataException("not a picture");
            }

            // The chunks are slices of one zlib stream, cut anywhere, so they are joined before
            // inflating.
            if (file.AsSpan(at + 4, 4).SequenceEqual("IDAT"u8))
            {
                packed.Write(file, at + 8, length);
            }

            at += length + 12;
        }

        packed.Position = 0;
        using var rows = new ZLibStream(packed, CompressionMode.Decompress);
        var stride = width * 4;
        var pixels = new byte[stride * height];
        Span<byte> filter = stackalloc byte[1];
        // The first row has none above it; zeros stand in.
        ReadOnlySpan<byte> above = new byte[stride];
        for (var y = 0; y < height; y++)
        {
            var row = pixels.AsSpan(y * stride, stride);
            rows.ReadExactly(filter);
            rows.ReadExactly(row);
            // Filters refer to restored bytes, so rows must go from top to bottom.
            Undo(filter[0], row, above);
            above = row;
        }

        return (width, height, pixels);
    }

    private static int Number(byte[] file, int at) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));

    private static void Undo(byte filter, Span<byte> row, ReadOnlySpan<byte> above)
    {
        switch (filter)
        {
            case 0:
                break;
            case 1:
                for (var i = 4; i < row.Length; i++)
                {
                    row[i] += row[i - 4];
                }

                break;
            case 2:
                // No byte here depends on its left neighbour, so whole vectors can be added; the
                // second loop takes the rest.
                var lanes = MemoryMarshal.Cast<byte, Vector<byte>>(row);
                var others = MemoryMarshal.Cast<byte, Vector<byte>>(above);
                for (var i = 0; i < lanes.Length; i++)
                {
                    lanes[i] += others[i];
                }

                for (var i = lanes.Length * Vector<byte>.Count; i < row.Length; i++)
                {
                    row[i] += above[i];
                }

                break;
            case 3:
                for (var i = 0; i < row.Length; i++)
                {
                    // The sum is an int: 200 and 100 average to 150 without wrapping.
                    row[i] += (byte)(((i < 4 ? 0 : row[i - 4]) + above[i]) / 2);
                }

                break;
            case 4:
                for (var i = 0; i < row.Length; i++)
                {
                    row[i] += i < 4 ? above[i] : Nearest(row[i - 4], above[i], above[i - 4]);
                }

                break;
            default:
                throw new InvalidDataException("not a picture");
        }
    }

    /// <summary>The neighbour that lies nearest to left + above - corner.</summary>
    private static byte Nearest(int left, int above, int corner)
    {
        // Left 10, above 20, corner 12 aim at 18; the distances 8, 2 and 6 choose above. Ties
        // prefer left, then above.
        var (toLeft, toAbove) = (Math.Abs(above - corner), Math.Abs(left - corner));
        var toCorner = Math.Abs(left + above - (2 * corner));
        return (byte)(toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner);
    }
}
