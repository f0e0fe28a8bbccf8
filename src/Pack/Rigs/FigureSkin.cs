namespace Brimoth.Pack;

internal sealed class FigureSkin
{
    /// <summary>Another skin of the same file from which this one takes what it does not say.</summary>
    public string? Like { get; set; }

    /// <summary>A part of rigs/parts/backdrops.svg; with one, the skin gets a large portrait too.</summary>
    public string? Backdrop { get; set; }

    public Dictionary<string, string?> Parts { get; set; } = [];

    public Dictionary<string, string> Colors { get; set; } = [];

    public Dictionary<string, string> Swaps { get; set; } = [];

    public Dictionary<string, float[]> Pose { get; set; } = [];
}
