namespace Brimoth;

public sealed class WWWTestPowerStoneLevel : WWWData<TestPowerStoneLevelReq, TestPowerStoneLevelAck>;

public sealed class TestPowerStoneLevelReq : ReqParam
{
    public bool _isReset;
    public int _powerStoneId;
    public int _level;
}

public sealed class TestPowerStoneLevelAck : AckParam
{
    public bool _isReset;
    public List<PowerStone> _powerStoneList = [];
    public List<PowerStoneMaterial> _powerStoneMaterialList = [];
}
