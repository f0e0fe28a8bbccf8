namespace Brimoth;

/// <summary>What the player has drawn from one summon offer.</summary>
public sealed class GachaRecord
{
    public int _userId;
    public bool _isFree;
    public int _gachaGroupIdx;

    /// <summary>In the period of the last summon; ask <see cref="GetStepCount"/>.</summary>
    public int _stepCount;

    /// <summary>The free summon's wait runs from it.</summary>
    public DateTime _changeTime;

    /// <summary>Start of the period.</summary>
    public DateTime _stepLimitChangeTime;
    public int _accumBuyCount;
    public int _limitCount;
    public DateTime _buyLimitChangeTime;

    public int GetStepCount(GachaGroup group, DateTime now) =>
        LimitedPeriod.IsOver(group._limitedType, _stepLimitChangeTime, now) ? 0 : _stepCount;

    /// <summary>Only daily offers reset.</summary>
    public int GetBuyCount(GachaGroup group, DateTime now) => CheckResetBuyCount(group, now) ? 0 : _accumBuyCount;

    public bool CheckResetBuyCount(GachaGroup group, DateTime now) =>
        group._limitedType == DesignShop.Data.LimitedType.Day && LimitedPeriod.IsOver(group._limitedType, _stepLimitChangeTime, now);
}
