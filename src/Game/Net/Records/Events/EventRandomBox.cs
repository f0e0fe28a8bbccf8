namespace Brimoth;

/// <summary>A shop of boxes with drawn content.</summary>
public sealed class EventRandomBox : EventList
{
    public sealed class Data : EventListData
    {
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

        public sealed class needItemType
        {
            public int _itemId;
            public int _itemCount;
        }

        public sealed class gachaItem
        {
            public int _itemId;
            public int _itemCount;

            /// <summary>Its weight.</summary>
            public int _seed;
        }
    }
}
