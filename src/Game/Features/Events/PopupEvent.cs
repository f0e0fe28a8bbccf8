using EventType = Brimoth.EventList.eventType;

namespace Brimoth;

/// <summary>The event hub: a tab for each running event of one button of the main screen, and the page of the chosen one.</summary>
public sealed class PopupEvent : PopupBase
{
    public const string PageFolder = "Prefab/Object/Event/";

    private const float ReselectSeconds = 0.1f;
    private const float WatchSeconds = 1;
    private const float AskAgainSeconds = 0.5f;

    /// <summary>A round that follows at once begins a second after the end of the last.</summary>
    private const int MostAsksForNextRound = 2;

    private readonly List<EventTab> _eventTabList = [];
    private EventList.buttonType _buttonType = EventList.buttonType.size;
    private EventTab? _selectTab;
    private EventPage? _page;
    private int _asksForNextRound;

    public EventTimeLabels TimeLabels => Node.Require<EventTimeLabels>("Times");

    /// <summary>For answers that change events or missions: updates the open page, and with the red dots every other screen.</summary>
    public static void Refresh()
    {
        PopupManager.Find<PopupEvent>()?.UpdateView();
        MainScene.InvokeUpdateNew();
    }

    /// <summary>Tells the player that an event is over, and rebuilds the hub from the running ones.</summary>
    /// <param name="closed">The one that the server has closed. Null for the shown one, whose end the game knows.</param>
    public static void EndEvent((EventTab.Type Type, int Id)? closed = null)
    {
        if (!MsgBox.Instance.CheckOpenPopup())
        {
            MsgBox.Notice(Texts.EventOver);
        }

        if (PopupManager.Find<PopupEvent>() is { } hub)
        {
            if (closed is { } entry && hub.IsChosen(entry.Type, entry.Id))
            {
                // Its tab may still be there: the hub would ask for the same page without end.
                hub._selectTab = null;
            }

            hub.InvokeEndEvent();
        }
    }

    /// <param name="shown">The entry of the tab to open. Without it the chosen tab stays, at first the first one.</param>
    public void InitPopup(EventList.buttonType buttonType, (EventTab.Type Type, int Id)? shown = null)
    {
        _buttonType = buttonType;
        UpdateCurrentTimeLabel.Add(Node.Require("NowTimeLabel"));
        _asksForNextRound = 0;
        shown ??= _selectTab is null ? null : (_selectTab.Entry.Type, _selectTab.Entry.Id);
        _eventTabList.Clear();
        Node.FillGrid("TabList/Grid", Node.Require("Prefab_Tab"), EventEntry.List(buttonType), (node, entry) =>
        {
            var tab = node.Add<EventTab>();
            tab.Init(entry, SelectTab);
            _eventTabList.Add(tab);
        });
        if (_eventTabList is not [var first, ..])
        {
            Close();
            return;
        }

        if (buttonType == EventList.buttonType.special)
        {
            Node.SetText("Title", Node.Require<UILabel>("SpecialEventName").Text);
        }

        Node.Require<UIScrollView>("TabList").ResetPosition();
        SelectTab(_eventTabList.Find(tab => (tab.Entry.Type, tab.Entry.Id) == shown) ?? first);
        CancelInvoke(WatchEnd);
        InvokeRepeating(WatchEnd, WatchSeconds, WatchSeconds);
    }

    public void InitViewSpecialMission()
    {
        Node.SetText("Title", Node.Require<UILabel>("SpecialMissionName").Text);
        Node.SetActive("NowTimeLabel", false);
        Node.ShowCurrencies();
        AddPage<EventSpecialMission>("Prefab_SpecialMission").Init();
    }

    public void SelectTab(EventTab tab)
    {
        _selectTab = tab;
        InitView(isCardOpenFirst: false);
        Util.MoveScrollView(Node.Require<UIScrollView>("TabList"), tab.Node, ignoreCalculateConstrain: false, isSpring: true);
    }

    /// <summary>Builds the page of the chosen tab, or first asks for what it needs.</summary>
    /// <param name="isCardOpenFirst">The first cards of a card event have just been dealt.</param>
    public void InitView(bool isCardOpenFirst)
    {
        if (_selectTab is not { Entry: var entry })
        {
            return;
        }

        CancelInvoke(Reload);
        Node.Require("Position_Banner").RemoveChildren();
        _page = null;
        TimeLabels.Hide();
        switch (entry.Type)
        {
            case EventTab.Type.Event:
                AddEventPage(entry.Id);
                break;
            case EventTab.Type.Mission:
                AddMissionPage(TableManager.Require<DesignMission>().Require(entry.Id));
                break;
            case EventTab.Type.CardOpen:
                AddCardPage(entry.Id, isCardOpenFirst);
                break;
            case EventTab.Type.FestivalBoard:
                AddFestivalPage(entry.Id);
                break;
        }

        Node.SetActive("NowTimeLabel", TimeLabels.IsShown || _page is EventViewAccess { HasHours: true });
        UpdateView();
    }

    private void UpdateView()
    {
        _page?.UpdateView();
        UpdateTabState();
    }

    private void UpdateTabState() => _eventTabList.ForEach(tab => tab.UpdateState(isSelected: tab == _selectTab));

    /// <summary>The battle behind the hub goes on, and with it the special missions and the team's level.</summary>
    public override void UpdateNew()
    {
        UpdateTabState();
        if (_page is EventSpecialMission or EventViewTeamLevel)
        {
            _page.UpdateView();
        }
    }

    /// <summary>The tab of that entry is chosen.</summary>
    public bool IsChosen(EventTab.Type type, int id) => _selectTab is { Entry: var entry } && (entry.Type, entry.Id) == (type, id);

    public void CardOpen(int slot) => (_page as EventCardPage)?.CardOpen(slot);

    public void FestivalBoardReward(List<int> rewardedDesignIds) => (_page as EventViewFestivalBoard)?.FestivalBoardReward(rewardedDesignIds);

    public void FestivalBoardReset() => (_page as EventViewFestivalBoard)?.StartReset();

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    /// <summary>The notices after it come whatever has closed it, such as the way to another screen.</summary>
    public override void PopupCloseCall() => MainScene.MainNextNotice();

    /// <summary>No answer announces the end of an event, so the hub watches the clock. The next round just takes its place.</summary>
    private void WatchEnd()
    {
        if (_selectTab is not { Entry: { HasEnded: true } entry })
        {
            return;
        }

        if (entry.HasBegunAgain)
        {
            InvokeEndEvent();
        }
        else if (entry.Type == EventTab.Type.Event && _asksForNextRound++ < MostAsksForNextRound)
        {
            WebConnector.Add<WWWGetEventList>().Send();
        }
        else
        {
            EndEvent();
        }
    }

    private void InvokeEndEvent()
    {
        CancelInvoke(WatchEnd);
        CancelInvoke(FirstSelect);
        Invoke(FirstSelect, ReselectSeconds);
    }

    /// <summary>Rebuilds the hub while one of the server's events is left, and else closes it.</summary>
    private void FirstSelect()
    {
        if (EventEntry.List(_buttonType).Exists(entry => entry.Type == EventTab.Type.Event))
        {
            InitPopup(_buttonType);
        }
        else
        {
            Close();
        }
    }

    private void AddEventPage(int eventIdx)
    {
        if (Global.Instance._eventManager.GetEvent(eventIdx) is not { } item)
        {
            return;
        }

        var page = item._eventType switch
        {
            EventType.banner => Add<EventViewBanner>("Prefab_Banner"),
            EventType.login => Add<EventViewLogin>("Prefab_LoginEvent"),
            EventType.teamLevel => Add<EventViewTeamLevel>("Prefab_LevelUpAchieve"),
            EventType.access => Add<EventViewAccess>("Prefab_TimeEvent"),
            EventType.accessKeep => Add<EventViewAccess>("Prefab_OnTimeEvent"),
            EventType.randomBox => Add<EventViewRandomBox>("Prefab_RandomBoxEvent"),
            EventType.accessBigOntime => Add<EventViewAccess>("Prefab_BigOnTimeEvent"),
            EventType.bannerReward => Add<EventViewBannerReward>("Prefab_RewardBanner"),
            _ => null,
        };
        page?.InitView(eventIdx);

        EventView Add<T>(string template) where T : EventView, new() => AddPage<T>(item._prefabName.Length > 0 ? item._prefabName : template);
    }

    private void AddMissionPage(DesignMission.Data mission) =>
        AddPage<MissionView>(mission._prefabName.Length > 0 ? mission._prefabName : "Prefab_Mission").InitMissionView(mission._id);

    private void AddCardPage(int designId, bool isCardOpenFirst)
    {
        if (TableManager.Require<DesignCardEvent>().GetData(designId, 1) is { type: DesignCardEvent.Data.Type.CardSelectEvent })
        {
            AddPage<EventViewCardSelectOpen>("Prefab_CardSelectEvent").InitView(isCardOpenFirst, designId);
        }
        else if (Global.Instance._eventCardOpenManager.IsEmptyPage(designId))
        {
            PopupWait.Show(hideMark: false);
            AskAgainUnless(WebConnector.Add<WWWEventOpenRandomCard>()
                .Send(req => (req._id, req._page, req._isFirstOpen) = (designId, 1, true)));
        }
        else
        {
            AddPage<EventViewCardOpen>("Prefab_CardOpenEvent").InitView(designId);
        }
    }

    private void AddFestivalPage(int festivalId)
    {
        if (Global.Instance._eventFestivalBoardManager.IsReq(festivalId))
        {
            PopupWait.Show(hideMark: false);
            AskAgainUnless(WebConnector.Add<WWWEventGetFestivalBoard>().Send(req => req._festivalId = festivalId));
        }
        else
        {
            AddPage<EventViewFestivalBoard>("Prefab_FestivalBoard").InitView(festivalId);
        }
    }

    /// <summary>A call is refused right after another of its kind, as when the player turns from one card event to the next.</summary>
    private void AskAgainUnless(bool isSent)
    {
        if (!isSent)
        {
            Invoke(Reload, AskAgainSeconds);
        }
    }

    private void Reload() => InitView(isCardOpenFirst: false);

    private T AddPage<T>(string template) where T : EventPage, new()
    {
        var page = Node.Require("Position_Banner").AddTemplate(PageFolder, template).Add<T>();

        // The popup's own panels were raised when it opened; these come later.
        var depth = Node.Require<UIPanel>().Depth;
        page.Node.AllBelow<UIPanel>().ForEach(panel => panel.Depth += depth);
        _page = page;
        return page;
    }
}
