/*
 * Turns league rewards into mails, choosing goods and mail id from the design tables. The Send
 * overloads only mail: whoever calls them must have removed the due, or remove it in the same
 * call, or it is paid again. SendForFights clears its own count on the account, and
 * SendFromFormerGuilds does both steps for dues left in guilds the player is no longer in.
 */
using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>Sends the league's rewards to the player's mailbox.</summary>
public sealed class LeaguePay(Call call)
{
    public void Send(GuildLeagueAreaWinloseReward reward)
    {
        // The tier comes from the group saved with the reward, as the guild may be in another by
        // the time it is claimed.
        var tier = LeagueRules.GetTier(reward._leagueGroup);
        var areas = reward._areaWinloses!.ConvertAll(result => (Row: LeagueRules.GetArea(tier, result._areaDesignId), result._isWin));
        // Areas that share a mail id arrive as one mail with their goods summed, wins and losses
        // together.
        foreach (var mail in areas.GroupBy(static area => area.Row.mailId))
        {
            var goods = mail.SelectMany(static area => area._isWin == 1 ? area.Row._winRewards : area.Row._loseRewards);
            call.Mail(ItemReward.Summed([.. goods]), mail.Key);
        }
    }

    public void Send(GuildLeagueGroupRankingReward reward)
    {
        if (LeagueRules.GetGroupReward(LeagueRules.GetTier(reward._leagueGroup), reward._ranking!._rank) is { } row)
        {
            call.Mail(row._rewards, row.mailId);
        }
    }

    public void Send(GuildLeagueRankingReward reward)
    {
        if (LeagueRules.GetRankingReward(reward) is { } row)
        {
            call.Mail(row._rewards, row._mailId);
        }
    }

    /// <summary>The grade of the best fight ever pays for each that is unpaid. Null without one.</summary>
    public GuildLeagueBattleReward? SendForFights()
    {
        var player = call.Account.Get<LeaguePlayer>();
        // The highest score over all areas; DefaultIfEmpty makes it 0 for an empty list, on which
        // Max would throw.
        var best = player._best.Select(static area => area._highScore).DefaultIfEmpty().Max();
        // If no rank is found, the unpaid count stays as it is.
        if (player._fightsDue is not (> 0 and var fights) || Call.Table<DesignGuildBossRank>().GetDataByPointBounded(best) is not { } rank)
        {
            return null;
        }

        player._fightsDue = 0;
        call.Mail(GuildLeagueBattleReward.For(rank, fights), rank._mailId);
        return new() { _highScore = best, _designId = rank._id, _fights = fights };
    }

    /// <summary>What waits for a player who has left a guild, or was expelled.</summary>
    public void SendFromFormerGuilds()
    {
        var id = call.User._id;
        // A player who is in a guild again keeps the unpaid fights for claiming there.
        if (call.Guilds.OfMember(id) is null)
        {
            SendForFights();
        }

        // Looking first without the lock spares calls with nothing owed from a
        // GuildsBusyException. Lock reads the stored guilds again, so the search is repeated after
        // it.
        if (!call.Guilds.OwingToFormerMember(id).Any())
        {
            return;
        }

        call.Guilds.Lock();
        foreach (var guild in call.Guilds.OwingToFormerMember(id).ToList())
        {
            var league = guild._league!;
            call.Guilds.Put(guild with
            {
                _league = league with
                {
                    _areaDues = SendMine(league._areaDues, Send),
                    _groupDues = SendMine(league._groupDues, Send),
                    _rankingDues = SendMine(league._rankingDues, Send),
                },
            });
        }

        // Sends all of the player's dues in one list at once, unlike LeagueBook's Take, and
        // returns the list without them for the same Put.
        ImmutableList<LeagueState.Due<T>> SendMine<T>(ImmutableList<LeagueState.Due<T>> dues, Action<T> send)
        {
            dues.FindAll(due => due._userId == id).ForEach(due => send(due._reward));
            return dues.RemoveAll(due => due._userId == id);
        }
    }
}
