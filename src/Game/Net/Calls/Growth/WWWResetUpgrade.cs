/*
 * Resets the upgrades of one type and slot. The manager takes the answer's list and the goods are
 * taken in before the top bar and the character popup's current tab are renewed, since both would
 * otherwise show old values.
 */
namespace Brimoth;

public sealed class WWWResetUpgrade : WWWData<ResetUpgradeReq, ResetUpgradeAck>
{
    protected override void Ack(ResetUpgradeReq req, ResetUpgradeAck ack)
    {
        UpgradeManager.Instance.SetUpgradeList(ack._data, contentsFunctionDataUpdate: true);
        Gain(ack._items, ack._itemMoneys);
        SceneDirector.GetCurScene()?.UpdateTopUI();
        PopupManager.Find<PopupCharacter>()?.InitCurrentTab();
    }
}

public sealed class ResetUpgradeReq : ReqParam
{
    public DesignUpgrade.Data.Type _resetType;
    public byte _slot;
}

public sealed class ResetUpgradeAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<UpgradeData> _data = [];
}
