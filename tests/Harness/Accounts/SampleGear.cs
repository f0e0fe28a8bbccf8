namespace Brimoth.Harness;

/// <summary>Equipment, patterns and random options for sample accounts.</summary>
public static class SampleGear
{
    public static void SetGearLevel(this Call call, int itemId, int level, int expansions = 0)
    {
        var record = Equipments.Record(call, itemId);
        (record._level, record._levelExtend) = (level, expansions);
    }

    /// <summary>As if the player had never had these.</summary>
    public static void RemoveGear(this Call call, params IEnumerable<int> itemIds) =>
        call.Account.Get<GetItemMoneysAck>()._list.RemoveAll(item => itemIds.Contains(item._designId));

    public static void WearGear(this Call call, DesignEquipment.Data.Slot slot, int itemId)
    {
        var worn = call.Account.Get<GetEquipmentAck>()._equipmentEquip;
        worn.RemoveAll(piece => piece._slot == slot);
        worn.Add(new() { _slot = slot, _itemId = itemId });
    }

    /// <summary>Raises the altar until the ego weapon is listed and, with <paramref name="isOpen"/>, the armoury until it wakes.</summary>
    public static void ReachEgoWeapon(this Call call, bool isOpen)
    {
        var ego = Call.Table<DesignEquipment>().GetEgo(DesignEquipment.Data.Slot.Weapon)!;
        call.Account.Get<GetAltarAck>()._data._exp = Call.Table<DesignAltar>().GetData(ego._openAltarLevel - 1)!.needExp;
        foreach (var row in Call.Table<DesignEquipment>().FindSlotList(ego._slot)!.Where(row => isOpen && row != ego))
        {
            call.SetGearLevel(row._itemId, row._maxLevel);
        }
    }

    /// <summary>Replaces all patterns; their indexes count from 1.</summary>
    public static void SetPatterns(this Call call, params IEnumerable<(int DesignId, int Level)> patterns) =>
        call.Account.Get<GetPatternAck>()._list =
            [.. patterns.Select((pattern, i) => new Pattern { _idx = i + 1, _designId = pattern.DesignId, _level = pattern.Level })];

    /// <summary>Gives the player a legend with these options in its first slots.</summary>
    public static void SetLegendOptions(this Call call, int legendId, int fame, params int[] magicIds)
    {
        var legends = call.Account.Get<GetLegendAck>()._legendList;
        legends.RemoveAll(legend => legend._legendId == legendId);
        legends.Add(new() { _legendId = legendId, _level = 1, _fame = fame });
        call.Account.Get<GetRandomOptionAck>()._randomOptions = [.. magicIds.Select((magicId, i) =>
            new RandomOption { type = (int)RandomOption.eType.Legend, _itemId = legendId, _slot = i + 1, _designId = magicId })];
    }
}
