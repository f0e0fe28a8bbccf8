namespace Brimoth.Engine;

/// <summary>Where a widget's own origin lies in its rectangle.</summary>
public enum Pivot
{
    TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight,
}

internal static class PivotExtensions
{
    /// <summary>0 at the left edge, 1 at the right one.</summary>
    public static float FromLeft(this Pivot pivot) => (int)pivot % 3 / 2f;

    /// <summary>0 at the upper edge, 1 at the lower one.</summary>
    public static float FromTop(this Pivot pivot) => (int)pivot / 3 / 2f;

    public static float FromBottom(this Pivot pivot) => 1 - pivot.FromTop();
}
