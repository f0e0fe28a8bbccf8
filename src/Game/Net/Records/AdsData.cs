namespace Brimoth;

/// <summary>Advertisements watched for one thing.</summary>
public sealed class AdsData
{
    /// <summary>1 a product, 2 a world, 3 an achievement.</summary>
    public int _type;
    public int _designId;
    public DateTime _updateTime;
    public int _accumCount;

    /// <summary>On the day of the last one.</summary>
    public int _count;

    /// <summary>Watched on the game day.</summary>
    public int GetCount() => _updateTime.Date < Util.GetCurrentDay() ? 0 : _count;

    public void AddCount(int count)
    {
        _count = GetCount() + count;
        _accumCount += count;
        _updateTime = Util.GetCurrentTime();
    }
}
