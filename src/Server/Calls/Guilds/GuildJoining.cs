/*
 * Lets a player without a guild list, search, found or join one. Each rule starts from
 * GuildBook.OfNoMember. Founding and joining first take the guild lock, so the checks on names,
 * capacity and applications still hold when the change is stored. Joining either adds the member
 * at once or, for guilds that ask for approval, only leaves an application.
 */
namespace Brimoth.GameServer;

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
        // An unknown name is answered with a null GuildInfo, not a refusal.
        return new() { GuildInfo = call.Guilds.Find(request.GuildName) is { } guild ? book.Describe<SearchedGuildInfo>(guild) : null };
    }
}

public sealed class CreateGuild : Rule<CreateGuildReq, CreateGuildAck>
{
    protected override CreateGuildAck Answer(Call call, CreateGuildReq request)
    {
        call.Guilds.Lock();
        var book = GuildBook.OfNoMember(call);
        if (FindErrorCode(call, request.Name) is { } code)
        {
            throw new Refusal(code);
        }

        if (!IsMark(request.MarkSpriteName) || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        // Payment comes after the name, mark and join way have passed, so a refused request costs
        // nothing.
        var (itemId, count) = GuildRules.GetFoundingPrice();
        call.Purse.Pay(itemId, count);
        // The id is read once and used for both the new guild and its first member. The guild must
        // be stored before AddMember can refer to it.
        var id = call.Guilds.NextId;
        call.Guilds.Put(new() { _guildId = id, _name = request.Name, _mark = request.MarkSpriteName, _joinWay = request.JoinWay });
        call.Guilds.AddMember(id, book.MyId, GuildMemberRole.Master);
        return new() { MemberID = book.MyId, AttendedDate = call.Account.Peek<GuildPlayer>()._attended };
    }

    /// <summary>Marks are pictures named 001, 002 and so on.</summary>
    public static bool IsMark(string name) =>
        name.Length == GuildBook.Limits._guildMarkSpriteNameFixedLength && name.All(char.IsAsciiDigit);

    /// <summary>
    /// Returns the first rule that the request breaks, or null when the guild may be founded. The
    /// order decides the message: a player below the opening level sees the level error even if the
    /// name is also taken.
    /// </summary>
    private static WWWData.STATE? FindErrorCode(Call call, string name) =>
        call.User._level < GuildRules.OpenLevel ? WWWData.STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL
        : !GuildRules.IsNameLength(name) ? WWWData.STATE.STATE_GUILD_WRONG_NAME_LENGTH
        : GuildRules.IsProhibited(name) || name.Any(char.IsControl) ? WWWData.STATE.STATE_GUILD_UNAVAILABLE_NAME
        : call.Guilds.Find(name) is not null ? WWWData.STATE.STATE_GUILD_DUPLICATED_NAME
        : null;
}

public sealed class JoinGuild : Rule<JoinGuildReq, JoinGuildAck>
{
    /// <summary>After leaving a guild, before joining the next.</summary>
    private static readonly TimeSpan RejoinCooldown = TimeSpan.FromDays(1);

    protected override JoinGuildAck Answer(Call call, JoinGuildReq request)
    {
        call.Guilds.Lock();
        var book = GuildBook.OfNoMember(call);
        var guild = call.Guilds.Find(request.GuildName) ?? throw new Refusal(WWWData.STATE.STATE_GUILD_NOT_EXIST);
        // The cooldown ends exactly one day after leaving. Someone who left at 10:00 and tries at
        // 16:00 is refused, and the refusal carries an answer with the remaining 18 hours.
        if (call.Account.Peek<GuildPlayer>()._left + RejoinCooldown is var end && call.Now < end)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED)
            {
                Answer = new JoinGuildAck { RemainedJoiningTimeLimit = end - call.Now },
            };
        }

        // Checked before the join way, so a full guild takes no applications either.
        if (guild.IsFull)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        // An empty answer means that the player has applied but is not a member yet.
        if (guild._joinWay == GuildJoinWay.Approval)
        {
            Apply(call, guild);
            return new();
        }

        call.Guilds.AddMember(guild._guildId, book.MyId);
        return new()
        {
            TotalMemberBattlePoint_DECIMAL = book.Power,
            Notice = guild._notice,
            GuildMemberInfos = book.Members,
            MyMemberID = book.MyId,
        };
    }

    /// <summary>
    /// Stores one application per user, stamped with the current time. The caller must hold the
    /// guild lock, since the duplicate and count checks rely on the state that is then replaced.
    /// </summary>
    private static void Apply(Call call, GuildState guild)
    {
        if (guild.FindApplication(call.User._id) is not null)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_APPLIED);
        }

        // The limit is the number of applications that may wait: the one that reaches it is
        // accepted, the next is refused.
        if (guild._applications.Count >= GuildBook.Limits._guildApplicantMaxCount)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_APPLICANT_CAPACITY);
        }

        call.Guilds.Put(guild.WithApplication(call.User._id, call.Now));
    }
}
