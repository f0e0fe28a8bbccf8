/*
 * Looks the name up in the atlas whenever the size or the picture is asked for, so both can be set
 * in either order.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>A picture of an atlas. An empty or unknown name draws nothing and is legal.</summary>
public sealed class UISprite : UIPicture
{
    private Atlas? _atlas;
    private string _image = "";

    public Atlas? Atlas
    {
        get => _atlas;
        set => SetPicture(ref _atlas, value);
    }

    public string Image
    {
        get => _image;
        // Null is stored as empty, so the length checks below can't fail.
        set => SetPicture(ref _image, value ?? "");
    }

    public override Vector2 NaturalSize => _atlas?.Find(_image)?.Size ?? default;

    /// <summary>
    /// The atlas and not the page, so neighbours from different pages still share a batch.
    /// </summary>
    internal override object? Source => IsMissing ? Texture.White : _image.Length > 0 ? _atlas : null;

    internal override PictureSource? Picture => _image.Length > 0 && _atlas?.Find(_image) is { } s
        ? new PictureSource(_atlas.Pages[s.Page], new Rect(s.X, s.Y, s.Width, s.Height), _atlas.Scale, s.Size, s.Offset, s.Border)
        : null;
}
