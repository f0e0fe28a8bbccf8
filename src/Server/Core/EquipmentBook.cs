namespace Brimoth.GameServer;

/// <summary>The equipment of an account.</summary>
public sealed class EquipmentBook(Call call) : IEquipmentRecords
{
    private readonly GetEquipmentAck _records = call.Account.Get<GetEquipmentAck>();

    public IStageRecords Stages => call.Stages;

    public long AltarExp => call.Account.Get<GetAltarAck>()._data._exp;

    /// <summary>The row of a piece that the account has, refused when there is none.</summary>
    public DesignEquipment.Data Held(int itemId) =>
        Call.Table<DesignEquipment>().FindDataFromItemId(itemId) is { } row && IsHeld(itemId) ? row : throw new Refusal(Texts.NotOwned);

    public bool IsHeld(int itemId) => call.Account.Get<GetItemMoneysAck>()._list.Exists(item => item._designId == itemId);

    public bool IsWorn(int itemId) => _records._equipmentEquip.Exists(worn => worn._itemId == itemId);

    public Equipment? GetEquipment(int itemId) => _records._equipment.Find(record => record._itemId == itemId);

    /// <summary>The record of a piece, begun now when it has never grown.</summary>
    public Equipment Open(DesignEquipment.Data row)
    {
        var record = GetEquipment(row._itemId);
        if (record is null)
        {
            record = new() { _itemId = row._itemId, _level = row.BonusLevel(null) };
            _records._equipment.Add(record);
        }

        return record;
    }

    public EquipmentEquip Wear(DesignEquipment.Data row)
    {
        var worn = _records._equipmentEquip.Find(worn => worn._slot == row._slot);
        if (worn is null)
        {
            worn = new() { _slot = row._slot };
            _records._equipmentEquip.Add(worn);
        }

        worn._itemId = row._itemId;
        return worn;
    }

    /// <summary>The player keeps copies of it from becoming the next grade.</summary>
    public bool IsGradeLocked(int itemId) => call.Account.Get<GetItemLockAck>()._list
        .Exists(entry => entry is { _type: ItemLock.Type.EquipmentUpgrade, _isLock: true } && entry._itemId == itemId);
}
