using System.Buffers.Binary;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Brimoth.Engine;

/// <summary>PNG and JPEG to and from pixels: four bytes each, premultiplied, rows from the top.</summary>
public static class Images
{
    /// <summary>So many bytes tell the size of a PNG.</summary>
    public const int HeaderLength = 24;

    /// <summary>A picture whose pixels are read when somebody draws it.</summary>
    /// <param name="header">The first <see cref="HeaderLength"/> bytes of the file, or more.</param>
    /// <param name="place">
    /// The full width and height, and the place of the pixels in them, where edges were cut off; then x, y, width and height of what
    /// is opaque.
    /// </param>
    public static Texture Open(string name, byte[] header, Func<byte[]> read, float[]? place = null)
    {
        var (width, height) = Measure(IsPng(header) ? header : read());
        return new Texture(name, width, height, Pixels)
        {
            FullSize = place is null ? new(width, height) : new(place[0], place[1]),
            Offset = place is null ? default : new(place[2], place[3]),
            OpaqueAreas = !IsPng(header) ? [new(0, 0, 1, 1)]
                : place is [_, _, _, _, var x, var y, var across, var down] ? [new(x / width, y / height, across / width, down / height)]
                : [],
        };

        byte[] Pixels() => Decode(read()).Pixels;
    }

    /// <summary>A picture of a file that was read already, such as a downloaded one. Throws when it is none.</summary>
    public static Texture FromBytes(string name, byte[] file)
    {
        var (width, height, pixels) = Decode(file);
        return new Texture(name, width, height, () => pixels);
    }

    public static (int Width, int Height, byte[] Pixels) Decode(byte[] file)
    {
        try
        {
            var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            Premultiply(image.Data);
            return (image.Width, image.Height, image.Data);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            throw new InvalidDataException("not a picture", e);
        }
    }

    private static void Premultiply(byte[] pixels)
    {
        foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()))
        {
            var alpha = pixel >> 24;
            if (alpha == 255)
            {
                continue;
            }

            // Two colours at once, each with 16 bits; x / 255 is (x + 1 + (x >> 8)) >> 8.
            pixel = alpha == 0 ? 0 : (alpha << 24) | Part(pixel & 0xFF00FF, alpha) | (Part((pixel >> 8) & 0xFF, alpha) << 8);
        }

        static uint Part(uint colors, uint alpha)
        {
            var product = (colors * alpha) + 0x7F007F;
            return ((product + 0x010001 + ((product >> 8) & 0xFF00FF)) >> 8) & 0xFF00FF;
        }
    }

    public static byte[] EncodePng(int width, int height, ReadOnlySpan<byte> premultiplied)
    {
        var pixels = premultiplied.ToArray();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var alpha = pixels[i + 3];
            if (alpha is > 0 and < 255)
            {
                pixels[i] = (byte)Math.Min(255, ((pixels[i] * 255) + (alpha / 2)) / alpha);
                pixels[i + 1] = (byte)Math.Min(255, ((pixels[i + 1] * 255) + (alpha / 2)) / alpha);
                pixels[i + 2] = (byte)Math.Min(255, ((pixels[i + 2] * 255) + (alpha / 2)) / alpha);
            }
        }

        using var png = new MemoryStream();
        new StbImageWriteSharp.ImageWriter().WritePng(
            pixels, width, height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, png);
        return png.ToArray();
    }

    private static bool IsPng(ReadOnlySpan<byte> file) => file.Length >= HeaderLength && file[1..].StartsWith("PNG"u8);

    private static (int Width, int Height) Measure(byte[] file)
    {
        if (IsPng(file))
        {
            return (BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(20)));
        }

        using var stream = new MemoryStream(file, writable: false);
        return ImageInfo.FromStream(stream) is { } info ? (info.Width, info.Height) : throw new InvalidDataException("not a picture");
    }
}
