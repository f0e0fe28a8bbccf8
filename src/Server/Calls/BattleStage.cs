namespace Brimoth.GameServer;

/// <summary>The end of a battle in a normal world, a tower or an event world.</summary>
public sealed class BattleStage : Rule<BattleStageReq, BattleStageAck>
{
    protected override BattleStageAck Answer(Call call, BattleStageReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        var answer = new BattleStageAck { _isWin = request._isWin };
        if (!request._isWin)
        {
            // A record of the stage would read as a clear.
            return answer;
        }

        if (!stage.GetDesignWorld()!.IsNormalWorld())
        {
            throw Refusal.Silent;
        }

        // Normal worlds pay with their field boss: nothing is booked here.
        answer._stage = call.Stages.Clear(stage);
        call.GainExp(stage._rewardTeamExp);
        answer._exp = $"{stage._rewardTeamExp}";
        return answer;
    }
}

/// <summary>The field boss of a normal stage: counts as the clear and pays its first rewards.</summary>
public sealed class BattleStageBoss : Rule<BattleStageBossReq, BattleStageBossAck>
{
    protected override BattleStageBossAck Answer(Call call, BattleStageBossReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        if (stage._bossCharacterId <= 0 || !stage.GetDesignWorld()!.IsNormalWorld())
        {
            throw Refusal.Silent;
        }

        var rewards = call.Stages.TakeFirstReward(stage, call.Now);
        call.Purse.Gain(rewards);
        return new()
        {
            _stage = call.Stages.Clear(stage),
            _items = call.Purse.Items,
            _itemMoneys = call.Purse.Moneys,
            _firstRewards = rewards,
        };
    }
}
