/*
 * Indexes facilities by the town level that opens them, and leads from a facility to the rows of
 * its kind. CalcData fills the index, so both lookups by town level find nothing until it has run.
 * A row holds only facilityType; its getters carry that key to the profit, function or production
 * table, which they ask TableManager for at each call.
 */
namespace Brimoth;

/// <summary>The facilities and the town level that opens each.</summary>
public sealed class DesignFacility() : KeyTable<int, DesignFacility.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// GetOpenFacility hands out these very lists, so callers must only read them.
    /// </summary>
    private Dictionary<int, List<Data>> _openTownLevelData = [];

    /// <summary>What opens at exactly that town level; null for nothing.</summary>
    public List<Data>? GetOpenFacility(int level) => _openTownLevelData.GetValueOrDefault(level);

    public List<Data> GetOpenFacilityAll(int level) =>
        [.. _openTownLevelData.Where(group => group.Key <= level).SelectMany(group => group.Value)];

    public override void CalcData()
    {
        base.CalcData();
        _openTownLevelData = GroupRows(row => row.openTownLevel);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly Type type = r.Enum<Type>("type");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int openTownLevel = r.Int("openTownLevel");

        /// <summary>Key of the facility's levels or products, in the table of its kind.</summary>
        public readonly int facilityType = r.Int("facilityType");

        public enum Type
        {
            Profit = 1,
            Function = 2,
            Production = 3,
            Max = 4,
        }

        /// <summary>
        /// Does not look at type, so the caller picks the getter that fits it; null when the table
        /// or the level is missing.
        /// </summary>
        public DesignFacilityProfit.Data? GetProfit(int level) =>
            TableManager.Get<DesignFacilityProfit>()?.GetLevelData(facilityType, level);

        public DesignFacilityFunction.Data? GetFunction(int level) =>
            TableManager.Get<DesignFacilityFunction>()?.GetLevelData(facilityType, level);

        public List<DesignFacilityProduction.Data>? GetProduction() =>
            TableManager.Get<DesignFacilityProduction>()?.GetFacilityData(facilityType);
    }
}
