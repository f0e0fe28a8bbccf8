namespace Brimoth;

/// <summary>What each rank, grade or stage pays ("Common/RewardTable").</summary>
public sealed class RewardTable : Component
{
    /// <summary>Scrolls to the player's own line, if there is one.</summary>
    public void Show(IReadOnlyList<Line> lines)
    {
        var list = Node.Require<RowList>();
        list.Recycle(lines, (row, line) =>
        {
            row.SetActive("Own", line.IsOwn);
            row.SetText("RankLabel", line.Note.Length > 0 ? $"{line.Title}\n[B4BEE6]{line.Note}[-]" : line.Title);
            row.Require<RewardRow>("Rewards").Show(line.Rewards);
        });
        list.Focus(lines.Index().FirstOrDefault(line => line.Item.IsOwn).Index);
    }

    /// <param name="Title">May carry colour markup.</param>
    /// <param name="Note">A second line, such as the score that a grade needs.</param>
    public sealed record Line(string Title, IEnumerable<ItemReward> Rewards, string Note = "", bool IsOwn = false);
}
