namespace Brimoth;

/// <summary>The bonus of a slot for the points that all owned pieces of it gather. Levels run from 1 without gaps.</summary>
public sealed class DesignEquipmentBonusLevel()
    : TrackTable<DesignEquipmentBonusLevel.Data>(r => new Data(r), row => (int)row.slot, row => row.level)
{
    /// <summary>The slots that have such a bonus.</summary>
    public List<DesignEquipment.Data.Slot> _useSlot = [];

    public Data? GetData(DesignEquipment.Data.Slot slot, int level) => GetData((int)slot, level);

    public Data? GetLevel(DesignEquipment.Data.Slot slot, int exp) => FindStepInProgress((int)slot, row => row.needEXPValue, exp);

    public Data? GetMaxLevel(DesignEquipment.Data.Slot slot) => GetData(slot, Count((int)slot));

    /// <summary>A text whose format takes the level; 0 for a slot without bonus.</summary>
    public int GetBonusName(DesignEquipment.Data.Slot slot) => GetData(slot, 1)?.name ?? 0;

    public Data.CheckType GetBonusCheckType(DesignEquipment.Data.Slot slot) => GetData(slot, 1)?.checkType ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        _useSlot = [.. _data.Select(row => row.slot).Distinct()];
    }

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int id = r.Int("id");
        public readonly DesignEquipment.Data.Slot slot = r.Enum<DesignEquipment.Data.Slot>("slot");
        public readonly int name = r.Int("name");
        public readonly int level = r.Int("level");
        public readonly CheckType checkType = r.Enum<CheckType>("checkType");
        public readonly int needEXPValue = r.Int("needEXPValue");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();

        public enum CheckType
        {
            Level = 1,
            Enchant = 2,
        }

        public Data? PrevLevel() => Before();

        public Data? NextLevel() => Next();
    }
}
