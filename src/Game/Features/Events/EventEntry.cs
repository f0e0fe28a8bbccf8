/*
 * Gathers the events, missions, card events and festival boards that a hub button offers into one
 * sorted list. List filters each source and turns its rows into the same shape through the Of
 * overloads. A record keeps the values read at that moment, while HasEnded, HasBegunAgain and
 * IsNew ask the managers again at each read. The stored End can therefore be compared with the
 * event's present data to tell whether a record is out of date.
 */
using EventType = Brimoth.EventList.eventType;

namespace Brimoth;

/// <summary>What a tab of the hub stands for.</summary>
/// <param name="Id">The index of the event, or the id of the mission, card event or festival board.</param>
/// <param name="Order">The higher, the earlier.</param>
public sealed record EventEntry(EventTab.Type Type, int Id, int Order, int NameText, SpriteData Icon, DateTime End)
{
    /// <summary>True also when the server already lists the event's next round.</summary>
    public bool HasEnded => Type == EventTab.Type.Event
        ? Events.GetEvent(Id) is null || HasBegunAgain
        : End < Util.GetCurrentTime();

    /// <summary>
    /// A start later than the stored End means that the manager now holds another round under the
    /// same index. An entry that ends at 10:00 gives true once its event starts at 12:00. An event
    /// that is gone has a null start, which compares as false, so HasEnded tests for null by
    /// itself.
    /// </summary>
    public bool HasBegunAgain => Type == EventTab.Type.Event && Events.GetEvent(Id)?._eventStartTime > End;

    /// <summary>
    /// A card event falls to the default and gets no mark.
    /// </summary>
    public bool IsNew => Type switch
    {
        EventTab.Type.Event => Events.GetEvent(Id)?.CheckNew() == true,
        EventTab.Type.Mission => Missions.CheckMissionRewardOpen(Id),
        EventTab.Type.FestivalBoard => Global.Instance._eventFestivalBoardManager.CanPay(Id),
        _ => false,
    };

    private static EventManager Events => Global.Instance._eventManager;

    private static MissionListManager Missions => MissionListManager.Instance;

    /// <summary>The tabs of a button, in their order. Card events and festival boards belong to both buttons.</summary>
    public static List<EventEntry> List(EventList.buttonType button)
    {
        var global = Global.Instance;
        // OfType skips missions whose design row is null, so the filter and the conversion below
        // need no null check.
        var missions = Missions.GetMissionList().Select(mission => mission.GetDesignMission()).OfType<DesignMission.Data>();
        var cardEvents = TableManager.Require<DesignCardEvent>().GetActiveList() ?? [];
        var boards = TableManager.Require<DesignFestivalBoard>().GetActiveList(global._User, global._prevConnectTimeFirst) ?? [];
        EventEntry[] entries =
        [
            .. Events.GetEventList(button).Where(item => item.IsActive()).Select(Of),
            .. missions.Where(mission => IsListed(mission, button)).Select(Of),
            .. cardEvents.Select(Of),
            .. boards.Select(Of),
        ];
        // The sort is stable: entries with an equal Order stay in the sequence above, events
        // first, then missions, card events and boards.
        return [.. entries.OrderByDescending(entry => entry.Order)];
    }

    /// <summary>
    /// The row's _location is compared with the number behind the button, so the enum's values must
    /// agree with the table. A completed mission stays listed only when it can be replayed.
    /// </summary>
    private static bool IsListed(DesignMission.Data mission, EventList.buttonType button) =>
        !mission.IsPersonal && mission._location == (int)button && Missions.IsOpen(mission)
        && (mission._replay || !Missions.CheckMissionCompleted(mission._id));

    private static EventEntry Of(EventList item) =>
        new(EventTab.Type.Event, item._eventIdx, item._orderNumber, item._tabName, HubIcon(GetSpriteName(item._eventType)), item._eventEndTime);

    /// <summary>
    /// The row's own sprite wins while it is active; otherwise the mission gets the shared icon.
    /// </summary>
    private static EventEntry Of(DesignMission.Data row) => new(EventTab.Type.Mission, row._id, row._order, row._buttonName,
        row._sprite.IsActive ? row._sprite : HubIcon("event_mission"), row._endDate);

    private static EventEntry Of(DesignCardEvent.Data row) => new(EventTab.Type.CardOpen, row.id, row.order, row.buttonLanguage,
        HubIcon(row.type == DesignCardEvent.Data.Type.CardSelectEvent ? "event_cardselect" : "event_cardopen"), row._endDate);

    private static EventEntry Of(DesignFestivalBoard.Data row) =>
        new(EventTab.Type.FestivalBoard, row.id, row.order, row.buttonName, HubIcon("event_FestivalBoard"), row._endDate);

    private static SpriteData HubIcon(string image) => new() { _folder = "Popup/Atlas/", _atlas = "PopupUI_Common2", _image = image };

    /// <summary>
    /// These are image names in the atlas that HubIcon points to, so they must match it letter by
    /// letter.
    /// </summary>
    private static string GetSpriteName(EventType type) => type switch
    {
        EventType.banner => "event_banner",
        EventType.login => "event_connectday",
        EventType.teamLevel => "event_levelup",
        EventType.access => "event_connet",
        EventType.accessKeep => "event_connecttime",
        EventType.randomBox => "event_randombox",
        EventType.accessBigOntime => "event_bigontime",
        EventType.bannerReward => "event_present",
        _ => "",
    };
}
