using System.Numerics;

namespace Brimoth.Engine;

public enum Direction
{
    Horizontal,
    Vertical,
}

/// <summary>
/// Places its children in cells, in child order. Hidden children take none. Around a middle pivot a last row that isn't full stands in
/// the middle.
/// </summary>
public sealed class UIGrid : Component
{
    /// <summary>The way in which a line is filled.</summary>
    public Direction Direction { get; set; }

    public float CellWidth { get; set; } = 100;

    public float CellHeight { get; set; } = 100;

    /// <summary>Cells in a line before the next one begins; 0 is one endless line.</summary>
    public int PerLine { get; set; }

    /// <summary>Where the node's origin lies in the block of cell centres.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    /// <summary>Places all children at once.</summary>
    public void Reposition()
    {
        var count = 0;
        foreach (var child in Node.ChildList)
        {
            count += child.ActiveSelf ? 1 : 0;
        }

        var line = PerLine > 0 ? PerLine : Math.Max(1, count);
        var along = Math.Min(count, line) - 1;
        var lines = (count - 1) / line;
        var (columns, rows) = Direction == Direction.Horizontal ? (along, lines) : (lines, along);
        var isCentred = Direction == Direction.Horizontal && Pivot.FromLeft() == 0.5f;
        var start = new Vector2(-columns * CellWidth * Pivot.FromLeft(), rows * CellHeight * Pivot.FromTop());
        var index = 0;
        foreach (var child in Node.ChildList)
        {
            if (!child.ActiveSelf)
            {
                continue;
            }

            var (column, row) = Direction == Direction.Horizontal ? (index % line, index / line) : (index / line, index % line);
            var missing = isCentred ? along - Math.Min(along, count - 1 - (row * line)) : 0;
            child.Position = new Vector3(start.X + ((column + (missing / 2f)) * CellWidth), start.Y - (row * CellHeight), child.Position.Z);
            index++;
        }
    }
}
