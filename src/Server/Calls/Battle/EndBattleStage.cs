namespace Brimoth.GameServer;

/// <summary>The end of a battle in a normal world, a tower or an event world.</summary>
public sealed class EndBattleStage : Rule<BattleStageReq, BattleStageAck>
{
    protected override BattleStageAck Answer(Call call, BattleStageReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        var answer = new BattleStageAck { _isWin = request._isWin };
        if (!request._isWin || request._isLeft)
        {
            // A record of the stage would read as a clear.
            return answer;
        }

        Spoils.RequireReport(stage, WorldRules.ReportRule.Stage);
        if (request._sweepCount != 0 && stage.GetDesignWorld()!.Rules.PaysKills)
        {
            throw new Refusal(Texts.StageClosed);
        }

        var isFirst = !call.Stages.IsClear(stage._worldId, stage._stage);
        if (stage.GetDesignWorld()!.IsNormalWorld())
        {
            // These worlds pay with their field boss: nothing else is booked here.
            answer._stage = call.Stages.Clear(stage);
            answer._exp = $"{stage._rewardTeamExp}";
            call.GainExp(stage._rewardTeamExp);
        }
        else
        {
            var spoils = Spoils.TakeFightOrSweep(call, stage, request._sweepCount, request._isAds);
            call.Rankings.RecordFloor(stage);
            answer._stage = spoils.Stage;
            answer._exp = $"{spoils.Exp}";
            answer._firstRewards = spoils.First;
            answer._rewardList = [.. spoils.Sure, .. spoils.Drawn];
            answer._adsList = spoils.Ads;
        }

        if (isFirst)
        {
            answer._instantShop = InstantShop.CreateInstantShop(
                call.Now, DesignInstantShopCategory.eCondition.StageFirstClear, stage._worldId, stage._stage);
            new ShopBook(call).Offer(answer._instantShop, isUnseen: request._isSleepMode);
        }

        return answer;
    }
}
