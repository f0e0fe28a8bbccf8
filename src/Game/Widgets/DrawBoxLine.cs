using System.Numerics;

namespace Brimoth;

/// <summary>Outlines a collider, to see where it lies.</summary>
public sealed class DrawBoxLine : Component
{
    private const float LineWidth = 0.02f * Projection.DesignPerWorld;

    // The bits of a corner; without any it lies left, at the bottom and in front.
    private const int Right = 1;
    private const int Top = 2;
    private const int Back = 4;

    /// <summary>One stroke over all twelve edges.</summary>
    private static readonly int[] Stroke =
    [
        Top, Top | Right, Right, 0, Top, Back | Top, Back | Top | Right, Top | Right,
        Right, Back | Right, Back | Top | Right, Back | Top, Back, 0, Back, Back | Right,
    ];

    public Color color = new(0, 1, 0, 1);

    private LineRenderer Line => Node.GetOrAdd<LineRenderer>();

    public void DrawLine(Collider collider)
    {
        var (min, max) = collider.WorldBounds();
        Line.Points = [.. Stroke.Select(corner => Node.ToLocal(new Vector3(
            (corner & Right) == 0 ? min.X : max.X,
            (corner & Top) == 0 ? min.Y : max.Y,
            (corner & Back) == 0 ? min.Z : max.Z)))];
        (Line.Width, Line.StartColor, Line.EndColor) = (LineWidth, color, color);
    }

    public void ShowLine(bool isShow) => Line.Enabled = isShow;
}
