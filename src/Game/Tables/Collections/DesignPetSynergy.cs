namespace Brimoth;

/// <summary>Bonuses for wearing pets that together carry enough of some characteristics.</summary>
public sealed class DesignPetSynergy() : KeyTable<int, DesignPetSynergy.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");

        /// <summary>Characteristic to the number of worn pets that must carry it.</summary>
        public readonly OrderedDictionary<int, long> needCharacteristic = r.Cost("needCharacteristicType", "needCharacteristicValue");

        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
