/*
 * Describes a banner event whose rows hold an opening time, a stage and buttons with links. It
 * keeps the base rules unchanged: active for the whole window, and new only until its page was
 * read, since it reports no news of its own.
 */
namespace Brimoth;

public sealed class EventBanner : EventList
{
    public sealed class Data : EventListData
    {
        public int _idx;
        public DateTime _bannerStartTime;
        public int _openStage;
        public List<buttonData> _buttonList = [];

        public enum linkType
        {
            none = 0,
            open_helpshift = 1,
            open_popup = 2,
            open_shopPopup = 3,
            open_shopCategory = 4,
            open_brnotice = 5,
            open_naverSdk = 6,
            open_naverLounge = 7,
            open_naverLoungeBoard = 8,
        }

        public sealed class buttonData
        {
            public string _linkType = "";
            public string _linkValue = "";
            public int _buttonLangId;
        }
    }
}
