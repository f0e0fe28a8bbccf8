namespace Brimoth;

/// <summary>The levels of a buff, each reached by a number of ads. A track's rows stand in rising order.</summary>
public sealed class DesignAdsBuffLevel() : IdTrackTable<DesignAdsBuffLevel.Data>(
    r => new Data(r), row => row._id, row => row._levelType, row => row._level, unique: true)
{
    public Data? GetDataForLevel(int levelType, int level) => GetData(levelType, level);

    /// <summary>The level in progress after so many ads; null for a track without rows.</summary>
    public Data? GetDataForExp(int levelType, int exp)
    {
        var paid = 0;
        foreach (var row in GetTrack(levelType)?.Values ?? Enumerable.Empty<Data>())
        {
            exp -= row._needCount;
            if (exp < 0)
            {
                break;
            }

            paid++;
        }

        return GetData(levelType, paid + 1) ?? GetData(levelType, paid);
    }

    /// <summary>The ads that the level in progress still takes, 0 or less at the top; -1 for a track without rows.</summary>
    public int GetRemainExp(int levelType, int exp)
    {
        if (GetTrack(levelType) is not { } track)
        {
            return -1;
        }

        var sum = 0;
        foreach (var row in track.Values)
        {
            sum += row._needCount;
            if (sum > exp)
            {
                break;
            }
        }

        return sum - exp;
    }

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelType = r.Int("levelType");
        public readonly int _level = r.Int("level");
        public readonly int _needCount = r.Int("needCount");
        public readonly double _contentsFunctionValue = r.Double("contentsFunctionValue");
    }
}
