/*
 * Decides which offer, event and mission buttons are shown, and sets their red dots from the state
 * of the managers. UpdateUI makes the whole pass; IsNew makes the part that follows news, which
 * also shows or hides the event and special mission buttons. The shop buttons are built apart from
 * that: UpdateShopPopupBtn fills their grid and remembers the rows in _shopButtonRows, and
 * IsNewPopupShop marks them. These two call each other, since a change of the daily event clears
 * the remembered rows to force a new grid.
 */
namespace Brimoth;

/// <summary>The buttons that come and go with offers, events and missions, and their red dots.</summary>
public sealed partial class GlobalMenu
{
    private const float OfferTimeSeconds = 0.3f;

    /// <summary>The rows of the shop buttons as last built; null before the first time.</summary>
    private List<DesignShopPopupButton.Data>? _shopButtonRows;

    public void UpdateUI()
    {
        UpdateHotTime();
        UpdateShopNowOnly();
        UpdateSubEvent();
        IsNew();
    }

    public void IsNew()
    {
        IsNewGlobalMenu();
        IsNewPopupShop();
        IsNewEvent();
        IsNewSpecialEvent();
        IsNewSpecialMission();
        IsNewTown();
    }

    // ---- Offers

    public void UpdateShopNowOnly()
    {
        // One button stands for the whole list, so its label counts down for the first offer
        // alone.
        var offer = Global.Instance._instantShopInventory.GetShopList().FirstOrDefault();
        ShowInGrid("SubMenu/ShopNowOnly", offer is not null);
        if (offer is not null)
        {
            UpdateTimeLabel.Add(Node.Require("SubMenu/ShopNowOnly/RemainLabel"), offer._endTime, UpdateTimeLabel.eType.InstantShopTime)
                .UpdateSeconds(OfferTimeSeconds);
        }
    }

    private void OpenShopNowOnly()
    {
        // The list may have become empty since the button was last drawn. Then the refresh hides
        // it, and the press opens nothing.
        UpdateShopNowOnly();
        if (Node.Require("SubMenu/ShopNowOnly").ActiveSelf)
        {
            PopupManager.Open<PopupShopNowOnly>().InitPopup();
        }
    }

    /// <summary>Builds the buttons again only when a row has become active: none moves away under the player's finger.</summary>
    public void UpdateShopPopupBtn()
    {
        var table = TableManager.Require<DesignShopPopupButton>();
        var rows = table._data.FindAll(row => row.isActive(ShopManager.Instance, _world._id) && row.isActiveItem(ShopManager.Instance));
        // Built from A, B and C, the grid stays as it is when only A and C are active, and is
        // rebuilt for A and D. An empty result changes nothing either, except the first time. The
        // remembered rows stay those of the last build, so B coming back needs no new grid.
        if (_shopButtonRows is not null && rows.TrueForAll(_shopButtonRows.Contains))
        {
            return;
        }

        _shopButtonRows = rows;
        // The row of the daily event goes in front but isn't remembered in _shopButtonRows. A
        // change of that row alone would therefore go unnoticed here; IsNewPopupShop has to clear
        // the list for it.
        var daily = TableManager.Require<DesignShopDailyEvent>().GetActiveList() is { } week ? table.GetData(week.shopPopupButtonId) : null;
        var template = ResManager.RequireObject("Prefab/Object/Shop/", "Prefab_ShopPopupBtn");
        Node.FillGrid("ShopBtn/Grid", template, daily is null ? rows : rows.Prepend(daily),
            (button, row) => button.Require<ShopPopupBtn>().Init(row, table._data.IndexOf(row), OpenPopupShop));
        IsNewPopupShop();
    }

    private void OpenPopupShop(DesignShopPopupButton.Data row)
    {
        // Without a current daily event the right side is null and matches no row, so the ordinary
        // popup opens.
        if (row._id == Global.Instance._shopDailyReward._designShopDailyEvent?.shopPopupButtonId)
        {
            IsNewPopupShop();
            PopupManager.Open<PopupShop7dPopup>().InitPopup();
        }
        else
        {
            PopupManager.Open<PopupShopPopup>().InitPopup(row);
        }
    }

    public void IsNewPopupShop()
    {
        var daily = Global.Instance._shopDailyReward;
        var shownEvent = daily._designShopDailyEvent;
        if (daily.CheckActiveShopDailyId())
        {
            // With the list null the rebuild can't return early. It ends in another call of this
            // method, which sets the dots of the new buttons once CheckActiveShopDailyId returns
            // false.
            _shopButtonRows = null;
            UpdateShopPopupBtn();
            return;
        }

        foreach (var button in Node.Require("ShopBtn/Grid").AllBelow<ShopPopupBtn>())
        {
            button.SetNew(button.Row._id == shownEvent?.shopPopupButtonId
                ? PopupShop7dPopup.IsNew(shownEvent.id)
                : PopupShopPopup.IsNew(button.Row._popupCategoryGroup, 0));
        }
    }

    // ---- Events

    public void UpdateHotTime()
    {
        var count = EventBuffManager.Instance.GetClientBuffGroupList(typeList: null, checkInvisible: true).Count;
        if (Node.SetActive("HotTime", count > 0))
        {
            Node.SetText("HotTime", $"{count}");
        }
    }

    public void IsNewEvent()
    {
        ShowInGrid("EventBtn/Grid/Event", FirstDay.Shows(FirstDay.Events));
        Node.SetActive("EventBtn/Grid/Event/New", HasEventNews(EventList.buttonType.normal));
    }

    public void IsNewSpecialEvent()
    {
        ShowInGrid("EventBtn/Grid/SpecialEvent", FirstDay.Shows(FirstDay.SpecialEvents) && Global.Instance._eventManager.IsSpecialEventList());
        Node.SetActive("EventBtn/Grid/SpecialEvent/New", HasEventNews(EventList.buttonType.special));
    }

    /// <summary>
    /// The festival board isn't asked for a button type, so something payable there marks both
    /// event buttons.
    /// </summary>
    private static bool HasEventNews(EventList.buttonType button) =>
        Global.Instance._eventManager.CheckNew(button) || MissionListManager.Instance.CheckMissionRewardOpen(button)
        || Global.Instance._eventFestivalBoardManager.CanPayAny();

    // ---- Missions

    public void IsNewSpecialMission()
    {
        var missions = Global.Instance._specialMissionManager;
        ShowSpecialMission(missions.GetCurrentMissions().Count > 0);
        Node.SetActive("SubMenu/SpecialMission/New", missions.IsNew());
    }

    public void ShowSpecialMission(bool isShow) => ShowInGrid("SubMenu/SpecialMission", isShow);

    public void UpdateSubEvent()
    {
        var (global, missions) = (Global.Instance, MissionListManager.Instance);
        ShowInGrid("SubEvent/Grid/7dMission", missions.Is7dMissionShown());
        Node.SetActive("SubEvent/Grid/7dMission/New", global.Is7dMissionNew());

        var hasPersonal = missions.GetMissionPersonalList().Count > 0;
        ShowInGrid("SubEvent/Grid/Mission_Personal", hasPersonal);
        Node.SetActive("SubEvent/Grid/Mission_Personal/New", missions.CheckMissionPersonalNew());
        // The global flag keeps the last state, so "Open" changes only when the list goes from
        // empty to filled or back. In between, a mark that a press has hidden stays hidden.
        if (hasPersonal != global.IsMissionPersonalNew())
        {
            global.SetMissionPersonalNew(hasPersonal);
            Node.SetActive("SubEvent/Grid/Mission_Personal/Open", hasPersonal);
        }
    }

    // ---- Town

    public void IsNewTown()
    {
        // Sets the marks alone; whether the button itself is shown is decided in UpdateTown.
        var button = Node.Require("BottomBtn/Grid/TownBtn/TownBtn");
        button.SetActive("ProfitMax", TownManager.Instance.IsProfitNew());
        button.SetActive("TownLvUpMark", TownManager.Instance.IsTownLevelUp());
    }
}
