/*
 * Shows the guild league and pays out its rewards. Each rule builds a LeagueBook for the call,
 * which gives the views, the player's league state and the results to be rewarded. Rewards are
 * sent by mail, with goods and mail id taken from design rows, and the answer repeats the result
 * for the client.
 */
namespace Brimoth.GameServer;

public sealed class GetGuildLeague : Rule<GetGuildLeagueReq, GetGuildLeagueAck>
{
    protected override GetGuildLeagueAck Answer(Call call, GetGuildLeagueReq request) => new LeagueBook(call).Describe();
}

public sealed class GetGuildLeagueUserScore : Rule<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>
{
    protected override GetGuildLeagueUserScoreAck Answer(Call call, GetGuildLeagueUserScoreReq request)
    {
        var league = new LeagueBook(call);
        return new() { _guildId = league.GuildId, _userScores = league.Scores, _users = league.Users };
    }
}

public sealed class GetGuildLeagueRanking : Rule<GetGuildLeagueRankingReq, GetGuildLeagueRankingAck>
{
    protected override GetGuildLeagueRankingAck Answer(Call call, GetGuildLeagueRankingReq request) =>
        new LeagueBook(call).Ranking();
}

public sealed class IsRewardGuildLeagueBattleReward
    : Rule<IsRewardGuildLeagueBattleRewardReq, IsRewardGuildLeagueBattleRewardAck>
{
    /// <summary>
    /// Only reads the flag; RecvGuildLeagueBattleReward is what clears it.
    /// </summary>
    protected override IsRewardGuildLeagueBattleRewardAck Answer(Call call, IsRewardGuildLeagueBattleRewardReq request) =>
        new() { _IsRewardBattleReward = new LeagueBook(call).Player._isFightDue };
}

public sealed class RecvGuildLeagueBattleReward : Rule<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>
{
    protected override RecvGuildLeagueBattleRewardAck Answer(Call call, RecvGuildLeagueBattleRewardReq request)
    {
        var league = new LeagueBook(call);
        // The reward follows the best single area, not the sum: areas at 40 and 70 give 70.
        // Without DefaultIfEmpty, Max would throw for a player with no areas; with it the best is
        // 0.
        var best = league.Player._best.Select(area => area._highScore).DefaultIfEmpty().Max();
        // A missing rank row is refused in the same way as a reward that is not due, and the flag
        // stays set.
        if (!league.Player._isFightDue || Call.Table<DesignGuildBossRank>().GetDataByPointBounded(best) is not { } rank)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        // Clearing the flag makes the next request end in the refusal above.
        league.Player._isFightDue = false;
        call.Mail(rank._rewardItem, rank._mailId);
        return new() { _rewardInfo = new() { _guildId = league.GuildId, _highScore = best, _designId = rank._id } };
    }
}

public sealed class RecvGuildLeagueAreaWinloseReward
    : Rule<RecvGuildLeagueAreaWinloseRewardReq, RecvGuildLeagueAreaWinloseRewardAck>
{
    protected override RecvGuildLeagueAreaWinloseRewardAck Answer(Call call, RecvGuildLeagueAreaWinloseRewardReq request)
    {
        var reward = new LeagueBook(call).TakeAreaReward();
        var tier = LeagueRules.GetTier(reward._leagueGroup);
        // Pairs each area's result with its design row for the tier, as the row holds the goods
        // for both outcomes and the mail id.
        var areas = reward._areaWinloses!.ConvertAll(result => (Row: LeagueRules.GetArea(tier, result._areaDesignId), result._isWin));
        // Areas with the same mail id share one mail: ids 7, 7 and 8 make two mails, the first
        // with the goods of two areas.
        foreach (var mail in areas.GroupBy(static area => area.Row.mailId))
        {
            // Only the value 1 counts as a win; any other value gives the losing goods.
            var goods = mail.SelectMany(static area => area._isWin == 1 ? area.Row._winRewards : area.Row._loseRewards);
            call.Mail(ItemReward.Summed([.. goods]), mail.Key);
        }

        return new() { _rewardInfo = reward };
    }
}

public sealed class RecvGuildLeagueGroupRankingReward
    : Rule<RecvGuildLeagueGroupRankingRewardReq, RecvGuildLeagueGroupRankingRewardAck>
{
    protected override RecvGuildLeagueGroupRankingRewardAck Answer(Call call, RecvGuildLeagueGroupRankingRewardReq request)
    {
        var reward = new LeagueBook(call).TakeGroupReward();
        // Tier and rank together pick the row. A rank without a row sends no mail, but the result
        // is still returned.
        if (LeagueRules.GetGroupReward(LeagueRules.GetTier(reward._leagueGroup), reward._ranking!._rank) is { } row)
        {
            call.Mail(row._rewards, row.mailId);
        }

        return new() { _rewardInfos = reward };
    }
}

public sealed class RecvGuildLeagueRankingReward : Rule<RecvGuildLeagueRankingRewardReq, RecvGuildLeagueRankingRewardAck>
{
    protected override RecvGuildLeagueRankingRewardAck Answer(Call call, RecvGuildLeagueRankingRewardReq request)
    {
        var reward = new LeagueBook(call).TakeRankingReward();
        // Here the row is picked from the whole result, without a separate tier lookup. As with
        // the group reward, no row means no mail and a normal answer.
        if (LeagueRules.GetRankingReward(reward) is { } row)
        {
            call.Mail(row._rewards, row._mailId);
        }

        return new() { _rewardInfos = reward };
    }
}
