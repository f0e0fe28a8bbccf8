using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// One picture of an atlas. Pixels of the page: x, y, width, height. The rest is in design units: the full size, the
/// place of the pixels in it (transparent edges are cut off), the nine-slice borders left, top, right, bottom, and the
/// pivot for parts of a rig, from the top left corner of the full picture.
/// </summary>
public sealed record AtlasSprite(
    int Page, int X, int Y, int Width, int Height, Vector2 Size, Vector2 Offset, Vector4 Border, Vector2 Pivot);

/// <summary>Pictures by name on a few pages. An atlas file is NAME.atlas beside its pages NAME-0.png, NAME-1.png, ...</summary>
public sealed class Atlas(string name, float scale, Texture[] pages, IReadOnlyDictionary<string, AtlasSprite> sprites)
{
    public string Name { get; } = name;

    /// <summary>Pixels for one design unit.</summary>
    public float Scale { get; } = scale;

    public Texture[] Pages { get; } = pages;

    /// <summary>In the order of the file.</summary>
    public IReadOnlyDictionary<string, AtlasSprite> Sprites { get; } = sprites;

    public AtlasSprite? Find(string image) => Sprites.GetValueOrDefault(image);

    /// <summary>The page that has the picture.</summary>
    public Texture? PageOf(string image) => Find(image) is { } sprite ? Pages[sprite.Page] : null;
}
