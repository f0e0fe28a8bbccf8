using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Brimoth.GameServer;

/// <summary>
/// What the server alone decides: offers, events, notices, mails, coupons, other players and guilds. JSON files beside the
/// tables; a file that changes is read again.
/// </summary>
public sealed class Definitions(string folder, string host)
{
    private static readonly JsonSerializerOptions Options = new(WireJson.Options)
    {
        TypeInfoResolver = JsonTypeInfoResolver.Combine(WireJson.Options.TypeInfoResolver, new DefaultJsonTypeInfoResolver()),
        PropertyNameCaseInsensitive = true,
        IgnoreReadOnlyProperties = false,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private readonly Lock _gate = new();
    private readonly Dictionary<string, (DateTime Time, long Checked, object Value)> _files = [];

    public ServerLists Lists => Read<ServerLists>("server.json");

    public List<OtherPlayer> Players => Read<List<OtherPlayer>>("players.json");

    public GuildLists Guilds => Read<GuildLists>("guilds.json");

    public ChatLists Chat => Read<ChatLists>("chat.json");

    public List<GachaGroup> Offers => Read<List<GachaGroup>>("gacha.json", GachaGroup.LinkSteps);

    public List<EventDefinition> Events => Read<List<EventDefinition>>("events.json");

    /// <summary>Looks at the file's time at most once a second. A file that can't be read leaves what was there before.</summary>
    private T Read<T>(string name, Action<T>? prepare = null) where T : class, new()
    {
        lock (_gate)
        {
            var known = _files.TryGetValue(name, out var file);
            if (known && Environment.TickCount64 - file.Checked < 1000)
            {
                return (T)file.Value;
            }

            var path = Path.Combine(folder, name);
            var time = File.GetLastWriteTimeUtc(path);
            var value = file.Value as T ?? new T();
            if ((!known || time != file.Time) && File.Exists(path))
            {
                try
                {
                    var text = File.ReadAllText(path).Replace("{host}", host, StringComparison.Ordinal);
                    value = JsonSerializer.Deserialize<T>(text, Options) ?? value;
                    prepare?.Invoke(value);
                }
                catch (Exception exception)
                {
                    ServerLog.Line($"{name} is left as it was: {exception.Message}");
                }
            }

            _files[name] = (time, Environment.TickCount64, value);
            return value;
        }
    }
}

/// <summary>server.json. An item list is a list of pairs: item id, count.</summary>
public sealed class ServerLists
{
    public List<DBGameConfig.Data> TimedConfig { get; set; } = [];

    public List<Notice> Notices { get; set; } = [];

    public List<DayMail> ConnectMail { get; set; } = [];

    /// <summary>The mail that brings what a team level gives.</summary>
    public int LevelMailId { get; set; } = 1;

    public int MissionMailId { get; set; } = 1;

    public int ShopMailId { get; set; } = 1;

    public List<MailText> WelcomeMail { get; set; } = [];

    public List<Coupon> Coupons { get; set; } = [];

    public GuildGift GuildAttendance { get; set; } = new();

    /// <summary>Longer absences pay no more.</summary>
    public int OfflineCapMinutes { get; set; } = 1440;

    public sealed class Notice
    {
        public int _idx;
        public string _msg = "";
        public string korean = "";
        public DateTime start;
        public DateTime end = DateTime.MaxValue;

        public string In(int language) => language == (int)SupportLanguage.Language.Korean && korean.Length > 0 ? korean : _msg;
    }

    public class MailText
    {
        public long[][] Items { get; set; } = [];

        /// <summary>The row with sender, text and life.</summary>
        public int MailId { get; set; }
    }

    /// <summary>For every such weekday (0 is Sunday), or for one date.</summary>
    public sealed class DayMail : MailText
    {
        public int? Weekday { get; set; }

        public DateTime? Date { get; set; }

        public bool IsOn(DateTime day) =>
            Date is { } date ? date.Date == day.Date : Weekday is not { } weekday || weekday == (int)day.DayOfWeek;
    }

    public sealed class Coupon : MailText
    {
        public string Code { get; set; } = "";

        /// <summary>One use for each group; 0 for none.</summary>
        public int Group { get; set; }

        public DateTime Start { get; set; }

        public DateTime End { get; set; } = DateTime.MaxValue;
    }

    public sealed class GuildGift
    {
        public int Item { get; set; }

        public long Count { get; set; }
    }
}

/// <summary>A made-up player: a line in rankings, an opponent, a guild member.</summary>
public sealed class OtherPlayer
{
    public int Id { get; set; }

    public string Name { get; set; } = "";

    public int Level { get; set; }

    public int HeroId { get; set; }

    public int WeaponItemId { get; set; }

    public int[] LegendIds { get; set; } = [0, 0, 0];

    /// <summary>Id, level, fame; without any, the server gives them what fits their level.</summary>
    public int[][] Skills { get; set; } = [];

    public double Power { get; set; }

    public int StageId { get; set; }

    public int LoginHoursAgo { get; set; }
}

public sealed class GuildLists
{
    public List<OtherGuild> Guilds { get; set; } = [];

    /// <summary>Players who apply to a guild that a real player leads, one a day.</summary>
    public List<int> Applicants { get; set; } = [];
}

public sealed class OtherGuild
{
    public int Id { get; set; }

    public string Name { get; set; } = "";

    public string Mark { get; set; } = "";

    /// <summary>0 by approval, 1 free.</summary>
    public int JoinWay { get; set; }

    public string Introduction { get; set; } = "";

    public string Notice { get; set; } = "";

    public List<int> Members { get; set; } = [];
}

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
