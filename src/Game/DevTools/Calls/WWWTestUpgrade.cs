/*
 * Sets one upgrade or resets them all, working from the request and not from the answer.
 */
namespace Brimoth;

public sealed class WWWTestUpgrade : DevCall<TestUpgradeReq, TestUpgradeAck>
{
    protected override void Apply(TestUpgradeReq req, TestUpgradeAck ack)
    {
        if (req._data._designId == TestUpgradeReq.ResetAll)
        {
            // Clear is given no flag for the bonuses, so they are updated by a separate call,
            // which must come second.
            UpgradeManager.Instance.Clear();
            UpgradeManager.Instance.UpdateContentsFunction();
        }
        else
        {
            // The record goes in as it was sent, with its refund value and the bonuses updated
            // along with it.
            UpgradeManager.Instance.SetUpgrade(req._data, contentsFunctionDataUpdate: true, refundValueUpdate: true);
        }
    }
}

public sealed class TestUpgradeReq : ReqParam
{
    /// <summary>In place of a row.</summary>
    public const int ResetAll = -1;

    public UpgradeData _data = new();
}

public sealed class TestUpgradeAck : AckParam
{
    public List<UpgradeData> _data = [];
}
