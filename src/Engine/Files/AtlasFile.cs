namespace Brimoth.Engine;

/// <summary>
/// The file of an atlas as JSON. A sprite is an array of 15 numbers in the order of <see cref="AtlasSprite"/>:
/// page, x, y, width, height, size (2), offset (2), border (4), pivot (2).
/// </summary>
public sealed class AtlasFile
{
    public float Scale { get; set; } = 2;

    /// <summary>Width and height of each page in pixels.</summary>
    public int[][] Pages { get; set; } = [];

    public Dictionary<string, float[]> Sprites { get; set; } = [];

    /// <summary>Of each page, its areas that let nothing shine through: x, y, width and height in pixels, one after the other.</summary>
    public int[][] OpaqueAreas { get; set; } = [];
}
