/*
 * Raises a characteristic to the requested level, taking over the goods and the new state from the
 * answer before the views are updated.
 */
namespace Brimoth;

public sealed class WWWLevelUpCharacteristic : WWWData<LevelUpCharacteristicReq, LevelUpCharacteristicAck>
{
    protected override void Ack(LevelUpCharacteristicReq req, LevelUpCharacteristicAck ack)
    {
        Inventory.Add(ack._items);
        Inventory.Add(ack._itemMoneys);
        CharacteristicManager.Instance.SetCharacteristic(ack._data, contentsFunctionDataUpdate: true);
        // Called after the characteristic is stored, so that the new level is already in place.
        UpgradeManager.Instance.UpdateContentsFunction();
        UpdateInventory();
        PopupManager.Find<PopupCharacter>()?.UpdateView();
        // Level 1 means the characteristic is newly gained and shows Get; another level, such as
        // 2, shows LevelUp.
        PopupManager.Find<PopupCharacter_CharacteristicDetailInfo>()?.Ack(
            ack._data._level == 1 ? CharacterViewCharacteristic.AckState.Get : CharacterViewCharacteristic.AckState.LevelUp);
    }
}

public sealed class LevelUpCharacteristicReq : ReqParam
{
    public int _designId;

    /// <summary>The target level.</summary>
    public int _level;
}

public sealed class LevelUpCharacteristicAck : GoodsAck
{
    public CharacteristicData _data = new();
}
