using System.Numerics;

namespace Brimoth;

/// <summary>Places the cards of a summon or another gain: in as few columns as let them be largest within its area, each line centred.</summary>
public sealed class GachaResultGrid : Component
{
    private const float CellWidth = 136;

    public int _width = 680;
    public int _height = 300;
    public int _cellHeight = 136;
    public int _leastColumns = 5;
    public float _maxScale = 1;

    public void Reposition()
    {
        var count = Node.ChildCount;
        var columns = Enumerable.Range(_leastColumns, count + 1).MaxBy(GetScale);
        var lines = GetLines(columns);
        Node.Scale = new Vector3(GetScale(columns));
        foreach (var (line, cards) in Node.Children.Chunk(columns).Index())
        {
            foreach (var (column, card) in cards.Index())
            {
                card.Position = new Vector3(CellWidth * (column - ((cards.Length - 1) / 2f)), _cellHeight * (((lines - 1) / 2f) - line), 0);
            }
        }
    }

    private int GetLines(int columns) => (Node.ChildCount + columns - 1) / columns;

    private float GetScale(int columns) =>
        Math.Min(_maxScale, Math.Min(_width / (columns * CellWidth), (float)_height / (GetLines(columns) * _cellHeight)));
}
