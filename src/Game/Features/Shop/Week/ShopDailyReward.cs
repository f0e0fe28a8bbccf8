namespace Brimoth;

/// <summary>The 7-day shop: the event that the game shows, and the days on which the player has bought.</summary>
public sealed class ShopDailyReward
{
    private readonly Dictionary<int, EventShopDaily> _shopDailyList = [];
    private bool _isReward;

    public DesignShopDailyEvent.Data? _designShopDailyEvent { get; private set; }

    /// <summary>The event that runs now, which may no longer be the one that is shown.</summary>
    public static DesignShopDailyEvent.Data? ActiveEvent => TableManager.Get<DesignShopDailyEvent>()?.GetActiveList();

    public void Init()
    {
        _designShopDailyEvent = ActiveEvent;
        _shopDailyList.Clear();
    }

    public void Clear()
    {
        (_designShopDailyEvent, _isReward) = (null, false);
        _shopDailyList.Clear();
    }

    public void SetData(List<EventShopDaily>? records) => records?.ForEach(record => _shopDailyList[record._designId] = record);

    /// <summary>An event that has ended still has unclaimed rewards.</summary>
    public bool GetRewardState() => _isReward;

    public void SetRewardState(bool isReward) => _isReward = isReward;

    /// <summary>Switches to the event that runs now, unless the player is looking at the old one. True when it has changed.</summary>
    public bool CheckActiveShopDailyId()
    {
        var (shown, active) = (_designShopDailyEvent, ActiveEvent);
        if (shown == active || (shown is not null && active is not null && PopupManager.IsOpen<PopupShop7dPopup>()))
        {
            return false;
        }

        // The records stay: a purchase since the change belongs to the new event.
        _isReward |= shown is not null && GetDueDays(shown).Count > 0;
        _designShopDailyEvent = active;
        return true;
    }

    public EventShopDaily? GetEventShopDaily(int eventId) => _shopDailyList.GetValueOrDefault(eventId);

    /// <param name="day">From 1.</param>
    public RewardState GetState(int eventId, int day) => GetEventShopDaily(eventId) is not { } record || day > record._buyDays
        ? RewardState.Waiting
        : record._isRewards[day - 1] ? RewardState.Taken : RewardState.Ready;

    /// <summary>The last day, from 1, whose reward the player can still earn.</summary>
    public int GetReachableDay(DesignShopDailyEvent.Data week)
    {
        var now = Util.GetCurrentTime();
        if (now >= week._endDate)
        {
            // The screen is still open, and sells for the next event.
            return week._rewards.Count;
        }

        var record = GetEventShopDaily(week.id);
        var daysLeft = (int)Math.Ceiling((week._endDate - now.Date).TotalDays);
        if (record?._buyTime.Date == now.Date)
        {
            daysLeft--;
        }

        return Math.Min(week._rewards.Count, (record?._buyDays ?? 0) + daysLeft);
    }

    /// <summary>The days, from 1, whose rewards are earned and not taken.</summary>
    public List<int> GetDueDays(DesignShopDailyEvent.Data week) =>
        [.. Enumerable.Range(1, week._rewards.Count).Where(day => GetState(week.id, day) == RewardState.Ready)];
}
