using System.Numerics;

namespace Brimoth.Engine;

/// <summary>A whole picture: a map, a background, a downloaded image.</summary>
public sealed class UITexture : UIPicture
{
    private Texture? _texture;
    private Vector4 _border;

    public Texture? Texture
    {
        get => _texture;
        set => SetPicture(ref _texture, value);
    }

    public override Vector2 NaturalSize => _texture?.FullSize ?? default;

    /// <summary>Left, top, right and bottom edges that a sliced picture keeps, in its pixels.</summary>
    public Vector4 Border
    {
        get => _border;
        set => Set(ref _border, value);
    }

    internal override object? Source => IsMissing ? Texture.White : _texture;

    internal override PictureSource? Picture => _texture is { } t
        ? new PictureSource(t, new Rect(0, 0, t.Width, t.Height), 1, t.FullSize, t.Offset, _border)
        : null;
}
