/*
 * Replaces the client's whole list of running events with the server's. The answer holds one JSON
 * text with separate lists for each kind of event, which are passed to the event manager kind by
 * kind. The static Ack only fills the manager; the override calls it and then refreshes the event
 * popup.
 */
namespace Brimoth;

public sealed class WWWGetEventList : WWWData<GetEventListReq, GetEventListAck>
{
    public override bool IsGuarded => false;

    /// <summary>
    /// Can be applied without a request and touches no screen, so a caller that needs the popup
    /// renewed must refresh it.
    /// </summary>
    public static void Ack(GetEventListAck ack)
    {
        if (ack._strList is null or "" or "null")
        {
            return;
        }

        // Parsed before the clear, so a text that fails to parse leaves the old events in place.
        var all = WireJson.Read<GetEventListAck.ConvertJsonData>(ack._strList);
        var events = Global.Instance._eventManager;
        // Clears once for the six calls below, which each bring one kind; a clear between them
        // would drop the kinds already set.
        events.ClearEventList();
        // Banners have no progress of the player, hence only two lists.
        events.SetEventList(all._listEventBanner, all._listEventBannerData);
        events.SetEventList(all._listEventBannerReward, all._listEventBannerRewardData, all._listEventBannerRewardUserData);
        events.SetEventList(all._listEventLogin, all._listEventLoginData, all._listEventLoginUserData);
        events.SetEventList(all._listEventTeamLevel, all._listEventTeamLevelData, all._listEventTeameLevelUpUserData);
        events.SetEventList(all._listEventAccess, all._listEventAccessData, all._listEventAccessUserData);
        events.SetEventList(all._listEventRandomBox, all._listEventRandomBoxData, all._listEventRandomBoxUserData);
    }

    /// <summary>
    /// The refresh runs even when the text was empty and the events stayed as they were.
    /// </summary>
    protected override void Ack(GetEventListReq req, GetEventListAck ack)
    {
        Ack(ack);
        PopupEvent.Refresh();
    }
}

public sealed class GetEventListReq : ReqParam;

public sealed class GetEventListAck : AckParam
{
    /// <summary>A <see cref="ConvertJsonData"/> as JSON text. An empty text leaves the events as they are.</summary>
    public string _strList = "";

    /// <summary>The running events by kind, their rows, and what the player did in them.</summary>
    public sealed class ConvertJsonData
    {
        /// <summary>
        /// Each kind has a list of events, one of their rows and, except for banners, one of the
        /// player's progress. A kind missing from the text keeps its empty list.
        /// </summary>
        public List<EventBanner> _listEventBanner = [];
        public List<EventBanner.Data> _listEventBannerData = [];
        public List<EventBannerReward> _listEventBannerReward = [];
        public List<EventBannerReward.Data> _listEventBannerRewardData = [];
        public List<EventBannerRewardUserData> _listEventBannerRewardUserData = [];
        public List<EventLogin> _listEventLogin = [];
        public List<EventLogin.Data> _listEventLoginData = [];
        public List<EventLoginUserData> _listEventLoginUserData = [];
        public List<EventTeamLevel> _listEventTeamLevel = [];
        public List<EventTeamLevel.Data> _listEventTeamLevelData = [];
        /// <summary>
        /// Goes with _listEventTeamLevel and _listEventTeamLevelData, although its name does not
        /// follow theirs.
        /// </summary>
        public List<EventTeamLevelUserData> _listEventTeameLevelUpUserData = [];
        public List<EventAccess> _listEventAccess = [];
        public List<EventAccess.Data> _listEventAccessData = [];
        public List<EventAccessUserData> _listEventAccessUserData = [];
        public List<EventRandomBox> _listEventRandomBox = [];
        public List<EventRandomBox.Data> _listEventRandomBoxData = [];
        public List<EventRandomBoxUserData> _listEventRandomBoxUserData = [];
    }
}
