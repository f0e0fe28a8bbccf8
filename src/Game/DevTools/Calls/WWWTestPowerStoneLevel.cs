/*
 * Sets the level of one power stone or resets them; the answer decides how much is replaced.
 */
namespace Brimoth;

public sealed class WWWTestPowerStoneLevel : DevCall<TestPowerStoneLevelReq, TestPowerStoneLevelAck>
{
    protected override void Apply(TestPowerStoneLevelReq req, TestPowerStoneLevelAck ack)
    {
        // The answer's flag counts here, not the request's. A reset replaces both the stones and
        // their materials.
        if (ack._isReset)
        {
            PowerStoneManager.Instance.SetPowerStoneList(ack._powerStoneList, contentsFunctionDataUpdate: true);
            PowerStoneManager.Instance.SetPowerStoneMaterialList(ack._powerStoneMaterialList);
        }
        else if (ack._powerStoneList is [var changed, ..])
        {
            // Only the first stone is taken and the materials stay as they are; an empty list
            // changes nothing.
            PowerStoneManager.Instance.SetPowerStone(changed, contentsFunctionDataUpdate: true);
        }
    }
}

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
