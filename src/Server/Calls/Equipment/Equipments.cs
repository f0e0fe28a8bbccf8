namespace Brimoth.GameServer;

/// <summary>What the rules of equipment share.</summary>
public static class Equipments
{
    /// <summary>A piece whose last copy became the next grade is still held, grows and can be worn.</summary>
    public static DesignEquipment.Data Row(Call call, int itemId) =>
        Call.Table<DesignEquipment>().FindDataFromItemId(itemId) is { } row && call.Bonuses.IsHeld(itemId)
            ? row
            : throw new Refusal(Texts.NotOwned);

    /// <summary>Growth of a piece; at level 1 until it has any.</summary>
    public static Equipment Record(Call call, int itemId)
    {
        var isCharm = Call.Table<DesignEquipment>().FindDataFromItemId(itemId)?.IsCharm() == true;
        return call.Account.Get<GetEquipmentAck>()._equipment
            .FindOrAdd(other => other._itemId == itemId, () => new() { _itemId = itemId, _level = isCharm ? 0 : 1 });
    }

    public static bool IsLocked(Call call, int itemId) => call.Account.Get<GetItemLockAck>()._list
        .Exists(item => item._itemId == itemId && item._type == ItemLock.Type.EquipmentUpgrade && item._isLock);

    /// <summary>The next grade, unless there is none or its gate is closed.</summary>
    public static DesignEquipment.Data? NextGrade(Call call, DesignEquipment.Data row) =>
        call.Bonuses.CanUpgrade(row) ? row.GetNext(1) : null;
}
