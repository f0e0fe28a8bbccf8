/*
 * Loads the three kinds of summon record into GachaManager: the step records, the rewards and the
 * repeat rewards. It refreshes no screen; the static Ack can also serve code that already holds a
 * reply.
 */
namespace Brimoth;

public sealed class WWWGetGachaRecord : WWWData<GetGachaRecordReq, GetGachaRecordAck>
{
    public static void Ack(GetGachaRecordAck ack)
    {
        GachaManager.Instance.SetGachaRecordList(ack._list);
        GachaManager.Instance.SetGachaRecordReward(ack._rewards);
        GachaManager.Instance.SetGachaRecordRewardRepeat(ack._rewardRepeats);
    }

    protected override void Ack(GetGachaRecordReq req, GetGachaRecordAck ack) => Ack(ack);
}

public sealed class GetGachaRecordReq : ReqParam;

public sealed class GetGachaRecordAck : AckParam
{
    public List<GachaRecord> _list = [];
    public List<GachaRecordReward> _rewards = [];
    public List<GachaRecordRewardRepeat> _rewardRepeats = [];
}
