namespace Brimoth;

/// <summary>A shop of boxes with drawn content.</summary>
public sealed class EventRandomBox : EventList
{
    public override void SetRead()
    {
        var preferences = Engine.App.Current.Preferences;
        preferences.RemoveAll(DayKey);
        preferences.Set(TodayKey(), ReadMark);
        base.SetRead();
    }

    /// <summary>A box is on sale again, and the player has not looked today.</summary>
    protected override bool HasNews() => _userData is EventRandomBoxUserData record
        && _dataList.OfType<Data>().Any(box => !box.IsSoldOut(record, out var isRecover) && isRecover)
        && Engine.App.Current.Preferences.GetText(TodayKey()).Length == 0;

    /// <summary>A date follows.</summary>
    private string DayKey => $"{ReadKey()}_";

    private string TodayKey() => $"{DayKey}{Util.GetCurrentDay():yyyyMMdd}";

    public sealed class Data : EventListData
    {
        /// <summary>Boxes that one purchase opens.</summary>
        public const int MostAtOnce = 10;

        public int _idx;
        public int _eventGroupId;
        public LIMITED_TYPE _limitedType;
        public int _mailId;
        public string _boxFolder = "";
        public string _boxAtlas = "";
        public string _boxImage = "";

        /// <summary>The prices to choose from.</summary>
        public List<needItemType> _needItemTypeList = [];
        public List<gachaItem> _itemTypeList = [];

        public enum LIMITED_TYPE
        {
            Account = 0,
            Dailiy = 1,
            Weekly = 2,
            Monthly = 3,
            Unlimited = 99,
            Size = 100,
        }

        /// <param name="isRecover">Its limit has reset since the last purchase, or it was never bought.</param>
        public bool IsSoldOut(EventRandomBoxUserData userData, out bool isRecover)
        {
            var purchase = userData._list.Find(bought => bought._boxId == _idx);
            isRecover = GetResetTime(purchase?._buyTime ?? DateTime.MinValue) <= Util.GetCurrentTime();
            return purchase is not null && !isRecover && _limitedType != LIMITED_TYPE.Unlimited;
        }

        /// <summary>When a box that was bought at that time is on sale again; the maximum for a limit without a period.</summary>
        public DateTime GetResetTime(DateTime buyTime) => _limitedType switch
        {
            LIMITED_TYPE.Dailiy => buyTime.Date.AddDays(1),
            LIMITED_TYPE.Weekly => LimitedPeriod.StartOfNextWeek(buyTime),
            LIMITED_TYPE.Monthly => LimitedPeriod.StartOfNextMonth(buyTime),
            _ => DateTime.MaxValue,
        };

        public sealed class needItemType
        {
            public int _itemId;
            public int _itemCount;
        }

        public sealed class gachaItem
        {
            public int _itemId;
            public int _itemCount;

            /// <summary>The weight of this item in the draw.</summary>
            public int _seed;
        }
    }
}
