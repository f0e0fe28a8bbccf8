using System.Numerics;

namespace Brimoth;

/// <summary>What a thing is and what it becomes, with the chance and the materials of the step ("Common/BeforeAfter").</summary>
public sealed class BeforeAfter : Component
{
    private const int ChanceText = 813106;

    /// <summary>Each callback makes a card under the node that it gets. Without <paramref name="after"/> one card stands alone.</summary>
    public void ShowCards(Action<Node> before, Action<Node>? after)
    {
        var next = Node.Require("After");
        next.SetActive(after is not null);
        Node.SetActive("Arrow", after is not null);
        Node.Require("Before").Position = after is null ? next.Position with { X = 0 } : next.Position * new Vector3(-1, 1, 1);
        Replace("Before/Card", before);
        Replace("After/Card", after);
    }

    /// <summary>The lines under the two cards: levels, counts or names.</summary>
    public void ShowCaptions(string before, string after = "")
    {
        Node.SetText("Before/Label", before);
        Node.SetText("After/Label", after);
    }

    /// <param name="chance">1 is certain; null shows none.</param>
    public void ShowChance(double? chance) => Node.SetText("Chance", chance is null ? "" : Texts.Format(ChanceText, chance));

    /// <summary>The materials as cards that read "owned / needed"; null shows none. The result checks the price.</summary>
    public CheckConsume ShowCosts(IEnumerable<KeyValuePair<int, long>>? costs)
    {
        Node.SetActive("NeedItem", costs is not null);
        return CheckConsume.Add(Node.Require("NeedItem/ItemCardPosition"), costs);
    }

    private void Replace(string path, Action<Node>? add)
    {
        var holder = Node.Require(path);
        holder.RemoveChildren();
        add?.Invoke(holder);
    }
}
