using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// A picture as the engine knows it: a name and a size. Pixels are read only when somebody draws it, so a headless
/// game never decodes one.
/// </summary>
public sealed class Texture(string name, int width, int height, Func<byte[]>? pixels)
{
    private Func<byte[]>? _pixels = pixels;

    /// <summary>For plain colours and lines.</summary>
    public static Texture White { get; } = new("white", 2, 2, static () => [.. Enumerable.Repeat((byte)255, 16)])
    {
        OpaqueAreas = [new(0, 0, 1, 1)],
    };

    public string Name { get; } = name;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>In pixels, with the transparent edges that were cut off.</summary>
    public Vector2 FullSize { get; init; } = new(width, height);

    /// <summary>Where the pixels lie in the full size.</summary>
    public Vector2 Offset { get; init; }

    public bool IsAtlasPage { get; init; }

    /// <summary>Where nothing shines through: parts of the whole texture, from 0 to 1.</summary>
    public Rect[] OpaqueAreas { get; init; } = [];

    /// <summary>Rises when the pixels changed, as those of glyph pages do.</summary>
    public int Version { get; private set; }

    /// <summary>What the renderer caches for this texture.</summary>
    public object? Handle { get; set; }

    /// <summary>Set by a renderer that gets pictures ready before they are drawn.</summary>
    public static Action<Texture>? Preloader { get; set; }

    /// <summary>Asks the renderer to load it, since it will be drawn soon.</summary>
    public void ReadAhead() => Preloader?.Invoke(this);

    /// <summary>
    /// Rows from the top, four bytes a pixel: red, green, blue, alpha, premultiplied. A renderer may ask from another thread.
    /// </summary>
    public byte[] ReadPixels() => _pixels?.Invoke() ?? new byte[Width * Height * 4];

    public void Replace(Func<byte[]> pixels)
    {
        _pixels = pixels;
        Version++;
    }
}
