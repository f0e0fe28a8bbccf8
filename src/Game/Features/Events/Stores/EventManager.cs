namespace Brimoth;

/// <summary>The events that the server defines, each with its rows and the player's progress. Every event list replaces them.</summary>
public sealed class EventManager
{
    private readonly List<EventList> _eventList = [];

    private IEnumerable<EventList> Running => _eventList.Where(item => item._eventIdx > 0 && item.IsInWindow(Util.GetCurrentTime()));

    /// <summary>The running events of a button, in the order of their tabs.</summary>
    public List<EventList> GetEventList(EventList.buttonType buttonType) =>
        [.. Running.Where(item => item._buttonType == buttonType).OrderByDescending(item => item._orderNumber)];

    /// <summary>Null once the event has ended.</summary>
    public EventList? GetEvent(int eventIdx) => Running.FirstOrDefault(item => item._eventIdx == eventIdx);

    public IEnumerable<EventAccess> GetStayEvents() =>
        Running.OfType<EventAccess>().Where(static item => item._eventType == EventList.eventType.accessKeep);

    /// <param name="eventIdx">Below 1 for any event of the button.</param>
    public bool CheckNew(EventList.buttonType buttonType, int eventIdx = 0) =>
        GetEventList(buttonType).Exists(item => (eventIdx < 1 || item._eventIdx == eventIdx) && item.CheckNew());

    /// <summary>The special button has more to show than a banner.</summary>
    public bool IsSpecialEventList() =>
        GetEventList(EventList.buttonType.special).Exists(item => item._eventType != EventList.eventType.banner && item.IsActive())
        || MissionListManager.Instance.GetMissionList().Any(IsUnfinishedSpecial);

    public void ClearEventList() => _eventList.Clear();

    /// <summary>Appends events of one kind, each joined with the rows and the last user record that name it.</summary>
    public void SetEventList(
        IEnumerable<EventList> list, IReadOnlyList<EventList.EventListData> listData, IReadOnlyList<EventUserData>? listUserData = null)
    {
        foreach (var item in list)
        {
            item._dataList = [.. listData.Where(row => row._eventIdx == item._eventIdx)];
            item._userData = listUserData?.LastOrDefault(record => record._eventIdx == item._eventIdx) ?? item._userData;
            _eventList.Add(item);
        }
    }

    public void ChangeUserData(int eventIdx, EventUserData userData) =>
        _eventList.Find(item => item._eventIdx == eventIdx)?._userData = userData;

    private static bool IsUnfinishedSpecial(MissionData mission) =>
        mission.GetDesignMission() is { _location: (int)EventList.buttonType.special } row
        && MissionListManager.Instance.IsOpen(row)
        && MissionListManager.Instance.GetMissionProgressList(mission._missionId).Exists(progress => !progress._isReward);
}
