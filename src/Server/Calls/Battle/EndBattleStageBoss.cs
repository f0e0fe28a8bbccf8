namespace Brimoth.GameServer;

/// <summary>The field boss of a normal stage: counts as the clear and pays its first rewards.</summary>
public sealed class EndBattleStageBoss : Rule<BattleStageBossReq, BattleStageBossAck>
{
    protected override BattleStageBossAck Answer(Call call, BattleStageBossReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        if (stage._bossCharacterId <= 0 || !stage.GetDesignWorld()!.IsNormalWorld())
        {
            throw Refusal.Silent;
        }

        var rewards = call.Stages.TakeFirstReward(stage, call.Now);
        call.Goods.Give(rewards);
        return new() { _stage = call.Stages.Clear(stage), _firstRewards = rewards };
    }
}
