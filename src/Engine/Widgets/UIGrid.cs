namespace Brimoth.Engine;

public enum Direction
{
    Horizontal,
    Vertical,
}

/// <summary>Places its children in cells, in child order. Hidden children take none.</summary>
public class UIGrid : Component
{
    /// <summary>The way in which a line is filled.</summary>
    public Direction Direction { get; set; }

    public float CellWidth { get; set; } = 100;

    public float CellHeight { get; set; } = 100;

    /// <summary>Cells in a line before the next one begins; 0 is one endless line.</summary>
    public int PerLine { get; set; }

    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    /// <summary>Places all children at once.</summary>
    public virtual void Reposition() { }
}
