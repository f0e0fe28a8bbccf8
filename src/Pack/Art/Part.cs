using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>A picture on its way into an atlas. Border and pivot are in design units, from the top left corner.</summary>
internal sealed record Part(string Name, SKBitmap Bitmap, float[] Border, float[] Pivot, float OffsetX = 0, float OffsetY = 0,
    float Width = 0, float Height = 0)
{
    /// <summary>It shares the first pages with others that are drawn all the time.</summary>
    public bool IsFirst { get; init; }

    /// <summary>So many transparent pixels stay around it, or its straight edges would be saw-toothed while it is turned.</summary>
    public int Margin { get; init; }
}
