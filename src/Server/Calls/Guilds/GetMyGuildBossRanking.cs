/*
 * Builds the guild's boss ranking for the caller. BossFights.Of supplies the guild and the
 * caller's own fight record; BestOf then scores the members, and the sorted list gives both the
 * rows and the caller's place.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildBossRanking : Rule<GetMyGuildBossRankingReq, GetMyGuildBossRankingAck>
{
    protected override GetMyGuildBossRankingAck Answer(Call call, GetMyGuildBossRankingReq request)
    {
        var (guild, fights) = BossFights.Of(call);
        var ranking = guild.Members
            .Select(member => (Member: member, Score: BestOf(call, guild, member)))
            .Where(line => line.Score > 0)
            .OrderByDescending(line => line.Score)
            .ToList();
        // FindIndex gives -1 when the caller has no score above zero, and the answer keeps that
        // -1; index 0 becomes rank 1.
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

    /// <summary>
    /// Made-up members are scored from their battle power, the caller from the live account and
    /// others from a snapshot. A missing snapshot counts as 0, which drops the member from the
    /// ranking.
    /// </summary>
    private static double BestOf(Call call, GuildBook guild, GuildMemberInfo member) => guild.IsMadeUp(member.MemberID)
        ? MadeUpScores.AtBoss(member.BattlePoint_DECIMAL)
        : (member.MemberID == guild.MyId ? call.Account : call.Service.Snapshot(member.MemberID))?.Peek<BossFights>()._best ?? 0;
}
