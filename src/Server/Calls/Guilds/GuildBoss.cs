/*
 * Handles guild boss fights, from ranking to rewards. A finished battle raises the caller's
 * BossFights record, which the ranking reads and which limits the stages open to a sweep. Battles
 * and sweeps both stamp the time of the last fight, and the daily reward needs that stamp to be
 * from today.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildBossRanking : Rule<GetMyGuildBossRankingReq, GetMyGuildBossRankingAck>
{
    protected override GetMyGuildBossRankingAck Answer(Call call, GetMyGuildBossRankingReq request)
    {
        var (guild, fights) = BossFights.Of(call);
        // Members without a score are left out before ranks are given: scores 50, 0 and 80 become
        // 80 at rank 1 and 50 at rank 2. The sort is stable, so equal scores keep member order but
        // still get different ranks.
        var ranking = guild.Members
            .Select(member => (Member: member, Score: BestOf(call, guild, member)))
            .Where(line => line.Score > 0)
            .OrderByDescending(line => line.Score)
            .ToList();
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
    /// The caller's score comes from the account in this call, not from a snapshot, so it matches
    /// the high score sent beside the ranking.
    /// </summary>
    private static double BestOf(Call call, GuildBook guild, GuildMemberInfo member) => guild.IsMadeUp(member.MemberID)
        ? MadeUpScores.AtBoss(member.BattlePoint_DECIMAL)
        : (member.MemberID == guild.MyId ? call.Account : call.Service.Snapshot(member.MemberID))?.Peek<BossFights>()._best ?? 0;
}

public sealed class FinishGuildBossBattle : Rule<FinishGuildBossBattleReq, FinishGuildBossBattleAck>
{
    protected override FinishGuildBossBattleAck Answer(Call call, FinishGuildBossBattleReq request)
    {
        var (_, fights) = BossFights.Of(call);
        var stage = BossFights.Stage(call, request.Stage);
        // Leaving the fight gives an empty answer and changes no record. The pattern also turns
        // away zero, negative, infinite and NaN scores; NaN fails both comparisons, and would
        // otherwise spread through Math.Max into the stored best.
        if (request.IsLeft || request.Score_DECIMAL is not (> 0 and < double.PositiveInfinity))
        {
            return new();
        }

        // Best score and highest stage only rise, each on its own, so they may come from different
        // fights. The last stage follows the latest fight even when it is lower.
        fights._best = Math.Max(fights._best, request.Score_DECIMAL);
        fights._highStage = Math.Max(fights._highStage, stage._stage);
        (fights._lastStage, fights._fought) = (stage._stage, call.Now);
        var spoils = Spoils.Take(call, stage, 1, isAds: request._isAds);
        return new() { ItemRewards = spoils.All, _adsList = spoils.Ads };
    }
}

public sealed class FinishGuildBossSweep : Rule<FinishGuildBossSweepReq, FinishGuildBossSweepAck>
{
    protected override FinishGuildBossSweepAck Answer(Call call, FinishGuildBossSweepReq request)
    {
        var (_, fights) = BossFights.Of(call);
        // A sweep may only repeat stages up to the highest one fought.
        if (request.Stage > fights._highStage)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD);
        }

        var spoils = Spoils.Take(call, BossFights.Stage(call, request.Stage), request.Count, isSweep: true, request._isAds);
        // A sweep counts as today's fight for the daily reward but leaves the scores and stages as
        // they were.
        fights._fought = call.Now;
        return new() { ItemRewards = spoils.All, _adsList = spoils.Ads };
    }
}

/// <summary>For a day with a fight, by the best score ever.</summary>
public sealed class ReceiveGuildBossDailyReward : Rule<ReceiveGuildBossDailyRewardReq, ReceiveGuildBossDailyRewardAck>
{
    protected override ReceiveGuildBossDailyRewardAck Answer(Call call, ReceiveGuildBossDailyRewardReq request)
    {
        var (_, fights) = BossFights.Of(call);
        // Three conditions share one refusal: a fight today, no reward yet today, and a rank row
        // with at least one reward item. Dates are compared without the time, so a claim at 23:50
        // allows another at 00:10 if a fight follows midnight.
        if (fights._fought.Date != call.Now.Date || fights._rewarded.Date >= call.Now.Date
            || Call.Table<DesignGuildBossRank>().GetDataByPointBounded(fights._best) is not { _rewardItem: [var first, ..] } rank)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD);
        }

        fights._rewarded = call.Now;
        call.Purse.Gain(rank._rewardItem);
        // The purse receives the whole reward list, while the answer shows its first item.
        return new() { DesignGuildBossRankID = rank._id, ReceivedItemReward = first };
    }
}
