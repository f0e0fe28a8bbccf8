/*
 * Ranks the guild's members by their boss score and adds the player's own record from the same
 * BossFights lookup.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildBossRanking : Rule<GetMyGuildBossRankingReq, GetMyGuildBossRankingAck>
{
    protected override GetMyGuildBossRankingAck Answer(Call call, GetMyGuildBossRankingReq request)
    {
        var (guild, fights) = BossFights.Of(call);
        // Members without a score are left out. The sort is stable, so equal scores keep the order
        // of Members: 50, 0, 80 gives 80 and 50.
        var ranking = guild.Members
            .Select(member => (Member: member, Score: guild.Profile(member.MemberID)!.GuildBossScore))
            .Where(line => line.Score > 0)
            .OrderByDescending(line => line.Score)
            .ToList();
        // FindIndex counts from 0 and gives -1 for a player without a score; the answer counts
        // from 1 but keeps -1.
        var place = ranking.FindIndex(line => line.Member.MemberID == guild.MyId);
        return new()
        {
            MyHighScore_DECIMAL = fights._best,
            MyHighStage = fights._highStage,
            MyLastStage = fights._lastStage,
            MyReceivedDailyRewardDate = fights._rewarded,
            MemberBossRankingInfos =
            [
                .. ranking.Select((line, i) => new GuildMemberBossRankingInfo
                {
                    Rank = i + 1,
                    Name = line.Member.Name,
                    HighScore_DECIMAL = line.Score,
                    DesignCharacterID = line.Member.DesignCharacterID,
                    LegendID = line.Member.LegendID,
                }),
            ],
            MyRankInMemberBossRankingInfos = place < 0 ? -1 : place + 1,
        };
    }
}
