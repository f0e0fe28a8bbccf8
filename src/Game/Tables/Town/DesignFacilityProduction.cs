namespace Brimoth;

/// <summary>What facilities craft. Owning the goods grants bonuses.</summary>
public sealed class DesignFacilityProduction()
    : KeyTable<int, DesignFacilityProduction.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _facilityTypeData = [];

    public List<Data>? GetFacilityData(int facilityType) => _facilityTypeData.GetValueOrDefault(facilityType);

    public override void CalcData()
    {
        base.CalcData();
        _facilityTypeData = GroupRows(row => row.facilityType);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int facilityType = r.Int("facilityType");
        public readonly int productItem = r.Int("productItem");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();

        /// <summary>The item that must be owned first, and how many; below 1 for none.</summary>
        public readonly int conditionItemType = r.Int("conditionItemType");

        public readonly long conditionItemCount = r.Long("conditionItemCount");
        public readonly int maxCount = r.Int("maxCount");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();

        /// <summary>Adds the bonuses for so many of the goods to the caller's list.</summary>
        public void GetContentsFunctionData(long count, List<ContentsFunctionData> list)
        {
            if (count >= 1)
            {
                list.AddRange(_contentsFunctionData.Grown(count - 1));
            }
        }
    }
}
