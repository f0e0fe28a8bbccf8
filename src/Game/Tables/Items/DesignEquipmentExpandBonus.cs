namespace Brimoth;

/// <summary>The bonuses that expand levels grant; they grow with the level of the piece.</summary>
public sealed class DesignEquipmentExpandBonus()
    : KeyTable<int, DesignEquipmentExpandBonus.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        private readonly BonusLevels _levels = new();

        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _levels.Find(level) ?? _levels.Keep(level, _contentsFunctionData.Grown(level - 1));
    }
}
