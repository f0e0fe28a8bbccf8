/*
 * Lets a player without a guild join one by name or, where the guild wants approval, leave an
 * application. The checks run under the guild lock, so no other join can fill the guild between
 * check and change.
 */
namespace Brimoth.GameServer;

public sealed class JoinGuild : Rule<JoinGuildReq, JoinGuildAck>
{
    /// <summary>After leaving a guild, before joining the next.</summary>
    private static readonly TimeSpan RejoinCooldown = TimeSpan.FromDays(1);

    protected override JoinGuildAck Answer(Call call, JoinGuildReq request)
    {
        Refusal.UnlessOpen(call.User._level >= GuildRules.OpenLevel);
        call.Guilds.Lock();
        var book = GuildBook.OfNoMember(call);
        var guild = book.Find(request.GuildName) ?? throw new Refusal(WWWData.STATE.STATE_GUILD_NOT_EXIST);
        // The pattern only names the end. Leaving at 15:00 blocks until 15:00 the next day; at
        // 09:00 that day the refusal carries six hours.
        if (call.Account.Peek<GuildPlayer>()._left + RejoinCooldown is var end && call.Now < end)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED)
            {
                Answer = new JoinGuildAck { RemainedJoiningTimeLimit = end - call.Now },
            };
        }

        // Checked before the way of joining, so a full guild takes no applications either.
        if (guild.IsFull)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        // An empty answer means the player has applied, not joined.
        if (guild._joinWay == GuildJoinWay.Approval)
        {
            Apply(call, guild);
            return new();
        }

        book.Add(guild, book.MyId);
        return new()
        {
            TotalMemberBattlePoint_DECIMAL = book.Power,
            Notice = book.Translate(guild._notice),
            GuildMemberInfos = book.Members,
            MyMemberID = book.MyId,
            AttendedDate = call.Account.Peek<GuildPlayer>()._attended,
        };
    }

    private static void Apply(Call call, GuildState guild)
    {
        if (guild.FindApplication(call.User._id) is not null)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_APPLIED);
        }

        // With a limit of 20, the twentieth application is stored and the next is refused.
        if (guild._applications.Count >= GuildBook.Limits._guildApplicantMaxCount)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_APPLICANT_CAPACITY);
        }

        call.Guilds.Put(guild.WithApplication(call.User._id, call.Now));
    }
}
