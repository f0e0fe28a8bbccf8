/*
 * Records a fight against the guild boss and hands out its spoils.
 */
namespace Brimoth.GameServer;

public sealed class FinishGuildBossBattle : Rule<FinishGuildBossBattleReq, FinishGuildBossBattleAck>
{
    protected override FinishGuildBossBattleAck Answer(Call call, FinishGuildBossBattleReq request)
    {
        var (_, fights) = BossFights.Of(call);
        var stage = BossFights.Stage(call, request.Stage);
        // Leaving, or a score that is zero, negative, infinite or not a number, gives an empty
        // answer: no record changes and no spoils are taken.
        if (request.IsLeft || request.Score_DECIMAL is not (> 0 and < double.PositiveInfinity))
        {
            return new();
        }

        // Best score and highest stage are kept apart, so they may come from different fights.
        fights._best = Math.Max(fights._best, request.Score_DECIMAL);
        fights._highStage = Math.Max(fights._highStage, stage._stage);
        (fights._lastStage, fights._fought) = (stage._stage, call.Now);
        var spoils = Spoils.Take(call, stage, 1, isAds: request._isAds);
        return new() { ItemRewards = spoils.All, _adsList = spoils.Ads };
    }
}
