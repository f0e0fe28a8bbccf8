/*
 * Runs the world map as a set of tab views that are made late and kept in _viewList. InitPopup
 * picks the tab for the stage the player comes from, then a routine opens that stage's screen and
 * adds the remaining views frame by frame. SelectFilter switches tabs and makes the view if the
 * routine has not got there yet. The Update methods pass changes on to the views made so far,
 * while the buttons for trials, trial tower and adventures are handled here, by the first world of
 * each kind.
 */
using System.Collections;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The world map: a tab for each kind of world, and the ways to the trials, their tower and the adventures.</summary>
public sealed class PopupWorld : PopupBase
{
    private static readonly WorldMapType[] TabKinds =
        [WorldMapType.Normal, WorldMapType.Tower, WorldMapType.Boss, WorldMapType.Dungeon, WorldMapType.WorldBoss];

    /// <summary>The kinds of world that have a button below the tabs' views.</summary>
    private static readonly WorldMapType[] SideEntries = [WorldMapType.Trial, WorldMapType.TrialTower, WorldMapType.Adventure];

    /// <summary>
    /// Holds only the views made so far, so GetView can return null during the first frames, and
    /// callers have to allow for it.
    /// </summary>
    private readonly Dictionary<WorldMapType, WorldViewBase> _viewList = [];
    private WorldMapType _curFilter = WorldMapType.Max;

    /// <summary>One of the ways below the tabs has a red dot.</summary>
    public static bool HasEntryNews => SideEntries.Any(IsEntryNew);

    /// <summary>The screen of the stage that the player comes from is still to open.</summary>
    public bool IsReturning { get; private set; }

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    /// <summary>Opens the screen from which that stage is entered.</summary>
    public static void Visit(DesignStage.Data stage)
    {
        switch (stage.GetDesignWorld()!)
        {
            case { _worldMapType: WorldMapType.Trial }:
                EnterTrials();
                break;
            case { _worldMapType: WorldMapType.Promotion }:
                PopupManager.Open<PopupCharacter>().InitPopup(stage._id);
                break;
            case var world when world.IsEventWorld():
                PopupManager.Open<PopupWorldEvent>().InitPopup(stage._id);
                break;
            // Trial tower and adventure stages come here as well: the map opens first, and
            // ReturnTo then opens their own screen.
            default:
                PopupManager.Open<PopupWorld>().InitPopup(stage._id);
                break;
        }
    }

    /// <param name="returnStageId">The stage that the player comes from, whose screen opens again; 0 for none.</param>
    public void InitPopup(int returnStageId)
    {
        var stage = TableManager.Require<DesignStage>().GetData(returnStageId);
        // Without a stage, as for id 0, the map opens on the Normal tab and nothing is returned
        // to.
        var kind = stage?.GetDesignWorld()?._worldMapType ?? WorldMapType.Normal;
        UpdateTabs();
        Tabs.Init(SelectFilter, $"{TabOf(kind)}");
        UpdateEntries();
        UpdateNew();
        // Set before the routine starts, as the routine is what clears it.
        IsReturning = stage is not null;
        StartRoutine(AddTheRest(stage, kind));
    }

    public WorldViewBase? GetView(WorldMapType type) => _viewList.GetValueOrDefault(type);

    public void UpdateView() => GetView(_curFilter)?.UpdateView();

    public override void UpdateNew()
    {
        foreach (var (type, view) in _viewList)
        {
            // Tabs whose view is not made yet are passed over here; AddView sets their dot later.
            Tabs.SetNew($"{type}", view.UpdateNew());
        }

        foreach (var kind in SideEntries)
        {
            Node.SetActive($"{kind}/{kind}/New", IsEntryNew(kind));
        }
    }

    public void UpdateLevelUp()
    {
        UpdateEntries();
        foreach (var view in _viewList.Values)
        {
            view.UpdateLevelUp();
        }
    }

    /// <summary>The battle goes on behind the map, and what it clears may open stages, worlds and tabs.</summary>
    public void UpdateStageClear()
    {
        UpdateTabs();
        foreach (var view in _viewList.Values)
        {
            view.UpdateStageClear();
        }

        // Comes last because the schedule views rebuild their rows on a stage clear, and the new
        // rows need their dots set again.
        UpdateNew();
    }

    public void RefreshWorldList()
    {
        GetView(_curFilter)?.RefreshWorldList();
        // Only the current tab's list is rebuilt, but the dots of all views made so far are set
        // again.
        UpdateNew();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Trial":
                EnterTrials();
                return true;
            case "TrialTower":
                OpenTrialTower();
                return true;
            case "Adventure":
                PopupManager.Open<PopupAdventureMap>().InitPopup(0);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Maps a world's kind to the tab that lists it. A Pattern world gives Dungeon and a
    /// BossScarecrow gives Boss. Kinds without a tab give Normal, so a return to a TrialTower stage
    /// shows the Normal tab beneath the tower's popup.
    /// </summary>
    private static WorldMapType TabOf(WorldMapType kind) => kind switch
    {
        WorldMapType.Tower or WorldMapType.WorldBoss => kind,
        WorldMapType.Boss or WorldMapType.BossScarecrow => WorldMapType.Boss,
        WorldMapType.Dungeon or WorldMapType.Passive or WorldMapType.Pattern => WorldMapType.Dungeon,
        _ => WorldMapType.Normal,
    };

    /// <summary>The entry items of the tab's worlds. The journey has none, and shows what it earns.</summary>
    private static IEnumerable<int> CurrenciesOf(WorldMapType tab) => tab == WorldMapType.Normal
        ? [ItemIds.Gold, ItemIds.Gems]
        : TableManager.Require<DesignWorld>()._data
            .Where(world => TabOf(world._worldMapType) == tab && world._needItemType > 0)
            .Select(world => world._needItemType);

    /// <summary>
    /// The first world stands for its whole kind: its opening level decides the lock and whether a
    /// dot is possible. A null list gives null, which hides the button; a list that is not null
    /// must have an entry.
    /// </summary>
    private static DesignWorld.Data? FirstWorld(WorldMapType kind) => TableManager.Require<DesignWorld>().GetWorldMapTypeList(kind)?[0];

    /// <summary>There is a trial that was never looked at, a floor to climb, or an adventure to spend a ticket on.</summary>
    private static bool IsEntryNew(WorldMapType kind) => FirstWorld(kind) is { } first && WorldEntry.IsLevelReached(first) && kind switch
    {
        WorldMapType.Trial => StageManager.Instance.IsTrialNew(-1),
        WorldMapType.TrialTower => WorldEntry.RequireStage(first._id, WorldEntry.GetNextStage(first._id)) is var floor
            && !StageManager.Instance.IsClear(floor) && WorldEntry.CanWin(floor),
        _ => TableManager.Require<DesignWorld>()._adventureWorldList.Exists(static world => WorldEntry.CanPay(world)
            && TableManager.Require<DesignStage>().GetDataFromWorld(world._id)!.Values.Any(WorldEntry.CanWin)),
    };

    private static void EnterTrials()
    {
        // Both the Trial button and Visit come through here, so either way in counts for the
        // mission.
        MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.OpenTrial, 1);
        PopupLock.Show(0);
        SceneDirector.ChangeScene(SceneNames.World, SceneDirector.LoadingType.Fade);
    }

    private static void OpenTrialTower() =>
        PopupManager.Open<PopupWorldTrialTowerSelect>().InitPopup(FirstWorld(WorldMapType.TrialTower)!._id);

    private void UpdateTabs()
    {
        var stages = StageManager.Instance;
        // Three kinds of world share this tab, so one of them being open is enough to show it.
        Tabs.SetVisible(nameof(WorldMapType.Dungeon), stages.IsOpenDungeon() || stages.IsOpenPassive() || stages.IsOpenPattern());
        Tabs.SetVisible(nameof(WorldMapType.WorldBoss), stages.IsOpenWorldBoss());
    }

    /// <summary>The chosen tab has its view a frame after the opening. All else follows one by one: together it would hold up the game.</summary>
    private IEnumerator AddTheRest(DesignStage.Data? stage, WorldMapType kind)
    {
        yield return null;
        if (stage is not null)
        {
            // The second frame gives the chosen tab time to get its view. ReturnTo skips a missing
            // view without a word, so returning too early would open nothing.
            yield return null;
            // Cleared before ReturnTo, so that whatever it opens already finds the return
            // finished.
            IsReturning = false;
            ReturnTo(stage, kind);
        }

        foreach (var tab in TabKinds)
        {
            yield return null;
            AddView(tab);
        }
    }

    private void AddView(WorldMapType tab)
    {
        // The chosen tab arrives here twice, from SelectFilter and from the routine, and again at
        // each later press. Without this check its node would get a second view component.
        if (_viewList.ContainsKey(tab))
        {
            return;
        }

        var root = Node.Require($"Root/{tab}");
        // The last arm takes any other kind as the world boss, so a kind added to TabKinds needs
        // an arm of its own.
        WorldViewBase view = tab switch
        {
            WorldMapType.Normal => root.Add<WorldViewNormal>(),
            WorldMapType.Tower => root.Add<WorldViewTower>(),
            WorldMapType.Boss => root.Add<WorldViewBoss>(),
            WorldMapType.Dungeon => root.Add<WorldViewDungeon>(),
            _ => root.Add<WorldViewWorldBoss>(),
        };
        _viewList[tab] = view;
        view.Init();
        Tabs.SetNew($"{tab}", view.UpdateNew());
    }

    private void SelectFilter(string select)
    {
        // One string serves as tab name, enum name and node name under Root, so the three must be
        // renamed together; a name outside the enum makes Parse throw.
        _curFilter = Enum.Parse<WorldMapType>(select);
        Node.ShowOnly($"Root/{select}");
        Node.Require<CurrencyBar>("MoneyPosition").Show(CurrenciesOf(_curFilter));
        // The view must exist before the next two calls, which do nothing for a missing one.
        AddView(_curFilter);
        GetView(_curFilter)?.EnterView();
        UpdateView();
    }

    private void ReturnTo(DesignStage.Data stage, WorldMapType kind)
    {
        switch (kind)
        {
            case WorldMapType.Adventure:
                PopupManager.Open<PopupAdventureMap>().InitPopup(stage._id);
                break;
            case WorldMapType.TrialTower:
                OpenTrialTower();
                break;
            default:
                // Uses the tab's kind, not the world's: a Passive world is found in the Dungeon
                // view.
                GetView(TabOf(kind))?.InitSelect(stage._worldId, stage._stage);
                break;
        }
    }

    private void UpdateEntries()
    {
        foreach (var kind in SideEntries)
        {
            var world = FirstWorld(kind);
            Node.SetActive($"{kind}", world is not null);
            if (world is not null)
            {
                // Runs again on each level up, which is how a lock gives way to the button.
                Node.ShowOnly(WorldEntry.IsLevelReached(world) ? $"{kind}/{kind}" : $"{kind}/Lock");
                Node.SetText($"{kind}/Lock/LvLabel", Texts.OpensAtLevel, world._openLevel);
            }
        }
    }
}
