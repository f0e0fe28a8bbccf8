namespace Brimoth;

/// <summary>The 7-day shop: its products, and a reward for each day on which the player has bought one.</summary>
public sealed class PopupShop7dPopup : PopupBase, IShopScreen
{
    public const int DayText = 55765;
    private const int LateHintText = 824005;
    private const int HintText = 824006;

    private DesignShopDailyEvent.Data? _shownEvent;
    private ShopForm? _form;

    private static ShopDailyReward State => Global.Instance._shopDailyReward;

    /// <summary>The red dot of the event's button: a product asks for it, or a reward waits.</summary>
    public static bool IsNew(int designShopDailyEventId) => State.GetRewardState()
        || (TableManager.Require<DesignShopDailyEvent>().GetData(designShopDailyEventId) is { } week
            && (State.GetDueDays(week).Count > 0
                || week.values.Exists(static id => ShopManager.Instance.IsAvailableBuyNewMark(id, isDailyShop: true))));

    public void InitPopup()
    {
        ShopManager.Instance.InitActivePurchaseAdditionalEvent();
        if (State.GetRewardState())
        {
            // Without days, the call claims what is left of ended events.
            WebConnector.Add<WWWEventRewardShopDaily>().Send();
        }

        UpdateUI(Init: true);
    }

    public void UpdateUI(bool Init)
    {
        if (State._designShopDailyEvent is not { } week)
        {
            return;
        }

        if (Init || week != _shownEvent)
        {
            ShowEvent(week);
        }

        var reachable = State.GetReachableDay(week);
        Node.SetText("7dEvent/Hint", reachable < week._rewards.Count ? LateHintText : HintText, reachable);
        foreach (var (index, reward) in week._rewards.Index())
        {
            var day = index + 1;
            Node.Require<RewardStep>($"7dEvent/Grid/{day}")
                .Show(Texts.Format(DayText, day), reward, State.GetState(week.id, day), GetDailyReward);
        }

        UpdateItem();
    }

    public override void UpdateItem() => _form?.UpdateUI();

    private void ShowEvent(DesignShopDailyEvent.Data week)
    {
        _shownEvent = week;
        Node.SetTexture("BGRoot/Background", week._background);
        UpdateTimeLabel.Add(Node.Require("7dEvent/Time/TimeLabel"), week._endDate, UpdateTimeLabel.eType.Remain);
        var list = Node.Require<UIScrollView>("SubCategoryList");
        list.Node.RemoveChildren();
        _form = ShopFormNormal7d.Add(list.Node, week);
        list.ResetPosition();
    }

    /// <summary>A press on any day claims all that are due.</summary>
    private void GetDailyReward(UIButton button)
    {
        if (_shownEvent is { } week && !WebConnector.IsReq<WWWEventRewardShopDaily>() && State.GetDueDays(week) is { Count: > 0 } days)
        {
            WebConnector.Add<WWWEventRewardShopDaily>().Send(req => (req._designIds, req._days) = (days.ConvertAll(_ => week.id), days), button);
        }
    }
}
