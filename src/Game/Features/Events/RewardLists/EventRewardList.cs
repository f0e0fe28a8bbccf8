namespace Brimoth;

/// <summary>A popup that lists the rewards of an event, each with how many of it are still to be won.</summary>
public abstract class EventRewardList : PopupBase
{
    protected void ShowLines(string listName, IEnumerable<Line> lines)
    {
        var list = Node.Require<RowList>(listName);
        list.Fill(lines, (row, line) =>
        {
            row.Require<RewardRow>("ItemCardPosition").Show([line.Reward], isObtained: line.Left < 1);
            row.SetText("Name", line.Reward.GetName());
            row.SetText("CountLabel", line.Left is { } left ? $"X {left}" : line.NoCount);
            row.SetActive("Main", line.IsMain);
        });
        list.ScrollToTop();
    }

    /// <param name="Left">Null where there is nothing to count: <paramref name="NoCount"/> is shown then.</param>
    protected sealed record Line(ItemReward Reward, int? Left, bool IsMain, string NoCount = "-");
}
