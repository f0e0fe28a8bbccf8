namespace Brimoth.GameServer;

/// <summary>The guilds from the calling player's point of view. Member ids are player ids.</summary>
public sealed class GuildBook
{
    private readonly Call _call;
    private readonly Dictionary<int, PlayerProfile?> _profiles = [];
    private LeagueLadder? _ladder;

    /// <summary>Only to read; <see cref="ToChange"/> gives one for a change.</summary>
    public GuildBook(Call call)
    {
        _call = call;
        AcceptOvernight();
    }

    public static DesignGameConfig Limits => Call.Table<DesignGameConfig>();

    public int MyId => _call.User._id;

    /// <summary><see cref="GuildState.None"/> without one.</summary>
    public GuildState Guild => Guilds.OfMember(MyId) ?? GuildState.None;

    public bool IsMember => Guilds.OfMember(MyId) is not null;

    public GuildMemberRole MyRole => Guild.FindMember(MyId)?._role ?? GuildMemberRole.Normal;

    public List<GuildMemberInfo> Members => MembersOf(Guild);

    public double Power => PowerOf(Guild);

    private GuildTransaction Guilds => _call.Guilds;

    /// <summary>Refuses the call unless the player is a member with at least that role.</summary>
    public static GuildBook Of(Call call, GuildMemberRole lowest = GuildMemberRole.Normal,
        WWWData.STATE otherwise = WWWData.STATE.STATE_GUILD_WRONG_ROLE)
    {
        var book = new GuildBook(call);
        return !book.IsMember ? throw new Refusal(WWWData.STATE.STATE_GUILD_NOT_MEMBER)
            : book.MyRole > lowest ? throw new Refusal(otherwise)
            : book;
    }

    /// <summary>The same, and no other call changes a guild until this one is over.</summary>
    public static GuildBook ToChange(Call call, GuildMemberRole lowest = GuildMemberRole.Normal,
        WWWData.STATE otherwise = WWWData.STATE.STATE_GUILD_WRONG_ROLE)
    {
        call.Guilds.Lock();
        return Of(call, lowest, otherwise);
    }

    public static GuildBook OfNoMember(Call call)
    {
        var book = new GuildBook(call);
        return book.IsMember ? throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_JOINED) : book;
    }

    /// <summary>Guilds with room come first, and of those the newest, which need members most.</summary>
    public List<JoinableGuildInfo> List() =>
    [
        .. Guilds.All.OrderBy(static guild => guild.IsFull)
            .ThenByDescending(guild => IsMadeUp(guild.MasterId) ? 0 : guild._guildId)
            .Take(Limits._guildJoinableListMaxCount)
            .Select(Describe<JoinableGuildInfo>),
    ];

    public T Describe<T>(GuildState guild) where T : JoinableGuildInfo, new() => new()
    {
        Name = Translate(guild._name),
        MasterUserName = Profile(guild.MasterId)?.Name ?? "",
        TotalMemberBattlePoint_DECIMAL = PowerOf(guild),
        MemberCount = (byte)guild._members.Count,
        JoinWay = guild._joinWay,
        Introduction = Translate(guild._introduction),
        MarkSpriteName = guild._mark,
        BossRank = RankOf(guild),
        _guildId = guild._guildId,
        GuildLeagueRanking = (_ladder ??= new(_call, this)).RankOf(guild._guildId),
    };

    public List<GuildMemberInfo> MembersOf(GuildState guild) => [.. guild._members.Select(Info).OfType<GuildMemberInfo>()];

    public double PowerOf(GuildState guild) => guild._members.Sum(member => Profile(member._id)?.Power ?? 0);

    /// <summary>A name, introduction or notice in the player's language.</summary>
    public string Translate(string text) => _call.Definitions.Guilds.Translate(text, _call.Language);

    public bool IsMadeUp(int playerId) => _call.Definitions.IsMadeUp(playerId);

    public PlayerProfile? Profile(int id) =>
        _profiles.TryGetValue(id, out var profile) ? profile : _profiles[id] = PlayerProfile.Find(_call, id);

    /// <summary>By its name in any language.</summary>
    public GuildState? Find(string name) => Guilds.Find(name) ?? Guilds.Find(_call.Definitions.Guilds.StoredName(name));

    /// <summary>The id, refused unless it is that of a member below the player.</summary>
    public int RequireLowerMember(int id)
    {
        var member = Guild.FindMember(id) ?? throw new Refusal(Texts.MemberLeft);
        return member._role > MyRole ? id : throw new Refusal(Texts.WrongGuildRole);
    }

    /// <summary>Nothing stays but the time, which keeps the player from joining the next guild at once.</summary>
    public void Leave()
    {
        Remove(MyId);
        new LeaguePay(_call).SendFromFormerGuilds();
        _call.Account.Get<GuildPlayer>()._left = _call.Now;
    }

    public void Remove(int memberId) => Guilds.Put(WithEndedDays(Guild).WithoutMember(memberId));

    public void Add(GuildState guild, int playerId)
    {
        Guilds.Put(WithEndedDays(guild));
        Guilds.AddMember(guild._guildId, playerId);
    }

    /// <summary>
    /// Those who wait for the player's answer. One made-up player a day comes to a guild that a real one leads, and joins at once if it is
    /// free to join.
    /// </summary>
    public List<PlayerProfile> Applicants()
    {
        if (MyRole <= GuildMemberRole.Deputy && Guild._lastApplicantDay < _call.Now.Date)
        {
            Guilds.Lock();
            SendMadeUpApplicant(Guild);
        }

        return MyRole > GuildMemberRole.Deputy ? []
            : [.. Guild._applications.Select(application => Profile(application._id)).OfType<PlayerProfile>()];
    }

    /// <summary>The league's days that have ended pay those who were members: they are counted before anybody joins or leaves.</summary>
    private GuildState WithEndedDays(GuildState guild) =>
        guild._league is null ? guild : guild with { _league = new LeagueReferee(_call, this, guild).CatchUp() };

    private int RankOf(GuildState guild)
    {
        var power = PowerOf(guild);
        return 1 + Guilds.All.Count(other => PowerOf(other) > power);
    }

    private GuildMemberInfo? Info(GuildState.Member member) => Profile(member._id) is not { } player ? null : new()
    {
        MemberID = player.Id,
        Name = player.Name,
        BattlePoint_DECIMAL = player.Power,
        Role = member._role,
        Level = player.Level,
        RecentlyLoggedInAt = player.LastLogin,
        DesignCharacterID = player.HeroId,
        LegendID = player.LegendId,
        DesignStageId = player.StageId,
    };

    /// <summary>A made-up master accepts an application on the next day.</summary>
    private void AcceptOvernight()
    {
        if (FindAccepting() is null)
        {
            return;
        }

        Guilds.Lock();
        if (FindAccepting() is { } guild)
        {
            Add(guild, MyId);
        }

        GuildState? FindAccepting() => Guilds.All
            .Where(guild => guild.FindApplication(MyId)?._time.Date < _call.Now.Date && !guild.IsFull && IsMadeUp(guild.MasterId))
            .MinBy(guild => guild.FindApplication(MyId)!._time);
    }

    private void SendMadeUpApplicant(GuildState guild)
    {
        if (guild._members.IsEmpty || guild._lastApplicantDay >= _call.Now.Date)
        {
            return;
        }

        guild = guild with { _lastApplicantDay = _call.Now.Date };
        var id = _call.Definitions.Guilds.Applicants.Find(id => !guild._pastApplicants.Contains(id) && Guilds.OfMember(id) is null);
        var isFree = guild._joinWay == GuildJoinWay.NotApproval;
        if (id == 0 || IsMadeUp(guild.MasterId) || (isFree ? guild.IsFull : guild._applications.Count >= Limits._guildApplicantMaxCount))
        {
            Guilds.Put(guild);
            return;
        }

        guild = guild with { _pastApplicants = guild._pastApplicants.Add(id) };
        if (isFree)
        {
            Add(guild, id);
        }
        else
        {
            Guilds.Put(guild.WithApplication(id, _call.Now));
        }
    }
}
