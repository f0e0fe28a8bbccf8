/*
 * Lists the damage goals of a world's event and sends claims for their rewards. InitPopup must
 * come first, as it sets the world and the page that the other methods read. UpdateView then
 * fetches the goals anew from the ranking data and redraws both lists, the pager and the button
 * for claiming everything, so it can be called again whenever that data changes. Goals for the
 * best fight are split into pages, while those for the summed damage stay in one list. Single
 * claims and the claim for all meet in SelectReward.
 */
using DealType = Brimoth.DesignEventDealReward.Data.DealType;
using RewardResetType = Brimoth.DesignEventDealReward.Data.RewardResetType;

namespace Brimoth;

/// <summary>What a scarecrow pays: for the best fight, a page at a time, and for all fights together.</summary>
public sealed class PopupWorldEventBoss_DealReward : PopupBase
{
    private const int PAGE_PER_COUNT = 50;
    private const int TotalDamageText = 57604;
    private const int GoalText = 822002;

    private DesignWorld.Data _designWorld = null!;
    private int _curPage = 1;

    private static DealRankingData Deals => Global.Instance._dealRankingData;

    public void InitPopup(int worldId)
    {
        _designWorld = TableManager.Require<DesignWorld>().Require(worldId);
        // Opens on the page of the highest taken goal. Index 49 gives 49 / 50 + 1 = page 1 and
        // index 50 gives page 2; with none taken, index 0 leads to page 1.
        _curPage = (LastTaken(GoalsOf(DealType.Maximum)) / PAGE_PER_COUNT) + 1;
        ShowResetPeriod();
        Node.Require<PriceButton>("GetAll").OnPay(button => SelectReward(Deals.GetRewardAll(worldId), button));
        UpdateView();
    }

    public void UpdateView()
    {
        ShowDamage();
        // 120 goals make pages of 50, 50 and 20. Without goals, one empty page is kept, so that
        // page 1 still exists for the index below and for the pager.
        var pages = GoalsOf(DealType.Maximum).Chunk(PAGE_PER_COUNT).DefaultIfEmpty([]).ToList();
        Fill("ScrollView1", [.. pages[_curPage - 1]]);
        Fill("ScrollView2", GoalsOf(DealType.Accumulate));
        Node.Require<Pager>("Page").Show(_curPage, pages.Count, TurnTo);
        Node.Require<PriceButton>("GetAll").ShowPlain(IsAllGet(), Texts.Get(Texts.NothingToClaim));
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    /// <summary>Some reward can be claimed.</summary>
    private bool IsAllGet() => Deals.IsNew(_designWorld._id);

    /// <summary>The index of the highest goal that is taken; 0 when none is.</summary>
    private static int LastTaken(List<DealRankingData.Goal> goals) => Math.Max(0, goals.FindLastIndex(goal => goal.State == RewardState.Taken));

    /// <summary>
    /// Keeps the order of GetGoals. Indexes from LastTaken count within the list passed to it, not
    /// within all goals of the world.
    /// </summary>
    private List<DealRankingData.Goal> GoalsOf(DealType type) => [.. Deals.GetGoals(_designWorld._id).Where(goal => goal.Row.dealType == type)];

    private void TurnTo(int page)
    {
        _curPage = page;
        UpdateView();
    }

    private void ShowResetPeriod()
    {
        // The first accumulating goal speaks for the whole list's reset period. Without such goals
        // the label is hidden and goals[0] is not read.
        var goals = GoalsOf(DealType.Accumulate);
        if (Node.SetActive("Reset", goals.Count > 0))
        {
            Node.ShowOnly(goals[0].Row.rewardResetType switch
            {
                RewardResetType.Day => "Reset/DailyRewardLabel",
                RewardResetType.Week => "Reset/WeeklyRewardLabel",
                _ => "Reset/OneTimeRewardLabel",
            });
        }
    }

    private void ShowDamage()
    {
        var record = Deals.Get(_designWorld._id) ?? new();
        var highest = TableManager.Require<DesignEventDealReward>().GetMaxAccumulatePoint(_designWorld._eventDealRewardGroup);
        Node.SetText("Banner/MyBestDeal", Texts.BestDamage, UnitNumberLabel.ConvertUnitText(record._maxDamage));
        // Without the test for a highest goal above 0, a world with no goals would count as
        // complete, since 0 >= 0.
        var isMax = highest > 0 && record._sumDamage >= highest;
        Node.SetText("Banner/MyDeal", TotalDamageText, UnitNumberLabel.ConvertUnitText(record._sumDamage) + (isMax ? $" ({Texts.Get(Texts.Max)})" : ""));
    }

    private void Fill(string path, List<DealRankingData.Goal> goals)
    {
        var list = Node.Require<RowList>(path);
        list.Recycle(goals, FillRow);
        // The index is relative to the list shown: if goal 72 is the last one taken, page 2
        // focuses its row 22. A page with nothing taken starts at its first row.
        list.Focus(LastTaken(goals));
    }

    private void FillRow(Node node, DealRankingData.Goal goal)
    {
        var row = node.Require<GoalRow>();
        node.Name = $"{goal.Row.id}";
        row.Show(Texts.Format(GoalText, UnitNumberLabel.ConvertUnitText(goal.Row.point)), Num.ToLong(goal.Damage), Num.ToLong(goal.Row.point),
            new ItemReward(goal.Row.rewardItemType, goal.Row.rewardItemValue));
        row.SetState(goal.State, button => SelectReward([goal.Row.id], button));
    }

    /// <summary>One claim at a time: a second one could name a reward that the first is taking.</summary>
    private void SelectReward(List<int>? ids, UIButton button)
    {
        if (ids is not null && !WebConnector.IsReq<WWWRecvBossDealReward>())
        {
            WebConnector.Add<WWWRecvBossDealReward>().Send(req => (req._worldId, req._eventDealRewardId) = (_designWorld._id, ids), button);
        }
    }
}
