/*
 * Settles a trial tower fight through Spoils.OfTrial, which it shares with the plain trials, so
 * checks and payment stay the same.
 */
namespace Brimoth.GameServer;

public sealed class EndBattleStageTrialTower : Rule<BattleStageTrialTowerReq, BattleStageTrialTowerAck>
{
    protected override BattleStageTrialTowerAck Answer(Call call, BattleStageTrialTowerReq request)
    {
        var spoils = Spoils.OfTrial(call, request._worldId, request._stage, request._isWin);
        return new() { _stage = spoils?.Stage, _rewards = spoils?.All ?? [] };
    }
}
