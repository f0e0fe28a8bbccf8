namespace Brimoth;

public sealed class EventBanner : EventList
{
    public sealed class Data : EventListData
    {
        public int _idx;
        public DateTime _bannerStartTime;
        public int _openStage;
        public List<buttonData> _buttonList = [];

        public sealed class buttonData
        {
            public string _linkType = "";
            public string _linkValue = "";
            public int _buttonLangId;
        }
    }
}
