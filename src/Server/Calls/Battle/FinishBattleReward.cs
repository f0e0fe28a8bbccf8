/*
 * Pays the claim of a world whose fights only booked a clear, going by the highest stage that the
 * player has a record of. Spoils.Claim charges the entries and gives the stage's rewards, and the
 * ranking rewards come on top, multiplied by the same count.
 */
namespace Brimoth.GameServer;

public sealed class FinishBattleReward : Rule<FinishBattleRewardReq, FinishBattleRewardAck>
{
    protected override FinishBattleRewardAck Answer(Call call, FinishBattleRewardReq request)
    {
        var best = call.Account.Get<GetStageAck>()._list.Where(record => record._worldId == request._worldId)
            .MaxBy(record => record._stage);
        // A missing record, a stage that the table lacks and a world without claims all end in the
        // same refusal.
        if (best is null || Call.Table<DesignStage>().GetStage(best._worldId, best._stage) is not { } stage
            || stage.GetDesignWorld()?.Rules.PaysByClaim != true)
        {
            throw new Refusal(Texts.FightFirst);
        }

        // A rank ends with its week. The screen may still show the last one.
        if (stage.GetDesignWorld()!.Rules.Ranking == WorldRules.RankingRule.WorldBoss && call.Rankings.Of(stage._worldId)._myRanking is null)
        {
            throw new Refusal(Texts.FightFirst);
        }

        if (!call.Stages.IsMenuOpen(stage))
        {
            throw new Refusal(Texts.StageClosed);
        }

        // Has to run before the ranking lines: Enter refuses a count below 1, so the
        // multiplication below works with at least 1.
        var spoils = Spoils.Claim(call, stage, request._sweepCount);
        var ranking = call.Rankings.Reward(stage.GetDesignWorld()!)
            .ConvertAll(line => new ItemReward(line._itemId, line._count * request._sweepCount));
        call.Goods.Give(ranking);

        // Luck stands out only beside what is sure.
        var (sure, lucky) = spoils.Sure.Count > 0 ? (spoils.Sure, spoils.Drawn) : (spoils.Drawn, []);
        return new()
        {
            _exp = $"{spoils.Exp}",
            ItemRewardsWithoutFirstClearedItemReward = sure,
            ItemRewardsWithoutFirstClearedRandomItemReward = lucky,
            _rankingReward = ranking,
            _patterns = call.Goods.Patterns,
            _patternInfo = call.Account.Get<GetPatternAck>()._info,
        };
    }
}
