/*
 * Loads the cleared stages and the stage rewards into StageManager; the override only forwards to
 * the static Ack, which needs no request and so can apply such an answer without a call object.
 */
namespace Brimoth;

public sealed class WWWGetStage : WWWData<GetStageReq, GetStageAck>
{
    public static void Ack(GetStageAck ack)
    {
        StageManager.Instance.InitNormalWorldOpenAlert();
        StageManager.Instance.SetStageList(ack._list, withClear: true, contentsFunctionDataUpdate: false);
        StageManager.Instance.SetStageRewardList(ack._listReward);
    }

    protected override void Ack(GetStageReq req, GetStageAck ack) => Ack(ack);
}

public sealed class GetStageReq : ReqParam;

public sealed class GetStageAck : AckParam
{
    /// <summary>Every stage cleared.</summary>
    public List<Stage> _list = [];
    public List<StageReward> _listReward = [];
}
