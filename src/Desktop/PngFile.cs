using StbImageWriteSharp;

namespace Brimoth.Desktop;

internal static class PngFile
{
    /// <summary>Rows from the top, four bytes a pixel; the picture is taken as opaque.</summary>
    public static void Write(string file, byte[] pixels, int width, int height)
    {
        for (var i = 3; i < pixels.Length; i += 4)
        {
            pixels[i] = 255;
        }

        using var stream = File.Create(file);
        new ImageWriter().WritePng(pixels, width, height, ColorComponents.RedGreenBlueAlpha, stream);
    }
}
