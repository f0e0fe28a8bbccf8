/*
 * Claims battle rewards and passes the results to BattleRewardManager. The callback set in the
 * constructor sends any result but success to OnFailed, which hands the requested entries back
 * through BattleRewardReqReset.
 */
namespace Brimoth;

public sealed class WWWBattleReward : WWWData<BattleRewardReq, BattleRewardAck>
{
    public WWWBattleReward() => _callBack = _ =>
    {
        if (GetAck()._result != STATE.STATE_SUCCESS)
        {
            OnFailed();
        }
    };

    public override bool IsGuarded => false;

    public override bool MaySpend => false;

    public override short Tries => PersistentTries;

    /// <summary>
    /// Null without a current battle, so an answer that comes later still has its goods handed to
    /// Gain but skips the manager.
    /// </summary>
    private static BattleRewardManager? Rewards => MainScene.CurrentBattle is null ? null : BattleRewardManager.Instance;

    protected override void Ack(BattleRewardReq req, BattleRewardAck ack)
    {
        Gain(ack);
        Rewards?.BattleRewardAck(ack._ackDataList);
        GlobalMenu.Instance?.GetBattleRecord().UpdateRewardList();
    }

    protected override void OnFailed() => Rewards?.BattleRewardReqReset(GetReq()._reqDataList);
}

public sealed class BattleRewardReq : ReqParam
{
    public int _stageId;
    public List<BattleRewardReqData> _reqDataList = [];
}

public sealed class BattleRewardAck : GoodsAck
{
    public List<BattleRewardAckData> _ackDataList = [];
}
