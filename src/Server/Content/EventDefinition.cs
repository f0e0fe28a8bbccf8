using System.Text.Json;
using System.Text.Json.Serialization;

namespace Brimoth.GameServer;

/// <summary>An event with its rows, both in the wire form of its kind.</summary>
public sealed class EventDefinition : IJsonOnDeserialized
{
    private EventList _first = new();

    /// <summary>Banner, BannerReward, Login, TeamLevel, Access or RandomBox.</summary>
    public string Kind { get; set; } = "";

    public JsonElement Event { get; set; }

    public JsonElement[] Rows { get; set; } = [];

    /// <summary>Above 0, the event comes again after so many days, and its dates are those of the first round.</summary>
    public int RepeatDays { get; set; }

    /// <summary>The event with its rows, in the round that has begun last.</summary>
    public EventList At(DateTime now)
    {
        var rounds = RepeatDays > 0 ? (now - _first._eventStartTime).Days / RepeatDays : 0;
        return rounds > 0 ? Postpone(Read(), TimeSpan.FromDays(rounds * RepeatDays)) : _first;
    }

    void IJsonOnDeserialized.OnDeserialized()
    {
        _first = Read();
        if (RepeatDays > 0 && _first is not EventAccess)
        {
            throw new JsonException($"Event {_first._eventIdx} repeats, which only those of the kind Access can.");
        }
    }

    private static EventList Postpone(EventList item, TimeSpan span)
    {
        item._eventStartTime += span;
        item._eventEndTime += span;
        foreach (var step in item._dataList.Cast<EventAccess.Data>())
        {
            step._startTime += span;
            step._endTime += span;
        }

        return item;
    }

    private EventList Read()
    {
        var (kind, row) = Kind switch
        {
            "Banner" => (typeof(EventBanner), typeof(EventBanner.Data)),
            "BannerReward" => (typeof(EventBannerReward), typeof(EventBannerReward.Data)),
            "Login" => (typeof(EventLogin), typeof(EventLogin.Data)),
            "TeamLevel" => (typeof(EventTeamLevel), typeof(EventTeamLevel.Data)),
            "Access" => (typeof(EventAccess), typeof(EventAccess.Data)),
            "RandomBox" => (typeof(EventRandomBox), typeof(EventRandomBox.Data)),
            _ => throw new JsonException($"There is no kind of event {Kind}."),
        };
        var item = (EventList)Event.Deserialize(kind, WireJson.Options)!;
        item._dataList = [.. Rows.Select(data => (EventList.EventListData)data.Deserialize(row, WireJson.Options)!)];
        item._dataList.ForEach(data => data._eventIdx = item._eventIdx);
        return item._dataList.Count > 0 ? item : throw new JsonException($"Event {item._eventIdx} has no row.");
    }
}
