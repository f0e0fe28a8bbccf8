/*
 * Lists the relic groups as shelves and swaps to a detail list for the one that is clicked. The
 * shelves are made on the first EnterView, while the detail rows are made anew by ShowDetailInfo
 * for each group. Updates reach the shelves, and the detail too when it is active. PopupCollection
 * calls EnterView before UpdateView and asks IsClose before it closes.
 */
namespace Brimoth;

/// <summary>A shelf of relics for each world. A shelf opens into the list in which its relics are made and levelled.</summary>
public sealed class CollectionViewRelic : CollectionViewBase
{
    /// <summary>
    /// Filled by MakeRelic; being empty means that the shelves are not made yet.
    /// </summary>
    private readonly List<RelicShelf> _shelves = [];
    /// <summary>
    /// The rows of the group in the detail, by relic id.
    /// </summary>
    private readonly OrderedDictionary<int, CompRelic> _compRelicList = [];

    private static List<DesignRelicGroup.Data> Groups => TableManager.Require<DesignRelicGroup>()._data;

    private Node Detail => Node.Require("RelicDetailInfo");

    /// <summary>
    /// A shelf of its own inside the detail, not one of _shelves; it is given the chosen group by
    /// ShowDetailInfo.
    /// </summary>
    private RelicShelf OpenShelf => Detail.Require<RelicShelf>("Shelf");

    public override void EnterView()
    {
        if (_shelves.Count == 0)
        {
            MakeRelic();
        }
    }

    public override void UpdateView()
    {
        _shelves.ForEach(shelf => shelf.UpdateView());
        // Each group weighs the same, however many relics it has: 1, 0.5 and 0 give 0.5.
        // DefaultIfEmpty keeps Average from throwing when there are no groups.
        RelicShelf.ShowCompletion(Node.Require("Shelves/Percent"),
            Groups.Select(group => RelicManager.Instance.GetRelicGroupPercent(group._id)).DefaultIfEmpty().Average());
        UpdateItem();
    }

    public override void UpdateItem()
    {
        if (Detail.ActiveSelf)
        {
            UpdateDetailView();
        }
    }

    /// <summary>The battle behind the screen may have opened a shelf.</summary>
    public override void UpdateNew()
    {
        _shelves.ForEach(shelf => shelf.UpdateNew());
        UpdateItem();
    }

    /// <summary>
    /// The value is a relic id. If its row is no longer listed, the effect is skipped, but the
    /// views are still updated.
    /// </summary>
    public override void Ack(AckState ackState, long value)
    {
        _compRelicList.GetValueOrDefault((int)value)?.Ack(ackState);
        UpdateView();
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Shut")
        {
            Node.ShowOnly("Shelves");
            return true;
        }

        return false;
    }

    public override bool IsClose()
    {
        // Read before ShowOnly puts the shelves back. The first press on Close therefore leaves
        // the detail and returns false, and the next one closes the popup.
        var isClose = !Detail.ActiveSelf;
        Node.ShowOnly("Shelves");
        return isClose;
    }

    private void MakeRelic()
    {
        var list = Node.Require<RowList>("Shelves/List");
        list.Fill(Groups, (row, group) =>
        {
            row.Name = $"{group._id}";
            row.OnClick("", () => ShowDetailInfo(group));
            _shelves.Add(row.Require<RelicShelf>());
            _shelves[^1].Init(group);
        });

        // Brings the first open shelf with work left into focus, or else the last open one: with
        // shelf 0 complete, 1 unfinished and 2 shut, it is 1.
        var unfinished = _shelves.FindIndex(shelf => shelf.IsOpen && !shelf.IsComplete);
        list.Focus(unfinished >= 0 ? unfinished : _shelves.FindLastIndex(shelf => shelf.IsOpen));
    }

    private void ShowDetailInfo(DesignRelicGroup.Data group)
    {
        var index = Groups.IndexOf(group);
        var list = Detail.Require<RowList>("List");
        // The detail must be active before UpdateItem below, which skips it otherwise.
        Node.ShowOnly("RelicDetailInfo");
        OpenShelf.Init(group);
        // The index of this group is captured to tell whether an arrow leads forward.
        Pager.BindArrows(Detail, index, Groups.Count, neighbour => SelectRelicGroup(Groups[neighbour], isForward: neighbour > index));
        // Drops the rows of the former group, so that an Ack cannot find them.
        _compRelicList.Clear();
        list.Fill(TableManager.Require<DesignRelic>().FindGroup(group._id) ?? [], (row, relic) =>
        {
            _compRelicList[relic._id] = row.Add<CompRelic>();
            _compRelicList[relic._id].Init(OpenShelf.WorldOrder, relic);
        });
        list.ScrollToTop();
        UpdateItem();
    }

    private void UpdateDetailView()
    {
        OpenShelf.UpdateView();
        Detail.SetOn("GroupBonus", OpenShelf.IsComplete)
            .SetText("", TableManager.GetContentsFunctionDesc(OpenShelf.Group._contentsFunctionData));
        foreach (var row in _compRelicList.Values)
        {
            row.UpdateView();
        }
    }

    private void SelectRelicGroup(DesignRelicGroup.Data group, bool isForward)
    {
        // Only the way forward is checked for a shut group; the way back is free.
        if (isForward && !RelicRules.IsGroupOpen(group._id, StageManager.Instance))
        {
            InstanceMsg.AddMsg(Texts.EarlierWorldFirst);
        }
        else
        {
            ShowDetailInfo(group);
        }
    }
}
