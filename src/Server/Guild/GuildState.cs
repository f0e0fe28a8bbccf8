using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>
/// A guild as it is stored. Many calls read it at once, so it never changes: <see cref="GuildTransaction.Put"/> takes a changed copy.
/// Members and applicants are named by their player ids, real or made up.
/// </summary>
public sealed record GuildState
{
    /// <summary>The guild of a player who has none.</summary>
    public static readonly GuildState None = new();

    public int _guildId { get; init; }

    public string _name { get; init; } = "";

    public string _mark { get; init; } = "";

    public GuildJoinWay _joinWay { get; init; }

    public string _introduction { get; init; } = "";

    public string _notice { get; init; } = "";

    /// <summary>Empty once the guild is disbanded. Its row stays, so that its id is never given again.</summary>
    public ImmutableList<Member> _members { get; init; } = [];

    public ImmutableList<Application> _applications { get; init; } = [];

    /// <summary>The made-up players who have ever applied, and the day of the last one.</summary>
    public ImmutableList<int> _pastApplicants { get; init; } = [];

    public DateTime _lastApplicantDay { get; init; }

    /// <summary>Null until a member first asks for the league.</summary>
    public LeagueState? _league { get; init; }

    /// <summary>The first of a made-up guild's list leads it, the second helps.</summary>
    public static GuildState Of(OtherGuild guild) => new()
    {
        _guildId = guild.Id,
        _name = guild.Name.English,
        _mark = guild.Mark,
        _joinWay = (GuildJoinWay)guild.JoinWay,
        _introduction = guild.Introduction.English,
        _notice = guild.Notice.English,
        _members = [.. guild.Members.Select(static (id, i) => new Member(id, i < 2 ? (GuildMemberRole)i : GuildMemberRole.Normal))],
    };

    public int MasterId => _members.Find(static member => member._role == GuildMemberRole.Master)?._id ?? 0;

    public bool IsFull => _members.Count >= GuildData.MAX_MEMBER_COUNT;

    public Member? FindMember(int id) => _members.Find(member => member._id == id);

    public Application? FindApplication(int id) => _applications.Find(application => application._id == id);

    public GuildState WithRole(int id, GuildMemberRole role) =>
        this with { _members = _members.ConvertAll(member => member._id == id ? member with { _role = role } : member) };

    public GuildState WithoutMember(int id) => this with { _members = _members.RemoveAll(member => member._id == id) };

    public GuildState WithApplication(int id, DateTime time) => this with { _applications = _applications.Add(new(id, time)) };

    public GuildState WithoutApplication(int id) =>
        this with { _applications = _applications.RemoveAll(application => application._id == id) };

    public sealed record Member(int _id, GuildMemberRole _role);

    public sealed record Application(int _id, DateTime _time);
}
