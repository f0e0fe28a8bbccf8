/*
 * Loads the upgrades into UpgradeManager, calling Init before the list is set and leaving the
 * contents function update off.
 */
namespace Brimoth;

public sealed class WWWGetUpgrade : WWWData<GetUpgradeReq, GetUpgradeAck>
{
    public static void Ack(GetUpgradeAck ack)
    {
        UpgradeManager.Instance.Init();
        UpgradeManager.Instance.SetUpgradeList(ack._data, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetUpgradeReq req, GetUpgradeAck ack) => Ack(ack);
}

public sealed class GetUpgradeReq : ReqParam;

public sealed class GetUpgradeAck : AckParam
{
    public List<UpgradeData> _data = [];
}
