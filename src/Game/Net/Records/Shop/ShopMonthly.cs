namespace Brimoth;

/// <summary>A monthly package with a reward for each day.</summary>
public sealed class ShopMonthly
{
    public int _shopId;
    public DateTime _startTime;
    public DateTime _endTime;
    public DateTime _lastRewardTime;
    public List<bool> _rewardByDay = [];

    public const int MAX_MONTHLY_DATA = 30;

    /// <summary>1 on the first day, 30 from the thirtieth on.</summary>
    public int GetCurrentDayCount(DateTime now) => Math.Min(MAX_MONTHLY_DATA, (now.Date - _startTime.Date).Days + 1);

    /// <summary>Over, or its last reward is taken.</summary>
    public bool IsEnd(DateTime now)
    {
        var lastDay = TableManager.Get<DesignShopReward>()?.GetMaxRewardDay(_shopId) ?? 0;
        return now > _startTime.Date.AddDays(lastDay + 1)
            || now < _startTime
            || now > _endTime.Date.AddDays(1).AddSeconds(-1)
            || IsTaken(lastDay);
    }

    public bool IsEnd() => IsEnd(Util.GetCurrentTime());

    /// <summary>Today's reward waits.</summary>
    public bool IsReward(DateTime now) => !IsEnd(now) && now.Date != _lastRewardTime.Date && !IsTaken(GetCurrentDayCount(now));

    public bool IsReward() => IsReward(Util.GetCurrentTime());

    private bool IsTaken(int day) => day >= 1 && day <= _rewardByDay.Count && _rewardByDay[day - 1];
}
