using System.Numerics;

namespace Brimoth;

/// <summary>Places the cards of a summon: in as few columns as let them be largest within its area, each line centred.</summary>
public sealed class GachaResultGrid : Component
{
    private const float Cell = 136;
    private const int LeastColumns = 5;

    public int _width = 680;
    public int _height = 300;

    public void Reposition()
    {
        var count = Node.ChildCount;
        var columns = Enumerable.Range(LeastColumns, count + 1).MaxBy(GetScale);
        var lines = GetLines(columns);
        Node.Scale = new Vector3(GetScale(columns));
        foreach (var (line, cards) in Node.Children.Chunk(columns).Index())
        {
            foreach (var (column, card) in cards.Index())
            {
                card.Position = Cell * new Vector3(column - ((cards.Length - 1) / 2f), ((lines - 1) / 2f) - line, 0);
            }
        }
    }

    private int GetLines(int columns) => (Node.ChildCount + columns - 1) / columns;

    private float GetScale(int columns) => Math.Min(1, Math.Min(_width / (columns * Cell), _height / (GetLines(columns) * Cell)));
}
