using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>Base of the events that the server defines.</summary>
public class EventList
{
    protected const string ReadMark = "1";

    public int _eventIdx;
    public bool _isActive;

    /// <summary>First and last moment, both inclusive.</summary>
    public DateTime _eventStartTime;
    public DateTime _eventEndTime;
    public eventType _eventType;
    public buttonType _buttonType;

    /// <summary>Template of the page; empty takes the one of the type.</summary>
    public string _prefabName = "";

    /// <summary>Events with a higher number are listed first.</summary>
    public int _orderNumber;
    public int _tabName;
    public int _name;
    public string _imgUrl = "";
    public string _imgUrlJpn = "";
    public string _imgUrlEng = "";
    public string _imgUrlChn = "";
    public string _imgUrlChnSimple = "";

    /// <summary>The rows of this event; the client puts them here.</summary>
    [JsonIgnore]
    public List<EventListData> _dataList = [];

    [JsonIgnore]
    public EventUserData _userData = new();

    public enum eventType
    {
        none = 0,
        banner = 1,
        login = 2,
        teamLevel = 3,
        access = 4,
        accessKeep = 5,
        randomBox = 6,
        specialMission = 7,
        accessBigOntime = 8,
        bannerReward = 9,
        size = 10,
        mission = 99,
    }

    /// <summary>The button of the main screen that lists the event.</summary>
    public enum buttonType
    {
        normal = 0,
        special = 1,
        size = 2,
    }

    public EventListData? GetEventData() => _dataList.FirstOrDefault();

    public bool IsInWindow(DateTime now) => _eventStartTime <= now && now <= _eventEndTime;

    /// <summary>It runs, and has something left for the player.</summary>
    public virtual bool IsActive() => IsInWindow(Util.GetCurrentTime());

    public virtual bool CheckNew() => IsActive() && (!GetRead() || HasNews());

    /// <summary>Its page was opened once on this device.</summary>
    public bool GetRead() => Engine.App.Current.Preferences.GetText(ReadKey()).Length > 0;

    public virtual void SetRead()
    {
        var preferences = Engine.App.Current.Preferences;
        preferences.Set(ReadKey(), ReadMark);
        preferences.SaveIfChanged();
        MainScene.InvokeUpdateNew();
    }

    /// <summary>What lights the red dot of an event that the player has already seen.</summary>
    protected virtual bool HasNews() => false;

    protected string ReadKey() => $"{Global.Instance._User._id}_NewEvent_Read_{_eventIdx}";

    /// <summary>Base of an event's rows.</summary>
    public class EventListData
    {
        public int _eventIdx;
    }
}
