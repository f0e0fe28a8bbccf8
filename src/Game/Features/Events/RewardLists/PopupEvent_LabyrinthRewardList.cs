/*
 * Pages through the floors of a labyrinth, starting at the one the player is on. InitPopup stores
 * the state and shows page 1; from then on the pager calls MakeList with the page chosen. Floors
 * are looked up one at a time as pages are opened, and page n always shows entry n - 1 of the
 * floor list.
 */
namespace Brimoth;

/// <summary>The treasures of the player's floor of a labyrinth, and of the floors to come.</summary>
public sealed class PopupEvent_LabyrinthRewardList : EventRewardList
{
    /// <summary>The current floor, then those that the exits lead to, up to one beyond the furthest page shown.</summary>
    private readonly List<DesignLabyrinthStage.Data> _floors = [];
    private CalcEventLabyrinthData _data = null!;

    public void InitPopup(CalcEventLabyrinthData data)
    {
        _data = data;
        _floors.Add(data._designLabyrinthStage);
        MakeList(page: 1);
    }

    private void MakeList(int page)
    {
        var floor = _floors[page - 1];
        // Only opening the last known page looks further, so paging back adds no floor twice. Page
        // 1 makes the pager offer 2 pages, and page 2 makes it offer 3, until a floor has no exit
        // cell.
        if (page == _floors.Count && NextFloor(floor) is { } next)
        {
            _floors.Add(next);
        }

        var lines = Lines(floor, isCurrent: page == 1).ToList();
        // Page 1 is the player's own floor: with a stage count of 3, page 2 is titled as floor 3 +
        // 2 - 1 = 4.
        Node.Require<Pager>("PageSelect").Show(page, _floors.Count, MakeList, Texts.Format(Texts.LabyrinthFloor, _data.GetStageCount() + page - 1));
        Node.SetActive("Complete", page == 1 && lines.TrueForAll(line => line.Left < 1));
        ShowLines("List", lines);
    }

    private static DesignLabyrinthStage.Data? NextFloor(DesignLabyrinthStage.Data floor) =>
        TableManager.Require<DesignLabyrinthStageMap>().FindCell(floor.id, DesignLabyrinthStageMap.Data.CellType.Exit) is { } exit
            ? TableManager.Require<DesignLabyrinthStage>().GetData(exit.Value)
            : null;

    private IEnumerable<Line> Lines(DesignLabyrinthStage.Data floor, bool isCurrent)
    {
        var hasMain = floor.mainRewardItemType > 0;
        if (hasMain)
        {
            var isFound = isCurrent && _data.GetMainReward();
            yield return new(new(floor.mainRewardItemType, floor.mainRewardItemValue), Left: isFound ? 0 : 1, IsMain: true);
        }

        foreach (var (i, itemId) in floor.rewardItemType.Index())
        {
            // Times taken are known for the current floor only; later floors show their full
            // limits.
            var left = isCurrent ? _data.GetRewardLimitCount(i) : floor.rewardItemLimitCount[i];
            yield return new(new(itemId, floor.rewardItemValue[i]), left, IsMain: i == 0 && !hasMain);
        }
    }
}
