/*
 * Selects the product screens to open for a trigger. CalcData groups the rows by openType, and
 * FindData takes the group of the trigger, drops rows outside their dates or with another
 * condition, and sorts the rest by order.
 */
namespace Brimoth;

/// <summary>Screens that offer products, on a day or when the guide reaches something.</summary>
public sealed class DesignShopProductPopup() : KeyTable<int, DesignShopProductPopup.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// Filled only by CalcData; until that has run, FindData returns an empty list.
    /// </summary>
    private Dictionary<Data.OpenType, List<Data>> _dicOpenTypeData = [];

    /// <summary>What opens now; for a day the condition doesn't count.</summary>
    public List<Data> FindData(Data.OpenType openType, int conditionValue)
    {
        var now = Util.GetCurrentTime();
        // GuideMission with value 12 gives only rows whose openCondition is 12, while Day with 12
        // gives all day rows within their dates. OrderBy is stable, so rows of equal order keep
        // their order within the group.
        return
        [
            .. (_dicOpenTypeData.GetValueOrDefault(openType) ?? Enumerable.Empty<Data>())
                .Where(row => now.IsBetween(row._startDate, row._endDate)
                    && (openType == Data.OpenType.Day || row.openCondition == conditionValue))
                .OrderBy(row => row.order),
        ];
    }

    public override void CalcData()
    {
        base.CalcData();
        _dicOpenTypeData = GroupRows(row => row.openType);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int order = r.Int("order");
        public readonly List<TextureData> _background = r.Textures("backGroundFolder", "backGroundImage");
        public readonly OpenType openType = r.Enum<OpenType>("openType");
        public readonly int openCondition = r.Int("openCondition");
        public readonly List<int> shopId = r.Ints("shopId");
        public readonly bool showItemList = r.Flag("showItemList");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);

        public enum OpenType
        {
            None = 0,
            Day = 1,
            GuideMission = 2,
            UpdateGuideMission = 3,
            GuideContents = 4,
        }
    }
}
