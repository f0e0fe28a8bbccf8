using System.Numerics;

namespace Brimoth.Engine;

public enum SpriteType
{
    Simple,

    /// <summary>Corners keep their size, edges and centre stretch; the atlas has the borders.</summary>
    Sliced,
    FilledHorizontal,
    FilledVertical,

    /// <summary>Clockwise from the top.</summary>
    FilledRadial,
}

public abstract class UIPicture : UIWidget
{
    private SpriteType _type;
    private float _fill = 1;
    private bool _flipX;
    private bool _flipY;
    private Color? _top;
    private Color? _bottom;

    public SpriteType Type
    {
        get => _type;
        set => Set(ref _type, value);
    }

    /// <summary>The part of a filled picture that shows, from 0 to 1.</summary>
    public float Fill
    {
        get => _fill;
        set => Set(ref _fill, value);
    }

    public bool FlipX
    {
        get => _flipX;
        set => Set(ref _flipX, value);
    }

    public bool FlipY
    {
        get => _flipY;
        set => Set(ref _flipY, value);
    }

    /// <summary>With <see cref="BottomColor"/> a vertical gradient over the picture's own colours.</summary>
    public Color? TopColor
    {
        get => _top;
        set => Set(ref _top, value);
    }

    public Color? BottomColor
    {
        get => _bottom;
        set => Set(ref _bottom, value);
    }

    /// <summary>Drawn as a loud pattern until another picture is set: its picture is missing.</summary>
    public bool IsMissing { get; private set; }

    internal void ShowMissing()
    {
        IsMissing = true;
        LookChanged();
    }

    /// <summary>The size of the picture itself, in design units.</summary>
    public abstract Vector2 NaturalSize { get; }

    /// <summary>Null while there is nothing to draw.</summary>
    internal abstract PictureSource? Picture { get; }

    /// <summary>Reads in the background what will be drawn soon.</summary>
    public void ReadAhead() => Picture?.Page.ReadAhead();

    internal override void Build(Quads quads)
    {
        if (IsMissing)
        {
            PictureQuads.AddMissing(quads, LocalRect, Alpha);
        }
        else if (Picture is { } source)
        {
            PictureQuads.Add(quads, this, source);
        }
    }

    protected void SetPicture<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value) || IsMissing)
        {
            IsMissing = false;
            field = value;
            LookChanged();
        }
    }

    public void MakeNatural()
    {
        Width = (int)MathF.Round(NaturalSize.X);
        Height = (int)MathF.Round(NaturalSize.Y);
    }
}

/// <summary>A picture of an atlas. An empty or unknown name draws nothing and is legal.</summary>
public class UISprite : UIPicture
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
        set => SetPicture(ref _image, value ?? "");
    }

    public override Vector2 NaturalSize => _atlas?.Find(_image)?.Size ?? default;

    internal override object? Source => IsMissing ? Texture.White : _image.Length > 0 ? _atlas : null;

    internal override PictureSource? Picture => _image.Length > 0 && _atlas?.Find(_image) is { } s
        ? new PictureSource(_atlas.Pages[s.Page], new Rect(s.X, s.Y, s.Width, s.Height), _atlas.Scale, s.Size, s.Offset, s.Border)
        : null;
}

/// <summary>A whole picture: a map, a background, a downloaded image.</summary>
public class UITexture : UIPicture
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
