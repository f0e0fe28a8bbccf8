/*
 * Builds and runs the buttons over the battle for one stage. Create adds the prefab and calls
 * Init, which sets _stage and _world, on which all later decisions rest, and then draws everything
 * once. From there OnUpdate refreshes on two clocks, a slow one for offers and shop buttons and a
 * fast one for the next stage, the guide and the road sign. Presses arrive in Message, which turns
 * the name of the button's node into an action. HasMenus divides the worlds: those whose rules pay
 * kills get the menu groups, the others the exit button.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The buttons that lie over the running battle. Every other screen is opened from here.</summary>
public sealed partial class GlobalMenu : Component
{
    private const float _updateUIInterval = 10;
    private const float NextStageInterval = 1;
    private const float GachaListSeconds = 600;
    private const int EventMapButtonId = 1;
    private const int OnceText = 818006;
    private const string AutoNextToggle = "BottomBtn/Grid/AutoNextStage";

    /// <summary>What only worlds with menus show.</summary>
    private static readonly string[] _menuGroups = ["EventBtn", "ShopBtn", "SubMenu", "SideMenu", "GuideMission", "SubEvent"];

    /// <summary>
    /// Read it through Instance, which leaves out a menu that is no longer alive.
    /// </summary>
    private static GlobalMenu? _instance;

    private DesignStage.Data _stage = null!;
    private DesignWorld.Data _world = null!;
    private GlobalMainMenu _globalMainMenu = null!;
    private BattleRecord _battleRecord = null!;
    /// <summary>
    /// Starts full, so the first frame makes the slow refresh instead of leaving the shop buttons
    /// unbuilt for 10 seconds.
    /// </summary>
    private float _updageUITime = _updateUIInterval;
    private float _nextStageTime;

    /// <summary>Null outside the main scene.</summary>
    public static GlobalMenu? Instance => _instance.Alive() ? _instance : null;

    public UIPanel _panel => Node.Require<UIPanel>();

    private static StageManager Stages => StageManager.Instance;

    // ---- Setting up

    public static void Create(Node root, int stageId)
    {
        var node = root.AddTemplate("Prefab/", "Prefab_GlobalMenu");
        node.Name = "Globalmenu";
        var menu = node.Add<GlobalMenu>();
        menu.Init(stageId);
        // Set only after Init, so whatever runs during Init still finds the previous menu, or
        // null, in Instance.
        _instance = menu;
    }

    private void Init(int stageId)
    {
        _stage = TableManager.Require<DesignStage>().Require(stageId);
        _world = TableManager.Require<DesignWorld>().Require(_stage._worldId);
        SceneDirector.BuildButtonMessage(Node, Message);
        PopupManager.ReadOnPress(Node.Require("BottomBtn/Grid/TownBtn"), "Town");
        // Has to exist before UpdateOpenedMenus and SetWorldUI below, since both reach into it,
        // the first by way of UpdateUI and IsNew.
        _globalMainMenu = Node.Require("Menu").Add<GlobalMainMenu>();
        _globalMainMenu.Init();
        InitBattleRecord();
        Node.SetActive("DevelopTest", GameStart.Options.IsDev);
        Node.SetActive("SideMenu/ADS", GameStart.Options.IsDev);

        InitGuideMission();
        NewHeroes.Restore();
        UpdateAutoNextStage();
        // Comes after InitGuideMission, which fills _guideGoal: the sign compares its own text
        // with that goal to avoid saying the same thing twice.
        UpdateRoadSign();
        UpdateOpenedMenus();
        SetWorldUI();
        RegisterPeriodicRequests();
    }

    private void InitBattleRecord()
    {
        _battleRecord = Node.Require("BattleRecord").Add<BattleRecord>();
        _battleRecord.Init();
        // The sign hides while the record is open, so it has to be decided again at each toggle
        // rather than at the next tick.
        _battleRecord.Toggled = UpdateRoadSign;
    }

    private static void RegisterPeriodicRequests()
    {
        AutoRequest.Add<WWWGetEventList>();
        AutoRequest.Add<WWWGetConnectReward>();
        AutoRequest.Add<WWWGetLastStorage>();
        var noticeMinutes = TableManager.GameConfig("rollingNoticeInterval", 2f);
        // The table gives minutes and the request takes seconds: 2 becomes 120.
        AutoRequest.Add<WWWGetNotice>(new() { _intervalSeconds = noticeMinutes * TimeSpan.SecondsPerMinute });
        AutoRequest.Add<WWWGetGachaList>(new() { _intervalSeconds = GachaListSeconds });

        var global = Global.Instance;
        var lastPushId = global._gameData.GetClientSave(ClientSave.eType.RetentionPushID, 0);
        if (TableManager.Require<DesignRetentionPush>().CheckRetentionPush(Util.GetCurrentTime(), global._User._createTime, lastPushId))
        {
            AutoRequest.Add<WWWRetentionPush>();
        }
    }

    private void SetWorldUI()
    {
        var hasMenus = HasMenus(_world);
        foreach (var group in _menuGroups)
        {
            Node.SetActive(group, hasMenus);
        }

        Node.SetActive("BattleExit", !hasMenus);
        if (!hasMenus)
        {
            // A fight with an end isn't repeated: a win leads to the next one, or back to where it was chosen.
            Node.SetText($"{AutoNextToggle}/Off", OnceText);
            Node.SetIcon($"{AutoNextToggle}/Off/Icon", "once");
        }

        _globalMainMenu.SetWorldUI(_world);
    }

    /// <summary>Other worlds run a fight with an end, and offer only the exit button.</summary>
    public static bool HasMenus(DesignWorld.Data world) => world.Rules.PaysKills;

    /// <summary>Closes all screens and opens another in their place.</summary>
    public static void ChangeScreen(Action open)
    {
        // Has to be read before the closing, after which no screen would count as open and the
        // gain would be taken as 0.
        var leavesScreen = PopupManager.Instance.IsAnyScreenOpen();
        PopupManager.Instance.CloseAllPopup();

        // The screen that closes would tell its gain only after the next one has begun to count. Told before that opens, it would lie below.
        var gain = leavesScreen ? Global.Instance.TakeBattleStatGain() : 0;
        Global.Instance.SaveBeforeBattleStat();
        open();
        Global.TellBattleStatGain(gain);
        Instance?.UpdateMenuSelect();
    }

    // ---- Refreshing

    public BattleRecord GetBattleRecord() => _battleRecord;

    public void UpdateMenuSelect() => _globalMainMenu.UpdateSelect();

    public void IsNewGlobalMenu() => _globalMainMenu.IsNewMenu();

    /// <summary>The buttons that a cleared stage may have opened.</summary>
    public void UpdateOpenedMenus()
    {
        Node.SetActive("AdsBuff", Stages.IsClearStage(TableManager.GameConfig("open_AdsBuff", 0)));
        UpdateEventWorldMap();
        UpdateTown();
        UpdateUI();
    }

    public void UpdateTown()
    {
        var isOpen = Stages.IsOpenTown();
        // Each call asks again as long as the town is open and its data is missing, which is why
        // OpenTown can use this method as a retry. The request doesn't depend on the world, but
        // the button does.
        if (isOpen && TownManager.Instance.GetTown() is null)
        {
            WebConnector.Add<WWWGetTownFacility>().Req();
        }

        ShowInGrid("BottomBtn/Grid/TownBtn", isOpen && HasMenus(_world));
    }

    public void UpdateEventWorldMap()
    {
        // SetActive returns the state it has set, so icon and name are filled in only for a
        // visible button. It has to stay the first operand that touches the node: behind the table
        // lookup, a missing row would keep the button from being hidden.
        if (Node.SetActive("EventWorldMap", HasMenus(_world) && Stages.IsEventWorld())
            && TableManager.Require<DesignWorldmapButton>().GetData(EventMapButtonId) is { } row)
        {
            Node.SetIcon("EventWorldMap/ButtonImg", row._sprite);
            Node.SetText("EventWorldMap", row._name);
        }
    }

    protected override void OnUpdate()
    {
        _updageUITime += Time.Delta;
        if (_updageUITime >= _updateUIInterval)
        {
            _updageUITime = 0;
            UpdateShopNowOnly();
            UpdateShopPopupBtn();
            if (FirstDay.Shows(FirstDay.Events))
            {
                StayNotice.Check();
            }
        }

        _nextStageTime += Time.Delta;
        if (_nextStageTime >= NextStageInterval)
        {
            _nextStageTime = 0;
            // True means that the state behind the toggle may have moved, so it is drawn again
            // before the guide and the sign.
            if (NextStage.Check(_stage))
            {
                UpdateAutoNextStage();
            }

            // Each coin may pay the next step to more power.
            UpdateGuideMission();
            UpdateRoadSign();
        }
    }

    /// <summary>Shows or hides a button and closes the gap in its grid.</summary>
    private void ShowInGrid(string path, bool isShown)
    {
        var button = Node.Require(path);
        // The grid is laid out again only on a real change, as this runs often with the same
        // value. The button's direct parent must carry the UIGrid, or Require has nothing to find.
        if (button.ActiveSelf != isShown)
        {
            button.SetActive(isShown);
            button.Parent!.Require<UIGrid>().Reposition();
        }
    }

    // ---- Going on to the next stage

    public void UpdateAutoNextStage()
    {
        // A world that doesn't lead on by itself gets both flags cleared, so nothing armed or
        // checked is left over for it.
        if (!_world._autoNextStage)
        {
            Stages.SetAutoNextStage(_world, isArmed: false, isChecked: false);
        }

        var (isArmed, isChecked) = Stages.GetAutoNextStage(_world);
        // Once armed, the toggle stays visible even where CanBeWon is false, for instance on a
        // stage that has been cleared, so that it can still be switched off.
        ShowInGrid(AutoNextToggle, _world._autoNextStage && (isArmed || CanBeWon()));
        Node.SetOn(AutoNextToggle, isChecked);
    }

    /// <summary>A win would lead on from here.</summary>
    private bool CanBeWon()
    {
        var isCleared = Stages.IsClear(_stage);
        if (!_world.IsNormalWorld())
        {
            // Outside the normal worlds a stage leads on until it has been cleared, whatever its
            // boss or kill count.
            return !isCleared;
        }

        if (_stage._bossCharacterId < 1)
        {
            // Without a boss the win comes from kills, so a _victoryKill of 0 means that this
            // stage can't be won.
            return !isCleared && _stage._victoryKill > 0;
        }

        // A cleared boss stage still counts while it lists a first reward and GetStageReward
        // returns null for it. With an empty reward list, or a result other than null, it doesn't.
        return !isCleared || (_stage._firstRewardItemType.Count > 0 && Stages.GetStageReward(_stage._id) is null);
    }

    private void ToggleAutoNextStage()
    {
        // A press also arms the toggle. Switching it off therefore leaves it armed but unchecked,
        // and UpdateAutoNextStage keeps showing it.
        Stages.SetAutoNextStage(_world, isArmed: true, isChecked: !Stages.GetAutoNextStage(_world).IsChecked);
        UpdateAutoNextStage();
    }

    // ---- Presses

    /// <summary>The button that a press at this place of the frame would get, if it is one of the field's: here or in the top bar.</summary>
    public static UIButton? FindButton(Vector2 position)
    {
        var node = Engine.App.Current.Input.NodeAt(position);
        // The top bar belongs to the scene and not to this node, so it is searched separately.
        // Without a scene or a top bar the chain gives null, which the comparison turns into
        // false.
        var isHere = Instance is { } menu && HasMenus(menu._world) && (menu.Node.Contains(node)
            || (SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI)?._panelTopUI.Node.Contains(node) == true);
        // A disabled button counts as none. KeptPress relies on that: it can hold the tap back
        // until the button can be pressed.
        return isHere && node?.Get<UIButton>() is { IsEnabled: true } button ? button : null;
    }

    public bool Message(UIButton button)
    {
        // Runs for each press that arrives, even when the name has no action and the result is
        // false.
        ChangedMenu();
        var action = ButtonAction(button);
        action?.Invoke();
        return action is not null;
    }

    /// <summary>
    /// The names are those of the nodes in the prefab. After renaming one there, its press falls
    /// through to null and does nothing. "On" and "Off" are the two faces of the same toggle.
    /// </summary>
    private Action? ButtonAction(UIButton button) => button.Node.Name switch
    {
        "DevelopTest" => static () => PopupManager.Open<PopupDevelopTest>().InitPopup(),
        "HotTime" => static () => PopupManager.Open<PopupHotTime>().InitPopup(),
        "Event" => static () => PopupManager.Open<PopupEvent>().InitPopup(EventList.buttonType.normal),
        "SpecialEvent" => static () => PopupManager.Open<PopupEvent>().InitPopup(EventList.buttonType.special),
        "AdsBuffBtn" => static () => PopupManager.Open<PopupAdsBuff>().Init(),
        "ShopNowOnly" => OpenShopNowOnly,
        "ADS" => PlayAdsWorld,
        "SpecialMission" => OpenSpecialMission,
        "BattleExitBtn" => static () => AskBattleExit(go: null),
        "EventWorldMap" => OpenEventWorldMap,
        "TownBtn" => OpenTown,
        "On" or "Off" => ToggleAutoNextStage,
        "7dMission" => Open7dMission,
        "Mission_Personal" => () => OpenPersonalMission(button),
        _ => null,
    };

    /// <summary>Before any screen opens: requests the data that is stale after a change of day.</summary>
    private static void ChangedMenu()
    {
        GlobalMainMenu.ChangedMenu();

        MissionProgressManager.Instance.ReqResetDailyMission();
        NaverGameManager.Instance.Close();
    }

    private static void OpenSpecialMission()
    {
        Global.Instance._specialMissionManager.Req();
        PopupManager.Open<PopupEvent>().InitViewSpecialMission();
    }

    private static void Open7dMission()
    {
        // The button is redrawn only by UpdateSubEvent and may outlast the mission. A press on it
        // then opens nothing.
        if (MissionListManager.Instance.Is7dMissionShown())
        {
            PopupManager.Open<Popup7dMission>().Init();
        }
    }

    private static void OpenPersonalMission(UIButton button)
    {
        PopupManager.Open<PopupMission_Personal>().Init();
        // Nothing shows the mark again until the list of personal missions has been empty and
        // fills anew.
        button.Node.SetActive("Open", false);
    }

    public void OpenTown()
    {
        if (TownManager.Instance.GetTown() is null)
        {
            // The first request for the town's data failed or is still pending.
            UpdateTown();
            return;
        }

        PopupManager.Open<PopupTown>().InitPopup();
        // Counted only here, behind the check above, so a press that finds no town data makes no
        // progress.
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.Open_Town, 1);
    }

    private void OpenEventWorldMap()
    {
        // The event may have ended since the button was drawn. The refresh then hides the button,
        // and the message explains why no map opens.
        if (!Stages.IsEventWorld())
        {
            UpdateEventWorldMap();
            InstanceMsg.AddMsg(Texts.OutOfDate);
            return;
        }

        PopupManager.Open<PopupWorldEvent>().InitPopup(returnStageId: 0);
    }
}
