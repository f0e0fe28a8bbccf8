namespace Brimoth;

/// <summary>The bonuses that expand levels grant; they grow with the level of the piece.</summary>
public sealed class DesignEquipmentExpandBonus()
    : KeyTable<int, DesignEquipmentExpandBonus.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        private readonly BonusCache _contentsFunctionLevelData = new();

        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _contentsFunctionLevelData.GetGrown(_contentsFunctionData, level);
    }
}
