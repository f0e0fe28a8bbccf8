/*
 * Adds the reported damage to the record of the world and pays through Spoils.Take. The damage
 * decides the kind of call: a usable number is a fight that counts once, anything else a sweep
 * that needs earlier damage on record.
 */
namespace Brimoth.GameServer;

/// <summary>Scarecrows count the damage dealt.</summary>
public sealed class FinishBossDealBattle : Rule<FinishBossDealBattleReq, FinishBossDealBattleAck>
{
    protected override FinishBossDealBattleAck Answer(Call call, FinishBossDealBattleReq request)
    {
        var stage = call.OpenStage(request._worldId, 1);
        Spoils.RequireReport(stage, WorldRules.ReportRule.Scarecrow);
        var record = call.Deals.Record(request._worldId);
        // Zero, negative, infinite and NaN damage all fail this test, so none of them reaches the
        // record.
        var isFight = request._damage is > 0 and < double.PositiveInfinity;
        if (!isFight && record._maxDamage <= 0)
        {
            throw new Refusal(Texts.FightFirst);
        }

        if (isFight)
        {
            record._maxDamage = Math.Max(record._maxDamage, request._damage);
            record._sumDamage += request._damage;
        }

        var spoils = Spoils.Take(call, stage, isFight ? 1 : request._sweepCount, isSweep: !isFight);
        return new()
        {
            _data = record,
            _stage = spoils.Stage,
            FirstClearedItemReward = spoils.First,
            ItemRewardsWithoutFirstClearedItemReward = spoils.Sure,
            ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn,
        };
    }
}
