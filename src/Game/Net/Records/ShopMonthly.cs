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

    /// <param name="maxRewardDay">The last day with a reward in the product's rows.</param>
    public bool IsEnd(int maxRewardDay, DateTime now) =>
        now > _startTime.Date.AddDays(maxRewardDay + 1)
        || now < _startTime
        || now > _endTime.Date.AddDays(1).AddSeconds(-1)
        || IsTaken(maxRewardDay);

    public bool IsReward(int maxRewardDay, DateTime now) =>
        !IsEnd(maxRewardDay, now) && now.Date != _lastRewardTime.Date && !IsTaken(GetCurrentDayCount(now));

    private bool IsTaken(int day) => day >= 1 && day <= _rewardByDay.Count && _rewardByDay[day - 1];
}
