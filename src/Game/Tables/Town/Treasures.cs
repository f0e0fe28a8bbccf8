namespace Brimoth;

/// <summary>Treasures, drawn by weight when one is made.</summary>
public sealed class DesignTreasure() : KeyTable<int, DesignTreasure.Data>(r => new Data(r), row => row.id)
{
    public int GetCount() => _data.Count;

    /// <summary>A treasure for somebody who owns so many, none of those to skip; null when nothing is left.</summary>
    public Data? GetRandom(int treasureCount, ICollection<int> skipIds)
    {
        var rows = _data.FindAll(row => row.needTreasureCount <= treasureCount && row.makeSeed > 0 && !skipIds.Contains(row.id));
        return rows.Count > 0 ? rows[Util.getRandomSeedValue(rows.ConvertAll(row => row.makeSeed))] : null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly SpriteData _background = r.Sprite("backGround");
        public readonly int needTreasureCount = r.Int("needTreasureCount");
        public readonly int makeSeed = r.Int("makeSeed");
        public readonly int levelUpType = r.Int("levelUpType");
    }
}

/// <summary>The levels of treasures; the price of a row is that of reaching it.</summary>
public sealed class DesignTreasureLevel()
    : TrackTable<DesignTreasureLevel.Data>(r => new Data(r), row => row.type, row => row.level)
{
    public Dictionary<int, Data>? GetData(int type) => GetTrack(type);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int type = r.Int("type");
        public readonly int level = r.Int("level");
        public readonly int needUserLevel = r.Int("needUserLevel");

        /// <summary>Rubies for one missing unit of the price.</summary>
        public readonly int needItemRubyValue = r.Int("needItemRubyValue");

        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}

/// <summary>What making a treasure costs, from so many owned ones on. Counts stand in rising order.</summary>
public sealed class DesignTreasurePrice : Table<DesignTreasurePrice.Data>
{
    /// <summary>Every item that some treasure costs, in order of first appearance.</summary>
    public List<int> _needTypeList = [];

    public Data? GetData(int treasureCount)
    {
        for (var i = _data.Count - 1; i >= 0; i--)
        {
            if (_data[i].treasureCount <= treasureCount)
            {
                return _data[i];
            }
        }

        return null;
    }

    public override void CalcData() => _needTypeList = [.. _data.SelectMany(row => row._needItem.Keys).Distinct()];

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int treasureCount = r.Int("treasureCount");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();
    }
}
