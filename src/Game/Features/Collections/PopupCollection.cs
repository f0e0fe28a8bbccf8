/*
 * Switches between the collection views and passes acknowledgements, item changes and news on to
 * the one in front. InitPopup sets up the tabs and starts a routine that adds the views over
 * several frames. SelectFilter adds the picked view at once if the routine has not reached it. The
 * dictionary of views and the current filter are the shared state, so a view may still be absent
 * and calls to it are null-checked.
 */
using System.Collections;

namespace Brimoth;

/// <summary>The hub of all collections: a tab for each, with the tabs' locks, red dots and currency counters.</summary>
public sealed class PopupCollection : PopupBase
{
    /// <summary>
    /// Max has neither tab nor view and is left out.
    /// </summary>
    private static readonly Filter[] Filters = [.. Enum.GetValues<Filter>().Where(static filter => filter != Filter.Max)];

    private readonly Dictionary<Filter, CollectionViewBase> _viewList = [];
    /// <summary>
    /// No view is stored under Max, so CurrentView is null until a tab is selected.
    /// </summary>
    private Filter _curFilter = Filter.Max;

    /// <summary>Each value names a tab, and with the suffix "Root" the node of its view.</summary>
    public enum Filter
    {
        Legend,
        Relic,
        KeepMark,
        Stone,
        Treasure,
        Artifact,
        SoulStone,
        Pet,
        Max,
    }

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    private CollectionViewBase? CurrentView => GetView(_curFilter);

    public void InitPopup(Filter first = Filter.Legend)
    {
        InitTabs(first);
        StartRoutine(AddViews());
    }

    /// <summary>
    /// Returns true when the press was dealt with here.
    /// </summary>
    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name != "Close")
        {
            return false;
        }

        // A view may refuse the closing: the relic view returns false while its detail list is
        // open and goes back to the shelves instead. With no view yet, null is not false and the
        // popup closes.
        if (CurrentView?.IsClose() != false)
        {
            Close();
        }

        return true;
    }

    public CollectionViewBase? GetView(Filter filter) => _viewList.GetValueOrDefault(filter);

    /// <summary>
    /// Goes to the view that is in front at the time of the call, whichever tab the request came
    /// from.
    /// </summary>
    public void AckState(CollectionViewBase.AckState ackState, long value = 0) => CurrentView?.Ack(ackState, value);

    /// <summary>
    /// A hidden view is not redrawn, so it may be out of date until SelectFilter comes here again.
    /// </summary>
    public void UpdateView()
    {
        foreach (var (filter, view) in _viewList)
        {
            view.Node.SetActive(filter == _curFilter);
        }

        CurrentView?.UpdateView();
    }

    public override void UpdateItem() => CurrentView?.UpdateItem();

    /// <summary>The battle goes on behind the screen, and may unlock a tab.</summary>
    public override void UpdateNew()
    {
        UpdateLocks();
        // The dots are asked of the managers, not of the views, so a tab can have one before its
        // view exists.
        foreach (var filter in Filters)
        {
            Tabs.SetNew(filter.ToString(), IsNew(filter));
        }

        CurrentView?.UpdateNew();
    }

    public override void PopupCloseCall()
    {
        Global.Instance.ApplyBattleStat(isPopup: true);
        SoulStoneManager.Instance.ReqSoulStonePosition();
        // The pets' news is cleared on closing the screen, not on leaving the tab, so it lasts
        // through changes of tab.
        PetManager.Instance.ClearNew();
    }

    /// <summary>The chosen tab has its view a frame after the opening. The others follow one by one: together they would hold up the game.</summary>
    private IEnumerator AddViews()
    {
        yield return null;
        // Every filter costs a frame, even one whose view is already there: with eight filters the
        // last is reached after nine yields.
        foreach (var filter in Filters)
        {
            yield return null;
            AddView(filter);
        }
    }

    private void AddView(Filter filter)
    {
        // Both the routine and SelectFilter come here. Without this test the second one would add
        // a duplicate component, and the dictionary would throw on the repeated key.
        if (_viewList.ContainsKey(filter))
        {
            return;
        }

        var root = Node.Require($"{filter}Root");
        CollectionViewBase view = filter switch
        {
            Filter.Legend => root.Add<CollectionViewLegend>(),
            Filter.Relic => root.Add<CollectionViewRelic>(),
            Filter.KeepMark => root.Add<CollectionViewKeepMark>(),
            Filter.Stone => root.Add<CollectionViewStone>(),
            Filter.Treasure => root.Add<CollectionViewTreasure>(),
            Filter.Artifact => root.Add<CollectionViewArtifact>(),
            Filter.SoulStone => root.Add<CollectionViewSoulStone>(),
            _ => root.Add<CollectionViewPet>(),
        };
        // Stored before Init, so that GetView already finds the view while it sets itself up.
        _viewList.Add(filter, view);
        view.Init();
    }

    private void InitTabs(Filter first)
    {
        Tabs.Init(SelectFilter, $"{first}");
        // The keep mark view holds the player on its tab while it reports IsAuto; other views do
        // not hold the tab.
        Tabs.CanSelect = _ => CurrentView is not CollectionViewKeepMark marks || !marks.IsAuto();
        UpdateLocks();
    }

    /// <summary>
    /// Three tabs are hidden until they open, while Artifact and Pet stay in the bar with a lock.
    /// The remaining tabs are not touched.
    /// </summary>
    private void UpdateLocks()
    {
        var (stages, config) = (StageManager.Instance, TableManager.Require<DesignGameConfig>());
        Tabs.SetVisible(nameof(Filter.Treasure), stages.IsOpenTreasure());
        Tabs.SetVisible(nameof(Filter.SoulStone), stages.IsOpenSoulStone());
        Tabs.SetVisible(nameof(Filter.Stone), stages.IsOpenPowerStone());
        Tabs.SetLock(nameof(Filter.Artifact), stages.IsOpenDungeon(), config._openMenuDungeon);
        Tabs.SetLock(nameof(Filter.Pet), stages.IsOpenPet(), config._openMenuPet);
    }

    private void SelectFilter(string name)
    {
        // The old view has to leave before the filter changes, since CurrentView is looked up by
        // it.
        CurrentView?.ExitView();
        _curFilter = Enum.Parse<Filter>(name, ignoreCase: true);
        Node.Require<CurrencyBar>("MoneyPosition").Show(GetCurrencies(_curFilter));
        AddView(_curFilter);
        // Entering comes before UpdateView: the relic view makes its shelves here, and the update
        // then draws them.
        CurrentView?.EnterView();
        UpdateView();
        UpdateNew();
    }

    private static List<int> GetCurrencies(Filter filter) => filter switch
    {
        Filter.Legend =>
            [.. TableManager.Require<DesignLegend>()._needTypeList, .. TableManager.Require<DesignRandomOptionPrice>()._needTypeList],
        Filter.Treasure =>
            [.. TableManager.Require<DesignTreasurePrice>()._needTypeList, .. TableManager.Require<DesignTreasureLevel>()._needTypeList],
        Filter.Stone => TableManager.Require<DesignPowerStoneMaterial>()._needTypeList,
        Filter.Pet => [ItemIds.Gold, .. TableManager.Require<DesignPetLevel>()._needTypeList],
        _ => [],
    };

    /// <summary>
    /// Artifact and SoulStone fall to the last case and get no dot.
    /// </summary>
    private static bool IsNew(Filter filter) => filter switch
    {
        Filter.Legend => LegendManager.Instance.IsNew(),
        Filter.Relic => RelicManager.Instance.IsNew(),
        Filter.KeepMark => KeepMarkManager.Instance.IsNew(),
        Filter.Stone => PowerStoneManager.Instance.IsNew(),
        Filter.Treasure => TreasureManager.Instance.IsNew(),
        Filter.Pet => PetManager.Instance.HasNews(),
        _ => false,
    };
}
