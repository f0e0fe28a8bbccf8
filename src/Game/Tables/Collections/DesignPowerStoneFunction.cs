/*
 * Joins a power stone function with its level rows to make a bonus: the row here gives the bonus
 * its id and condition, the DesignPowerStoneFunctionLevel row gives the value. GetContentsFunction
 * asks the row's own cache first and builds the list only on a miss, so the level table should be
 * there before the first call.
 */
namespace Brimoth;

/// <summary>What a power stone can do.</summary>
public sealed class DesignPowerStoneFunction()
    : KeyTable<int, DesignPowerStoneFunction.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int _contentsFunctionType = r.Int("contentsFunctionType");
        public readonly int _contentsFunctionCondition = r.Int("contentsFunctionCondition");
        private readonly BonusCache _contentsFunctionLevelData = new();

        public DesignPowerStoneFunctionLevel.Data? GetPowerStoneFunctionLevel(int level) =>
            TableManager.Get<DesignPowerStoneFunctionLevel>()?.GetData(_id, level);

        /// <summary>The one bonus at a level; empty for a level without row.</summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _contentsFunctionLevelData.Find(level) ?? _contentsFunctionLevelData.Add(level, MakeBonuses(level));

        /// <summary>
        /// A missing level table and a missing level row both end in the empty list, which is
        /// handed to the cache like any other result.
        /// </summary>
        private List<ContentsFunctionData> MakeBonuses(int level) => GetPowerStoneFunctionLevel(level) is { } row
            ? [new() { _designId = _contentsFunctionType, _condition = _contentsFunctionCondition, _value = row._contentsFunctionValue }]
            : [];
    }
}
