/*
 * Mails the league battle reward for the fights still due, ranked by the player's best area score.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueBattleReward : Rule<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>
{
    protected override RecvGuildLeagueBattleRewardAck Answer(Call call, RecvGuildLeagueBattleRewardReq request)
    {
        var league = new LeagueBook(call);
        var best = league.Player._best.Select(area => area._highScore).DefaultIfEmpty().Max();
        // The number of due fights is captured here because the counter is set to zero before the
        // mail and the answer use it.
        if (league.Player._fightsDue is not (> 0 and var fights)
            || Call.Table<DesignGuildBossRank>().GetDataByPointBounded(best) is not { } rank)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        league.Player._fightsDue = 0;
        call.Mail(GuildLeagueBattleReward.For(rank, fights), rank._mailId);
        return new() { _rewardInfo = new() { _guildId = league.GuildId, _highScore = best, _designId = rank._id, _fights = fights } };
    }
}
