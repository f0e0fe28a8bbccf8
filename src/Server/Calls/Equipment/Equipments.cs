namespace Brimoth.GameServer;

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
        var records = call.Account.Get<GetEquipmentAck>()._equipment;
        var record = records.Find(other => other._itemId == itemId);
        if (record is null)
        {
            var isCharm = Call.Table<DesignEquipment>().FindDataFromItemId(itemId)?.IsCharm() == true;
            record = new() { _itemId = itemId, _level = isCharm ? 0 : 1 };
            records.Add(record);
        }

        return record;
    }

    public static bool IsLocked(Call call, int itemId) => call.Account.Get<GetItemLockAck>()._list
        .Exists(item => item._itemId == itemId && item._type == ItemLock.Type.EquipmentUpgrade && item._isLock);

    /// <summary>The next grade, unless there is none or its gate is closed.</summary>
    public static DesignEquipment.Data? NextGrade(Call call, DesignEquipment.Data row) =>
        call.Bonuses.CanUpgrade(row) ? row.GetNext(1) : null;
}

/// <summary>Wears a piece in its slot.</summary>
public sealed class Wear : Rule<EquipmentReq, EquipmentAck>
{
    protected override EquipmentAck Answer(Call call, EquipmentReq request)
    {
        var row = Equipments.Row(call, request._itemId);
        var worn = call.Account.Get<GetEquipmentAck>()._equipmentEquip;
        worn.RemoveAll(other => other._slot == row._slot);
        worn.Add(new() { _slot = row._slot, _itemId = row._itemId });
        return new() { _equipmentEquip = worn[^1] };
    }
}

/// <summary>The client has applied the levels while the button was held: each of them is charged.</summary>
public sealed class LevelUpEquipment : Rule<LevelUpEquipmentReq, LevelUpEquipmentAck>
{
    protected override LevelUpEquipmentAck Answer(Call call, LevelUpEquipmentReq request)
    {
        var row = Equipments.Row(call, request._equipment._itemId);
        var record = Equipments.Record(call, row._itemId);
        if (row.IsCharm() || request._equipment._level < record._level
            || request._equipment._level > call.Bonuses.GetMaxLevel(row._itemId))
        {
            throw Refusal.OutOfStep;
        }

        while (record._level < request._equipment._level)
        {
            call.Purse.PayStep(row._needItemType, row.GetLevelUpCost(record, record._level));
            record._level++;
        }

        return new() { _equipment = record };
    }
}

/// <summary>Raises the highest level by one step.</summary>
public sealed class LevelExtendEquipment : Rule<LevelExtendEquipmentReq, LevelExtendEquipmentAck>
{
    protected override LevelExtendEquipmentAck Answer(Call call, LevelExtendEquipmentReq request)
    {
        var row = Equipments.Row(call, request._equipment._itemId);
        var record = Equipments.Record(call, row._itemId);
        var next = Call.Table<DesignEquipmentExpandLevel>().GetData(row._expandLevelType, record._levelExtend + 1);
        if (next is null || record._level < call.Bonuses.GetMaxLevel(row._itemId))
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        record._levelExtend++;
        return new() { _equipment = record };
    }
}

/// <summary>Rings are enchanted, and it may fail; the price is taken all the same.</summary>
public sealed class EnchantEquipment : Rule<EnchantEquipmentReq, EnchantEquipmentAck>
{
    protected override EnchantEquipmentAck Answer(Call call, EnchantEquipmentReq request)
    {
        var row = Equipments.Row(call, request._itemId);
        var record = Equipments.Record(call, row._itemId);
        if (Call.Table<DesignEquipmentEnchant>().GetDataByEnchantType(row._enchantType, record._level + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        record._level += call.Random.Next(10000) < next._successRate ? 1 : 0;
        return new() { _equipment = record };
    }
}

/// <summary>Several copies become one of the next grade.</summary>
public sealed class UpgradeEquipment : Rule<UpgradeEquipmentReq, UpgradeEquipmentAck>
{
    protected override UpgradeEquipmentAck Answer(Call call, UpgradeEquipmentReq request)
    {
        var row = Equipments.Row(call, request._itemId);
        if (request._count < 1 || Equipments.IsLocked(call, row._itemId) || Equipments.NextGrade(call, row) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(row._itemId, Purse.Multiply(row._needUpgradeCount, request._count));
        call.Purse.Gain(next._itemId, request._count);
        return new() { _itemId = next._itemId };
    }
}

/// <summary>The same for a whole slot, from the lowest grade up.</summary>
public sealed class UpgradeAllEquipment : Rule<UpgradeAllEquipmentReq, UpgradeAllEquipmentAck>
{
    protected override UpgradeAllEquipmentAck Answer(Call call, UpgradeAllEquipmentReq request)
    {
        var answer = new UpgradeAllEquipmentAck();
        foreach (var row in (Call.Table<DesignEquipment>().FindSlotList(request._slot) ?? []).OrderBy(row => row._slotGrade))
        {
            var count = row._needUpgradeCount > 0 ? call.Purse.Count(row._itemId) / row._needUpgradeCount : 0;
            if (count > 0 && !Equipments.IsLocked(call, row._itemId) && Equipments.NextGrade(call, row) is { } next)
            {
                call.Purse.Pay(row._itemId, count * row._needUpgradeCount);
                call.Purse.Gain(next._itemId, count);
                answer._makeItemIdList.Add(next._itemId);
                answer._upgradeCount += count;
            }
        }

        return answer._upgradeCount > 0 ? answer : throw new Refusal(Texts.NotEnough);
    }
}
