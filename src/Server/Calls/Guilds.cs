using System.Text;

namespace Brimoth.GameServer;

/// <summary>
/// The guild of the player, who is its only real member: the others come from the server's lists, and stay as they are there.
/// </summary>
public sealed class GuildBook
{
    public const int MaxMembers = 30;

    /// <summary>The player's own member id; the others' are those of the lists.</summary>
    public const int Me = 1;

    private const int ListLength = 20;

    private readonly Call _call;

    public GuildBook(Call call)
    {
        _call = call;
        Guild = call.Account.Get<Membership>();
        AcceptPlayer();
        SendApplicant();
    }

    public Membership Guild { get; }

    public bool IsMember => Guild._guildId != 0;

    public GuildMemberRole MyRole => Guild._members.Find(member => member._id == Me)?._role ?? GuildMemberRole.Normal;

    public List<GuildMemberInfo> Members => [.. Guild._members.Select(Info).OfType<GuildMemberInfo>()];

    public double Power => Members.Sum(member => member.BattlePoint_DECIMAL);

    /// <summary>Of a member who may do what the roles named may do.</summary>
    public static GuildBook Of(Call call, GuildMemberRole lowest = GuildMemberRole.Normal,
        WWWData.STATE otherwise = WWWData.STATE.STATE_GUILD_WRONG_ROLE)
    {
        var book = new GuildBook(call);
        return !book.IsMember ? throw new Refusal(WWWData.STATE.STATE_GUILD_NOT_MEMBER)
            : book.MyRole > lowest ? throw new Refusal(otherwise)
            : book;
    }

    public static GuildBook OfNoMember(Call call)
    {
        var book = new GuildBook(call);
        return book.IsMember ? throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_JOINED) : book;
    }

    public IEnumerable<OtherGuild> Find(string name) =>
        _call.Definitions.Guilds.Guilds.Where(guild => guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public List<JoinableGuildInfo> List() =>
        [.. _call.Definitions.Guilds.Guilds.Take(ListLength).Select(Describe<JoinableGuildInfo>)];

    public T Describe<T>(OtherGuild guild) where T : JoinableGuildInfo, new() => new()
    {
        Name = guild.Name,
        MasterUserName = Player(guild.Members.FirstOrDefault())?.Name ?? "",
        TotalMemberBattlePoint_DECIMAL = PowerOf(guild),
        MemberCount = (byte)Math.Min(guild.Members.Count, MaxMembers),
        JoinWay = (GuildJoinWay)guild.JoinWay,
        Introduction = guild.Introduction,
        MarkSpriteName = guild.Mark,
        BossRank = RankOf(PowerOf(guild)),
        _guildId = guild.Id,
        GuildLeagueRanking = RankOf(PowerOf(guild)),
    };

    public int RankOf(double power) => 1 + _call.Definitions.Guilds.Guilds.Count(guild => PowerOf(guild) > power);

    /// <summary>The first of a guild's list leads it, the second helps.</summary>
    public void Join(OtherGuild guild)
    {
        (Guild._guildId, Guild._name, Guild._mark, Guild._joinWay, Guild._introduction, Guild._notice) =
            (guild.Id, guild.Name, guild.Mark, (GuildJoinWay)guild.JoinWay, guild.Introduction, guild.Notice);
        Guild._members =
        [
            .. guild.Members.Take(MaxMembers - 1).Select((id, i) => new Member
            {
                _id = id,
                _role = i < 2 ? (GuildMemberRole)i : GuildMemberRole.Normal,
            }),
            new() { _id = Me, _role = GuildMemberRole.Normal },
        ];
        Guild._applications.Clear();
    }

    /// <summary>Nothing stays but the time, which keeps the player from joining the next guild at once.</summary>
    public void Leave()
    {
        (Guild._guildId, Guild._name, Guild._left) = (0, "", _call.Now);
        Guild._members.Clear();
        Guild._applicants.Clear();
    }

    /// <summary>A member below the player.</summary>
    public Member Below(int id) => Guild._members.Find(member => member._id == id && member._role > MyRole)
        ?? throw new Refusal(Texts.Closed);

    public GuildMemberInfo? Info(Member member) => member._id == Me
        ? new()
        {
            MemberID = Me,
            Name = _call.User._name,
            BattlePoint_DECIMAL = _call.Account.Notes._power,
            Role = member._role,
            Level = _call.User._level,
            RecentlyLoggedInAt = _call.User._lastConnectTime,
            DesignCharacterID = _call.Account.Get<GetCharactersAck>()._chars.FirstOrDefault()?._designId ?? 0,
            LegendID = _call.Account.Get<GetLegendAck>()._legendEquipId.FirstOrDefault(),
        }
        : Player(member._id) is not { } player ? null
        : new()
        {
            MemberID = player.Id,
            Name = player.Name,
            BattlePoint_DECIMAL = player.Power,
            Role = member._role,
            Level = player.Level,
            RecentlyLoggedInAt = _call.Now.AddHours(-player.LoginHoursAgo),
            DesignCharacterID = player.HeroId,
            LegendID = player.LegendIds.FirstOrDefault(),
            DesignStageId = player.StageId,
        };

    private OtherPlayer? Player(int id) => _call.Definitions.Players.Find(player => player.Id == id);

    private double PowerOf(OtherGuild guild) => guild.Members.Sum(id => Player(id)?.Power ?? 0);

    /// <summary>Guilds sleep over an application.</summary>
    private void AcceptPlayer()
    {
        var accepted = Guild._applications.Find(application => application._time.Date < _call.Now.Date);
        if (!IsMember && accepted is not null
            && _call.Definitions.Guilds.Guilds.Find(guild => guild.Id == accepted._guildId) is { } guild)
        {
            Join(guild);
        }
    }

    /// <summary>One player a day asks to join the guild that the player has founded.</summary>
    private void SendApplicant()
    {
        if (Guild._guildId != _call.User._id || !IsMember || Guild._lastApplicant >= _call.Now.Date)
        {
            return;
        }

        Guild._lastApplicant = _call.Now.Date;
        foreach (var id in _call.Definitions.Guilds.Applicants)
        {
            if (Guild._seen.Add(id))
            {
                Guild._applicants.Add(id);
                break;
            }
        }
    }

    public sealed class Member
    {
        public int _id;
        public GuildMemberRole _role;
    }

    public sealed class Application
    {
        public int _guildId;
        public DateTime _time;
    }

    public sealed class Membership
    {
        /// <summary>0 for none; the player's id for a guild of his own.</summary>
        public int _guildId;
        public string _name = "";
        public string _mark = "";
        public GuildJoinWay _joinWay;
        public string _introduction = "";
        public string _notice = "";
        public List<Member> _members = [];
        public DateTime _attended;
        public DateTime _left;
        public List<Application> _applications = [];

        /// <summary>Those who wait for an answer, and all who ever asked.</summary>
        public List<int> _applicants = [];
        public HashSet<int> _seen = [];
        public DateTime _lastApplicant;

        /// <summary>Members fired on a day.</summary>
        public int _fired;
        public DateTime _firedDay;
    }
}

public sealed class GetMyGuildName : Rule<GetMyGuildNameReq, GetMyGuildNameAck>
{
    protected override GetMyGuildNameAck Answer(Call call, GetMyGuildNameReq request) =>
        new() { _guildName = GuildBook.Of(call).Guild._name };
}

public sealed class GetMyGuildInfo : Rule<GetMyGuildInfoReq, GetMyGuildInfoAck>
{
    protected override GetMyGuildInfoAck Answer(Call call, GetMyGuildInfoReq request)
    {
        var book = GuildBook.Of(call);
        var (guild, power) = (book.Guild, book.Power);
        return new()
        {
            Name = guild._name,
            TotalMemberBattlePoint_DECIMAL = power,
            JoinWay = guild._joinWay,
            Introduction = guild._introduction,
            Notice = guild._notice,
            MarkSpriteName = guild._mark,
            BossRank = book.RankOf(power),
            _guildId = guild._guildId,
            GuildLeagueRanking = book.RankOf(power),
            GuildMemberInfos = book.Members,
            MyMemberID = GuildBook.Me,
            AttendedDate = guild._attended,
            HasApplicant = guild._applicants.Count > 0 && book.MyRole <= GuildMemberRole.Deputy,
        };
    }
}

public sealed class GetJoinableGuildInfos : Rule<GetJoinableGuildInfosReq, GetJoinableGuildInfosAck>
{
    protected override GetJoinableGuildInfosAck Answer(Call call, GetJoinableGuildInfosReq request) =>
        new() { JoinableGuildInfos = GuildBook.OfNoMember(call).List() };
}

public sealed class SearchGuild : Rule<SearchGuildReq, SearchGuildAck>
{
    protected override SearchGuildAck Answer(Call call, SearchGuildReq request)
    {
        var book = GuildBook.OfNoMember(call);
        return new() { GuildInfo = book.Find(request.GuildName).Select(book.Describe<SearchedGuildInfo>).FirstOrDefault() };
    }
}

public sealed class CreateGuild : Rule<CreateGuildReq, CreateGuildAck>
{
    private const int MinLength = 2;
    private const int MarkLength = 3;

    protected override CreateGuildAck Answer(Call call, CreateGuildReq request)
    {
        var book = GuildBook.OfNoMember(call);
        var wrong = call.User._level < TableManager.GameConfig("openMenu_Guild", 0)
            ? WWWData.STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL
            : request.Name.Length < MinLength || request.Name.Length > TableManager.GameConfig("GUILD_NAME_LENGTH", 12)
                ? WWWData.STATE.STATE_GUILD_WRONG_NAME_LENGTH
            : Call.Table<DesignProhibitedWords>().CheckProhibitedWords(request.Name) || request.Name.Any(char.IsControl)
                ? WWWData.STATE.STATE_GUILD_UNAVAILABLE_NAME
            : book.Find(request.Name).Any() ? WWWData.STATE.STATE_GUILD_DUPLICATED_NAME
            : WWWData.STATE.STATE_SUCCESS;
        if (wrong != WWWData.STATE.STATE_SUCCESS)
        {
            throw new Refusal(wrong);
        }

        if (TableManager.GameConfig("guildMakePrice").Split(',') is not [var item, var count] || !IsMark(request.MarkSpriteName)
            || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(int.Parse(item, null), long.Parse(count, null));
        var guild = book.Guild;
        (guild._guildId, guild._name, guild._mark, guild._joinWay, guild._introduction, guild._notice) =
            (call.User._id, request.Name, request.MarkSpriteName, request.JoinWay, "", "");
        guild._members = [new() { _id = GuildBook.Me, _role = GuildMemberRole.Master }];
        guild._applications.Clear();
        guild._seen.Clear();
        return new() { MemberID = GuildBook.Me, AttendedDate = guild._attended };
    }

    /// <summary>Marks are pictures named 001, 002 and so on.</summary>
    public static bool IsMark(string name) => name.Length == MarkLength && name.All(char.IsAsciiDigit);
}

public sealed class JoinGuild : Rule<JoinGuildReq, JoinGuildAck>
{
    /// <summary>Between two guilds.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromDays(1);

    protected override JoinGuildAck Answer(Call call, JoinGuildReq request)
    {
        var book = GuildBook.OfNoMember(call);
        var guild = book.Find(request.GuildName).FirstOrDefault() ?? throw new Refusal(WWWData.STATE.STATE_GUILD_NOT_EXIST);
        if (book.Guild._left + Pause is var end && call.Now < end)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED)
            {
                Answer = new JoinGuildAck { RemainedJoiningTimeLimit = end - call.Now },
            };
        }

        if (guild.Members.Count >= GuildBook.MaxMembers)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        if (guild.JoinWay == (int)GuildJoinWay.Approval)
        {
            var applications = book.Guild._applications;
            if (applications.Exists(application => application._guildId == guild.Id))
            {
                throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_APPLIED);
            }

            applications.Add(new() { _guildId = guild.Id, _time = call.Now });
            return new();
        }

        book.Join(guild);
        return new()
        {
            TotalMemberBattlePoint_DECIMAL = book.Power,
            Notice = guild.Notice,
            GuildMemberInfos = book.Members,
            MyMemberID = GuildBook.Me,
        };
    }
}

public sealed class GetMyGuildMemberApplicants : Rule<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>
{
    protected override GetMyGuildMemberApplicantsAck Answer(Call call, GetMyGuildMemberApplicantsReq request)
    {
        var book = GuildBook.Of(call, GuildMemberRole.Deputy);
        return new()
        {
            Applicants =
            [
                .. book.Guild._applicants.Select(id => book.Info(new() { _id = id })).OfType<GuildMemberInfo>()
                    .Select(player => new GuildMemberApplicantInfo
                    {
                        ApplicantID = player.MemberID,
                        UserName = player.Name,
                        Level = player.Level,
                        RecentlyLoggedInAt = player.RecentlyLoggedInAt,
                        DesignCharacterID = player.DesignCharacterID,
                        BattlePoint_DECIMAL = player.BattlePoint_DECIMAL,
                        LegendID = player.LegendID,
                        DesignStageId = player.DesignStageId,
                    }),
            ],
        };
    }
}

public sealed class AcceptOrRefuseGuildMemberApplicant
    : Rule<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>
{
    protected override AcceptOrRefuseGuildMemberApplicantAck Answer(Call call, AcceptOrRefuseGuildMemberApplicantReq request)
    {
        var book = GuildBook.Of(call, GuildMemberRole.Deputy);
        if (request.IsAccepted && book.Guild._members.Count >= GuildBook.MaxMembers)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        if (!book.Guild._applicants.Remove(request.ApplicantID))
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED);
        }

        var member = new GuildBook.Member { _id = request.ApplicantID, _role = GuildMemberRole.Normal };
        if (!request.IsAccepted || book.Info(member) is not { } player)
        {
            return new();
        }

        book.Guild._members.Add(member);
        return new()
        {
            MemberID = player.MemberID,
            Level = player.Level,
            RecentlyLoggedInAt = player.RecentlyLoggedInAt,
            DesignCharacterID = player.DesignCharacterID,
            BattlePoint_DECIMAL = player.BattlePoint_DECIMAL,
            LegendID = player.LegendID,
            DesignStageId = player.DesignStageId,
        };
    }
}

/// <summary>Nobody makes another his equal.</summary>
public sealed class ChangeGuildMemberRole : Rule<ChangeGuildMemberRoleReq, ChangeGuildMemberRoleAck>
{
    protected override ChangeGuildMemberRoleAck Answer(Call call, ChangeGuildMemberRoleReq request)
    {
        var book = GuildBook.Of(call);
        if (book.MyRole > GuildMemberRole.Deputy || request.Role <= book.MyRole || request.Role > GuildMemberRole.Normal)
        {
            throw new Refusal(Texts.Closed);
        }

        book.Below(request.MemberID)._role = request.Role;
        return new();
    }
}

public sealed class TransferGuildMaster : Rule<TransferGuildMasterReq, TransferGuildMasterAck>
{
    protected override TransferGuildMasterAck Answer(Call call, TransferGuildMasterReq request)
    {
        var book = GuildBook.Of(call);
        if (book.MyRole != GuildMemberRole.Master)
        {
            throw new Refusal(Texts.Closed);
        }

        book.Below(request.MemberID)._role = GuildMemberRole.Master;
        book.Guild._members.Find(member => member._id == GuildBook.Me)!._role = GuildMemberRole.Deputy;
        return new() { MyNewRole = GuildMemberRole.Deputy };
    }
}

public sealed class FireGuildMember : Rule<FireGuildMemberReq, FireGuildMemberAck>
{
    private const int MostByDeputy = 3;

    protected override FireGuildMemberAck Answer(Call call, FireGuildMemberReq request)
    {
        var book = GuildBook.Of(call, GuildMemberRole.Deputy);
        var guild = book.Guild;
        (guild._fired, guild._firedDay) = (guild._firedDay >= call.Now.Date ? guild._fired + 1 : 1, call.Now.Date);
        if (book.MyRole != GuildMemberRole.Master && guild._fired > MostByDeputy)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_WRONG_ROLE);
        }

        guild._members.Remove(book.Below(request.MemberID));
        return new();
    }
}

/// <summary>Longer texts are cut and control characters dropped: the screen has no message for them.</summary>
public sealed class UpdateGuildSetting : Rule<UpdateGuildSettingReq, UpdateGuildSettingAck>
{
    protected override UpdateGuildSettingAck Answer(Call call, UpdateGuildSettingReq request)
    {
        var book = new GuildBook(call);
        if (!book.IsMember || book.MyRole != GuildMemberRole.Master || !CreateGuild.IsMark(request.MarkSpriteName)
            || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        (book.Guild._joinWay, book.Guild._mark) = (request.JoinWay, request.MarkSpriteName);
        book.Guild._introduction = Cut(request.Introduction, "GUILD_INTRODUCTION_MAX_LENGTH");
        book.Guild._notice = Cut(request.Notice, "GUILD_NOTICE_MAX_LENGTH");
        return new();

        static string Cut(string text, string key) =>
            string.Concat(text.EnumerateRunes().Where(letter => letter.Value == '\n' || !Rune.IsControl(letter))
                .Take(TableManager.GameConfig(key, 300)));
    }
}

public sealed class LeaveGuild : Rule<LeaveGuildReq, LeaveGuildAck>
{
    protected override LeaveGuildAck Answer(Call call, LeaveGuildReq request)
    {
        var book = GuildBook.Of(call);
        if (book.MyRole == GuildMemberRole.Master)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MASTER_CANNOT_LEAVE);
        }

        book.Leave();
        return new();
    }
}

public sealed class DeleteGuild : Rule<DeleteGuildReq, DeleteGuildAck>
{
    protected override DeleteGuildAck Answer(Call call, DeleteGuildReq request)
    {
        var book = GuildBook.Of(call, GuildMemberRole.Master, WWWData.STATE.STATE_GUILD_NOT_MASTER);
        if (book.Guild._members.Count > 1)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MEMBER_REMAINED);
        }

        book.Leave();
        return new();
    }
}

public sealed class AttendGuild : Rule<AttendGuildReq, AttendGuildAck>
{
    protected override AttendGuildAck Answer(Call call, AttendGuildReq request)
    {
        var guild = GuildBook.Of(call).Guild;
        if (guild._attended.Date >= call.Now.Date)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_ATTENDED);
        }

        guild._attended = call.Now;
        var gift = call.Definitions.Lists.GuildAttendance;
        call.Purse.Gain(gift.Item, gift.Count);
        return new() { AttendanceRewardItem = new(gift.Item, gift.Count) };
    }
}
