namespace Brimoth;

/// <summary>The line from a cell of a board to the cell that it needs ("Common/BoardLink"): dull, lit, or marked as the way.</summary>
public sealed class BoardLink : Component
{
    /// <summary>Both cells have one parent, and <paramref name="parent"/> lies at its origin, below them.</summary>
    public static BoardLink Add(Node parent, Node from, Node to)
    {
        var node = parent.AddTemplate("Common/", "BoardLink");
        node.Position = from.Position;
        foreach (var line in node.AllBelow<UISprite>())
        {
            TargetLine.SetTargetLine(from, to, line);
        }

        return node.Require<BoardLink>();
    }

    public void Show(bool isOn) => Node.SetOn("", isOn);

    public void ShowReady(bool isReady) => Node.SetActive("Ready", isReady);
}
