/*
 * Resets upgrades by type and slot: the list from the answer is set before the goods are booked,
 * and the top bar and an open PopupCharacter are refreshed last.
 */
namespace Brimoth;

public sealed class WWWResetUpgrade : WWWData<ResetUpgradeReq, ResetUpgradeAck>
{
    protected override void Ack(ResetUpgradeReq req, ResetUpgradeAck ack)
    {
        UpgradeManager.Instance.SetUpgradeList(ack._data, contentsFunctionDataUpdate: true);
        Gain(ack);
        SceneDirector.GetCurScene()?.UpdateTopUI();
        PopupManager.Find<PopupCharacter>()?.InitCurrentTab();
    }
}

public sealed class ResetUpgradeReq : ReqParam
{
    public DesignUpgrade.Data.Type _resetType;
    public byte _slot;
}

public sealed class ResetUpgradeAck : GoodsAck
{
    public List<UpgradeData> _data = [];
}
