/*
 * Does for the trial tower what WWWBattleStageTrial does for a trial: Ack passes the request's
 * outcome and the answer's stage to EndTrial, here with onlyBest set to false.
 */
namespace Brimoth;

public sealed class WWWBattleStageTrialTower : WWWData<BattleStageTrialTowerReq, BattleStageTrialTowerAck>
{
    public override bool isIndicator() => false;

    protected override void Ack(BattleStageTrialTowerReq req, BattleStageTrialTowerAck ack) =>
        EndTrial(req._worldId, req._stage, req._isWin, ack._stage, onlyBest: false);
}

public sealed class BattleStageTrialTowerReq : ReqParam
{
    public int _worldId;
    public int _stage;
    public bool _isWin;
}

public sealed class BattleStageTrialTowerAck : TrialAckParam;
