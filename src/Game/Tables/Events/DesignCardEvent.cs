/*
 * Keeps the pages of card events in a dictionary of event id, then page number. CalcData builds it
 * from the rows that pass IsValid, and GlobalCalcData then copies the shared columns of page 1
 * onto the other pages, so it has to run after CalcData. The lookups and the list of running
 * events read only this dictionary.
 */
namespace Brimoth;

/// <summary>Events in which cards are opened for an item. Page 1 settles what holds for all pages.</summary>
public sealed class DesignCardEvent : Table<DesignCardEvent.Data>
{
    private Dictionary<int, Dictionary<int, Data>> _dicData = [];

    /// <summary>An event's pages by number; null for an unknown event.</summary>
    public Dictionary<int, Data>? GetData(int id) => _dicData.GetValueOrDefault(id);

    public Data? GetData(int id, int page) => GetData(id)?.GetValueOrDefault(page);

    /// <summary>
    /// Counts the pages that were kept, so it equals the last page number only without gaps: pages
    /// 1 and 3 give 2. An unknown event gives 0.
    /// </summary>
    public int GetMaxPage(int id) => GetData(id)?.Count ?? 0;

    /// <summary>The first pages of the events that run now; null for none.</summary>
    public List<Data>? GetActiveList()
    {
        var now = Util.GetCurrentTime();
        // An event whose page 1 is missing or was refused yields null here, and OfType drops it,
        // even if its later pages are valid.
        List<Data> open =
        [
            .. _dicData.Values.Select(pages => pages.GetValueOrDefault(1)).OfType<Data>()
                .Where(first => now.IsBetween(first._startDate, first._endDate)),
        ];
        return open.Count > 0 ? open : null;
    }

    /// <summary>
    /// Refused rows stay in _data but can't be found through GetData.
    /// </summary>
    public override void CalcData() => _dicData = GroupRows(row => row.id, _data.Where(row => row.IsValid()))
        .ToDictionary(pages => pages.Key, pages => IndexBy(row => row.page, rows: pages.Value));

    public override void GlobalCalcData()
    {
        foreach (var row in _data)
        {
            // Without a valid page 1 there is nothing to copy, and the row keeps its own values.
            if (row.page != 1 && GetData(row.id, 1) is { } first)
            {
                row.SetRootData(first);
            }
        }
    }

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int page = r.Int("page");
        /// <summary>
        /// The fields without readonly, from here to the dates, are the ones that SetRootData
        /// overwrites; a new shared column needs both changes.
        /// </summary>
        public Type type = r.Enum<Type>("type", 1);
        public int order = r.Int("order");
        public int buttonLanguage = r.Int("buttonLanguage");
        public int titleLanguage = r.Int("titleLanguage");
        public int changeNeedItemType = r.Int("changeNeedItemType");
        public int changeNeedItemValue = r.Int("changeNeedItemValue");
        public readonly int needItemType = r.Int("needItemType");
        public readonly int needItemValue = r.Int("needItemValue");
        public readonly List<int> itemType = r.Ints("itemType");
        public readonly List<long> itemValue = r.Longs("itemValue");
        public readonly List<int> itemSeed = r.Ints("itemSeed");

        /// <summary>How often each item can be won.</summary>
        public readonly List<int> itemLimitCount = r.Ints("itemLimitCount");

        public readonly int mailId = r.Int("mailId");
        public DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public DateTime _endDate = r.Date("endDate", DateTime.MaxValue);

        public enum Type
        {
            None = 0,
            CardEvent = 1,
            CardSelectEvent = 2,
            Max = 3,
        }

        /// <summary>Takes over what page 1 settles.</summary>
        public void SetRootData(Data root)
        {
            type = root.type;
            order = root.order;
            buttonLanguage = root.buttonLanguage;
            titleLanguage = root.titleLanguage;
            changeNeedItemType = root.changeNeedItemType;
            changeNeedItemValue = root.changeNeedItemValue;
            _startDate = root._startDate;
            _endDate = root._endDate;
        }

        internal bool IsValid()
        {
            if (page < 1 || needItemType < 1 || needItemValue < 1)
            {
                return false;
            }

            // An unknown type throws instead of just dropping the row, but only for rows that
            // passed the check above. It tests the page's own type, since page 1 is copied later.
            if (type is not (Type.CardEvent or Type.CardSelectEvent))
            {
                throw new TableException(nameof(DesignCardEvent), 0, "type", $"abnormal designCardEvent type {id},{type}");
            }

            // The item lists are read by the same index, so their lengths must agree. Three types,
            // values and limits without seeds pass as CardEvent but fail as CardSelectEvent, which
            // needs three seeds too.
            return itemType.Count == itemValue.Count
                && itemType.Count == itemLimitCount.Count
                && (type == Type.CardEvent || itemType.Count == itemSeed.Count)
                && mailId > 0;
        }
    }
}
