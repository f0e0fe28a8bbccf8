/*
 * Sets the step of a gacha group and replaces the gacha records with those of the answer.
 */
namespace Brimoth;

public sealed class WWWTestGachaLevel : DevCall<TestGachaLevelReq, TestGachaLevelAck>
{
    protected override void Apply(TestGachaLevelReq req, TestGachaLevelAck ack)
    {
        GachaManager.Instance.TEST_Init();
        // Repacked as the answer of the normal record call, so both take the same path into the
        // manager, after TEST_Init has run.
        WWWGetGachaRecord.Ack(new GetGachaRecordAck { _list = ack._list, _rewards = ack._rewards, _rewardRepeats = ack._rewardRepeats });
    }
}

public sealed class TestGachaLevelReq : ReqParam
{
    public int _stepGroup;
    public int _step;
}

public sealed class TestGachaLevelAck : AckParam
{
    public List<GachaRecord> _list = [];
    public List<GachaRecordReward> _rewards = [];
    public List<GachaRecordRewardRepeat> _rewardRepeats = [];
}
