/*
 * Round-trips made-up pictures through the engine's PNG encoder and decoder, with StbImageSharp as
 * a second reader that supplies the expected values. Encoding loses nothing the test depends on,
 * because expectations come from the encoded file and not from the source pixels.
 */
using StbImageSharp;

namespace Brimoth.Engine.Tests;

public sealed class ImageTests
{
    /// <summary>Colours come out multiplied by their alpha, and half a file is refused.</summary>
    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(37, 23, true)]
    [InlineData(130, 61, false)]
    public void A_picture_is_read_as_it_was_written(int width, int height, bool isNoise)
    {
        var random = new Random(1);
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (i / 4 % width, i / 4 / width);
            pixels[i] = (byte)(isNoise ? random.Next(256) : (x * 3) + (y * y));
        }

        // Encoding expects colours that are no higher than their alpha.
        for (var i = 0; i < pixels.Length; i += 4)
        {
            for (var c = 0; c < 3; c++)
            {
                // Byte i + 3 is the alpha of the pixel that starts at i.
                pixels[i + c] = Math.Min(pixels[i + c], pixels[i + 3]);
            }
        }

        var file = Images.EncodePng(width, height, pixels);
        var plain = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data;
        // i | 3 is the index of the same pixel's alpha, and adding 127 rounds to nearest: 100 at
        // alpha 128 gives 12927 / 255 = 50.
        var expected = plain.Select((value, i) => i % 4 == 3 ? value : (byte)(((value * plain[i | 3]) + 127) / 255));
        var (readWidth, readHeight, read) = Images.Decode(file);
        Assert.Equal((width, height), (readWidth, readHeight));
        Assert.Equal(expected, read);
        Assert.Throws<InvalidDataException>(() => Images.Decode(file[..(file.Length / 2)]));
    }
}
