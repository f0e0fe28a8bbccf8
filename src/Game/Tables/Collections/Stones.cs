/*
 * Holds the tables of power stones and soul stones. A function row looks up its level row under
 * its own id, makes one bonus from the two and keeps the list per level. DesignPowerStoneMaterial
 * stands apart from that and prices the steps of a slot. Soul stones form a chain by grade, which
 * Next follows through the index built in CalcData.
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
        private readonly BonusLevels _levels = new();

        /// <summary>
        /// Null when the level table is absent or has no such row; GetContentsFunction turns both
        /// cases into an empty list and keeps that too.
        /// </summary>
        public DesignPowerStoneFunctionLevel.Data? GetPowerStoneFunctionLevel(int level) =>
            TableManager.Get<DesignPowerStoneFunctionLevel>()?.GetData(_id, level);

        /// <summary>The one bonus at a level; empty for a level without row.</summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) => _levels.Find(level) ?? _levels.Keep(level,
            GetPowerStoneFunctionLevel(level) is not { } row ? [] : [new ContentsFunctionData
            {
                // Id and condition are the same at each level. The value is taken from the level
                // row as it stands, not grown from a base.
                _designId = _contentsFunctionType, _condition = _contentsFunctionCondition, _value = row._contentsFunctionValue,
            }]);
    }
}

/// <summary>
/// Rows are found by function type and level, where the type must be the _id of a
/// DesignPowerStoneFunction row. They hand no cost to TrackRow, unlike the rows of
/// DesignPowerStoneMaterial.
/// </summary>
public sealed class DesignPowerStoneFunctionLevel() : IdTrackTable<DesignPowerStoneFunctionLevel.Data>(
    r => new Data(r), row => row._id, row => row._powerStoneFunctionType, row => row._functionLevel, unique: true)
{
    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _powerStoneFunctionType = r.Int("powerStoneFunctionType");
        public readonly int _functionLevel = r.Int("functionLevel");
        public readonly int _seed = r.Int("seed");
        public readonly double _contentsFunctionValue = r.Double("contentsFunctionValue");

        public Data? GetNext() => Next();
    }
}

/// <summary>What each step of a slot costs, steps counted from 0.</summary>
public sealed class DesignPowerStoneMaterial() : IdTrackTable<DesignPowerStoneMaterial.Data>(
    r => new Data(r), row => row._id, row => row._slot, row => row._step, unique: true)
{
    /// <summary>The last step of the slot; 0 for a slot without rows.</summary>
    public int GetStepCount(int slot) => Math.Max(Count(slot) - 1, 0);

    public sealed class Data(RowReader r) : TrackRow<Data>(
        r.Cost(unequal: (items, amounts) => $"needItemType.Count != needItemValue.Count - {items},{amounts}"))
    {
        public readonly int _id = r.Int("id");
        public readonly int _slot = r.Int("slot");
        public readonly int _step = r.Int("step");

        public Data? GetNext() => Next();
    }
}

/// <summary>Soul stones, one of each grade. A row's id is that of its item.</summary>
public sealed class DesignSoulStone() : KeyTable<int, DesignSoulStone.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// Empty until CalcData has run, so a lookup by grade before then returns null.
    /// </summary>
    private Dictionary<int, Data> _dicDataForGrade = [];

    public Data? GetDataForGrade(int grade) => _dicDataForGrade.GetValueOrDefault(grade);

    public int GetCount() => _data.Count;

    public override void CalcData()
    {
        base.CalcData();
        _dicDataForGrade = First(row => row.grade);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int grade = r.Int("grade");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
        public readonly int plusMaxSlot = r.Int("plusMaxSlot");

        /// <summary>
        /// Goes by grade, not by id or row order: from grade 3 it asks for grade 4. Null ends the
        /// chain, at the top grade or at a gap.
        /// </summary>
        public Data? Next() => TableManager.Get<DesignSoulStone>()?.GetDataForGrade(grade + 1);
    }
}
