/*
 * Hands the end of a trial to Spoils.OfTrial; a lost one is answered without a stage and with no
 * rewards.
 */
namespace Brimoth.GameServer;

public sealed class EndBattleStageTrial : Rule<BattleStageTrialReq, BattleStageTrialAck>
{
    protected override BattleStageTrialAck Answer(Call call, BattleStageTrialReq request)
    {
        var spoils = Spoils.OfTrial(call, request._worldId, request._stage, request._isWin);
        return new() { _stage = spoils?.Stage, _rewards = spoils?.All ?? [] };
    }
}
