namespace Brimoth;

/// <summary>The ranks of players or guilds, above the row of the player's own ("Common/RankingList").</summary>
public sealed class RankingList : Component
{
    private static readonly string[] Medals = ["medal-gold", "medal-silver", "medal-bronze"];

    /// <param name="own">Null hides the own row.</param>
    public void Show(IReadOnlyList<Entry> entries, Entry? own)
    {
        Node.Require<RowList>("List").Recycle(entries, Fill);
        Node.SetActive("MyRanking", own is not null);
        if (own is not null)
        {
            Fill(Node.Require("MyRanking"), own with { IsOwn = true });
        }
    }

    public void ScrollToTop() => Node.Require<RowList>("List").ScrollToTop();

    /// <summary>In the children "RankingLabel" and "Medal". 0 is unranked.</summary>
    public static void ShowRank(Node node, long rank)
    {
        node.SetText("RankingLabel", rank > 0 ? $"{rank:N0}" : "-");
        node.SetIcon("Medal", rank > 0 && rank <= Medals.Length ? Medals[rank - 1] : "");
    }

    /// <summary>The first ones on their steps ("Rankings/PodiumPlace"), which stay empty where nobody is ranked.</summary>
    public static void ShowPodium(Node podium, IReadOnlyList<Entry> entries)
    {
        foreach (var (index, place) in podium.Children.Index())
        {
            var entry = entries.ElementAtOrDefault(index);
            var face = place.Require("Face");
            face.RemoveChildren();
            entry?.AddFace?.Invoke(face);
            place.SetText("Name", entry?.Name ?? "");
        }
    }

    private static void Fill(Node row, Entry entry)
    {
        row.SetActive("Own", entry.IsOwn);
        ShowRank(row, entry.Rank);
        row.SetText("NameLabel", entry.Name);
        row.SetText("PointLabel", entry.Score);
        var face = row.Require("Face");
        face.RemoveChildren();
        entry.AddFace?.Invoke(face);
    }

    /// <param name="Rank">0 is unranked.</param>
    /// <param name="Name">As its owner typed it; it is never read as markup.</param>
    /// <param name="AddFace">Makes a card or a guild's mark, 120 wide, under the node that it gets.</param>
    public sealed record Entry(long Rank, string Name, string Score, Action<Node>? AddFace = null, bool IsOwn = false);
}
