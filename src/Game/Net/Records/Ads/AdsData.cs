namespace Brimoth;

/// <summary>Advertisements watched for one thing.</summary>
public sealed class AdsData
{
    /// <summary>A number of <see cref="eType"/>.</summary>
    public int _type;

    /// <summary>The product, the world or the chain of achievements.</summary>
    public int _designId;
    public DateTime _updateTime;
    public int _accumCount;

    /// <summary>Advertisements watched on the day of <see cref="_updateTime"/>.</summary>
    public int _count;

    /// <summary>Advertisements watched today, by the game's calendar.</summary>
    public int GetCount() => _updateTime.Date < Util.GetCurrentDay() ? 0 : _count;

    public void AddCount(int count)
    {
        _count = GetCount() + count;
        _accumCount += count;
        _updateTime = Util.GetCurrentTime();
    }

    public enum eType
    {
        buff = 0,
        shopItem = 1,
        ticket = 2,
        dailyMission = 3,
    }
}
