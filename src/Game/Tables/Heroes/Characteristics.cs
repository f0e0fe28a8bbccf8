/*
 * Describes the characteristic tree in two tables. Nodes are found by id and hold their look and
 * place on the tree; levels are found by type and then by level, and hold the cost, the
 * characteristic needed and the bonuses.
 */
namespace Brimoth;

/// <summary>The nodes of the characteristic tree.</summary>
public sealed class DesignCharacteristic() : KeyTable<int, DesignCharacteristic.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int x = r.Int("x");
        public readonly int y = r.Int("y");
        public readonly int connectLine = r.Int("connectLine");
        public readonly int levelUpType = r.Int("levelUpType");
    }
}

/// <summary>The levels of a node. Only the row of the current level counts, not the sum of those below.</summary>
public sealed class DesignCharacteristicLevel()
    : TrackTable<DesignCharacteristicLevel.Data>(r => new Data(r), row => row.type, row => row.level)
{
    /// <summary>
    /// Gives all levels of one type at once; the result can be null, so callers have to check it.
    /// </summary>
    public Dictionary<int, Data>? GetData(int type) => GetTrack(type);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int type = r.Int("type");
        public readonly int level = r.Int("level");
        public readonly int needCharacteristicType = r.Int("needCharacteristicType");
        public readonly int needCharacteristicLevel = r.Int("needCharacteristicLevel");
        /// <summary>
        /// If level 2 gives 10 and level 3 gives 15, a node at level 3 gives 15, not 25.
        /// </summary>
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
