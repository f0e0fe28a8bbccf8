namespace Brimoth;

public sealed class WWWTestUpgrade : WWWData<TestUpgradeReq, TestUpgradeAck>;

public sealed class TestUpgradeReq : ReqParam
{
    /// <summary>Row id -1 resets all.</summary>
    public UpgradeData _data = new();
}

public sealed class TestUpgradeAck : AckParam
{
    public List<UpgradeData> _data = [];
}
