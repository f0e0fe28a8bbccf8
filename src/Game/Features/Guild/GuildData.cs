/*
 * Holds one guild's data for the screens. One Init fills it from an entry in the list of joinable
 * guilds, which has no members or notice; the other fills it from the player's own guild, with
 * both. The player's own record and role are looked up in the member list through _myMemberId, so
 * they depend on SetMembers.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>A guild as its screens show and change it. Each screen is opened with a record of its own.</summary>
public sealed class GuildData
{
    public const int MAX_MEMBER_COUNT = 30;

    public string _name = "";
    public string _masterName = "";
    public string _markSpriteName = "";

    /// <summary>The members' combat power, as digits.</summary>
    public string _battlePoint = "";
    public GuildJoinWay _joinWay;
    public string _notice = "";
    public string _introduce = "";

    /// <summary>The guild's rank at the guild boss.</summary>
    public int _rank;

    /// <summary>Below 1 without a rank.</summary>
    public int _guildLeagueRanking;
    public int _myMemberId = -1;
    public bool _hasApplicant;
    public readonly List<GuildMemberInfo> _guildMemberInfos = [];

    /// <summary>The player's last check-in.</summary>
    public DateTime _attendedDate;

    public bool IsFull => _guildMemberInfos.Count >= MAX_MEMBER_COUNT;

    public void Init(JoinableGuildInfo info)
    {
        (_name, _masterName, _markSpriteName) = (info.Name, info.MasterUserName, info.MarkSpriteName);
        (_joinWay, _introduce) = (info.JoinWay, info.Introduction);
        (_rank, _guildLeagueRanking) = (info.BossRank, info.GuildLeagueRanking);
        SetBattlePoint(info.TotalMemberBattlePoint_DECIMAL);
    }

    /// <summary>
    /// The answer's master name is not read here: SetMembers takes it from the member list.
    /// </summary>
    public void Init(GetMyGuildInfoAck ack)
    {
        (_name, _markSpriteName) = (ack.Name, ack.MarkSpriteName);
        (_joinWay, _introduce, _notice) = (ack.JoinWay, ack.Introduction, ack.Notice);
        (_rank, _guildLeagueRanking) = (ack.BossRank, ack.GuildLeagueRanking);
        (_hasApplicant, _attendedDate) = (ack.HasApplicant, ack.AttendedDate);
        SetBattlePoint(ack.TotalMemberBattlePoint_DECIMAL);
        SetMembers(ack.GuildMemberInfos, ack.MyMemberID);
    }

    /// <summary>
    /// Whole digits without separators or exponent, whatever the device's language: 1234567.8
    /// becomes "1234568".
    /// </summary>
    public void SetBattlePoint(double power) => _battlePoint = power.ToString("F0", CultureInfo.InvariantCulture);

    public void SetMembers(List<GuildMemberInfo> members, int myMemberId)
    {
        // The list is emptied before the copy, so the argument must not be this same list.
        _guildMemberInfos.Clear();
        _guildMemberInfos.AddRange(members);
        _myMemberId = myMemberId;
        // Keeps the former name if no member has the master's role.
        _masterName = members.Find(static member => member.Role == GuildMemberRole.Master)?.Name ?? _masterName;
    }

    public GuildMemberInfo? FIndMember(int memberId) => _guildMemberInfos.Find(member => member.MemberID == memberId);

    public GuildMemberInfo? GetMyInfo() => FIndMember(_myMemberId);

    /// <summary>
    /// Normal also when the player is not in the list, as before SetMembers has run.
    /// </summary>
    public GuildMemberRole GetMyRole() => GetMyInfo()?.Role ?? GuildMemberRole.Normal;
}
