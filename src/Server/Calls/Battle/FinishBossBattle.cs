/*
 * Settles a boss fight or a sweep. A played fight records its score even when it was lost, and
 * only a win goes on to Spoils for payment. The rank is read before and after the recording, so
 * that the answer can show both.
 */
namespace Brimoth.GameServer;

/// <summary>A boss keeps the best score; a sweep has none.</summary>
public sealed class FinishBossBattle : Rule<FinishBossBattleReq, FinishBossBattleAck>
{
    protected override FinishBossBattleAck Answer(Call call, FinishBossBattleReq request)
    {
        var stage = call.OpenStage(request.WorldID, request.Stage);
        Spoils.RequireReport(stage, WorldRules.ReportRule.Boss);
        var answer = new FinishBossBattleAck { OldBossRank = call.Rankings.Of(stage._worldId)._myRanking?._rank ?? 0 };
        if (!request.IsLeft && request.sweepCount == 0)
        {
            // Checked here because a loss returns before Take, which is where an entry is charged.
            Spoils.RequireEntry(call, stage, request._isAds);
            call.Rankings.Record(stage, request.Score_DECIMAL);
        }

        answer.NewBossRank = call.Rankings.Of(stage._worldId)._myRanking?._rank ?? 0;
        if (request.IsLeft || !request.IsWin)
        {
            return answer;
        }

        var spoils = Spoils.TakeFightOrSweep(call, stage, request.sweepCount, request._isAds);
        answer._stage = spoils.Stage;
        answer.FirstClearedItemReward = spoils.First;
        answer.ItemRewardsWithoutFirstClearedItemReward = spoils.Sure;
        answer.ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn;
        answer._adsList = spoils.Ads;
        return answer;
    }
}
