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

/// <summary>A widget that shows a picture: plain, sliced or partly filled.</summary>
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

    /// <summary>The same for all that a template shows. Not for what it keeps hidden: each page takes some megabytes.</summary>
    public static void ReadAhead(Node? template)
    {
        if (template is { ActiveSelf: true })
        {
            template.Get<UIPicture>()?.ReadAhead();
            foreach (var child in template.Children)
            {
                ReadAhead(child);
            }
        }
    }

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
