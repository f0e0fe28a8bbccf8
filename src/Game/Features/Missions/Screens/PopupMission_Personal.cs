/*
 * Shows the personal missions, each with its goals, a claim-all button and a panel for the
 * completion reward. Init reads the mission list once and builds the tabs from it. Tab presses and
 * UpdateNew then redraw through the SelectGroupSlot without parameters, which reads states afresh
 * but never changes _missions. The completion row is kept out of the goal list and handed to the
 * panel.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The missions that a level or a stage has unlocked, a tab for each. A finished one keeps its tab until closing.</summary>
public sealed class PopupMission_Personal : PopupBase
{
    private List<DesignMission.Data> _missions = [];
    /// <summary>
    /// Null only when Init found no missions. The redraw methods must allow for that.
    /// </summary>
    private DesignMission.Data? _selectTab;

    private static MissionListManager Store => MissionListManager.Instance;

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    public void Init()
    {
        Node.ShowCurrencies();
        Store.ReqMissionPersonalNew();
        _missions = Store.GetMissionPersonalList();
        _missions.ForEach(mission => Tabs.Add($"{mission._id}", Texts.Get(mission._name), mission._sprite));
        _selectTab = _missions.FirstOrDefault();
        var hasTasks = _selectTab is not null;
        Node.SetActive("NoTasks", !hasTasks);
        Node.SetActive("Banner", hasTasks);
        Node.SetActive("List", hasTasks);
        if (hasTasks)
        {
            Tabs.Init(SelectGroupSlot);
        }

        // Runs without missions too: the rows are then empty, which clears the list and hides the
        // claim-all button and the completion panel.
        SelectGroupSlot();
    }

    public override void UpdateNew() => SelectGroupSlot();

    /// <summary>Refreshes the selected mission.</summary>
    public void SelectGroupSlot()
    {
        _missions.ForEach(mission => Tabs.SetNew($"{mission._id}", Store.CheckMissionPersonalNew(mission._id)));
        var rows = _selectTab is null ? [] : MissionRules.GetRows(_selectTab._id);
        // Sorts by state, then by the size of the goal. A ready goal of 50 comes before waiting
        // goals of 10 and 20.
        var goals = rows.Where(static row => !row.IsCompletion)
            .OrderBy(static row => Store.GetState(row).Rank()).ThenBy(static row => row._criteriaData._value).ToList();
        Node.Require<RowList>("List").Recycle(goals, static (node, row) => node.Require<MissionItem>().Init(row));
        // Looks at goals alone, so a ready completion row doesn't light this button. That row is
        // claimed from its own panel.
        Node.ShowAllGet(goals.Exists(static row => Store.GetState(row) == RewardState.Ready), button => MissionItem.Claim(goals, button));
        Node.SetActive("AllGet", goals.Count > 0);
        // Find gives null when the mission has no completion row, and the panel is then hidden.
        UpdateCompleteReward(rows.Find(static row => row.IsCompletion));
        UpdateBanner();
    }

    private void SelectGroupSlot(string name)
    {
        _selectTab = TableManager.Require<DesignMission>().Require(int.Parse(name, CultureInfo.InvariantCulture));
        SelectGroupSlot();
        Node.Require<RowList>("List").ScrollToTop();
    }

    private void UpdateBanner()
    {
        if (_selectTab is not null)
        {
            var banner = Node.Require<MissionBanner>("Banner");
            banner.SetName(_selectTab._name);
            // Takes the end from the store rather than from the mission's own _endDate, which
            // MissionView uses.
            banner.ShowEnd(Store.GetEndTime(_selectTab));
        }
    }

    private void UpdateCompleteReward(DesignMissionList.Data? row)
    {
        Node.SetActive("CompleteReward", row is not null);
        if (row is not null)
        {
            var (done, total) = Store.GetProgress(row);
            // The panel enables its button by comparing done with total, while Claim checks the
            // row's state again, so a press on a row that is not Ready sends nothing.
            Node.Require<CompletionPanel>("CompleteReward").Show(new ItemReward(row._rewardItemType, row._rewardItemValue), done, total,
                Store.GetState(row) == RewardState.Taken, button => MissionItem.Claim([row], button));
        }
    }
}
