/*
 * Reports the end of a trial battle, won or lost, and leaves the follow-up to EndTrial with
 * onlyBest set to true. TrialAckParam is the base that this answer shares with the one of the
 * trial tower.
 */
namespace Brimoth;

public sealed class WWWBattleStageTrial : WWWData<BattleStageTrialReq, BattleStageTrialAck>
{
    public override bool isIndicator() => false;

    protected override void Ack(BattleStageTrialReq req, BattleStageTrialAck ack) =>
        EndTrial(req._worldId, req._stage, req._isWin, ack._stage, onlyBest: true);
}

public sealed class BattleStageTrialReq : ReqParam
{
    public int _worldId;
    public int _stage;
    public bool _isWin;
}

public sealed class BattleStageTrialAck : TrialAckParam;

public abstract class TrialAckParam : GoodsAck
{
    public Stage? _stage;
    public List<ItemReward> _rewards = [];
}
