namespace Brimoth;

public sealed class WWWTestGachaLevel : WWWData<TestGachaLevelReq, TestGachaLevelAck>;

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
