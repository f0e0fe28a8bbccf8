/*
 * Raises and resets the levels of hero upgrades and sells the extra preset slots. UpUpgrade and
 * ResetUpgrade work on one list in the account, where a record stands for one design id in one
 * slot, and they change those records in place. OpenUpgradeSlot writes its slots to a separate
 * save through UpgradeSlots, and UpUpgrade reads that save, so a slot above 1 has to be opened
 * before it can take levels.
 */
using System.Text.Json;

namespace Brimoth.GameServer;

/// <summary>
/// Levels of the hero screen. The first kind is bought with gold; the second only holds points, per preset slot: nothing
/// is taken, but a preset can't hold more than the player owns.
/// </summary>
public sealed class UpUpgrade : Rule<UpUpgradeReq, UpUpgradeAck>
{
    protected override UpUpgradeAck Answer(Call call, UpUpgradeReq request)
    {
        var (id, slot, level) = (request._data._designId, request._data._slot, request._data._level);
        var records = call.Account.Get<GetUpgradeAck>()._data;
        if (Call.Table<DesignUpgrade>().GetData(id) is not { } row || !IsOpen(call, row, slot) || level > row.MaxLevel())
        {
            throw Refusal.OutOfStep;
        }

        var record = records.Find(other => other._designId == id && other._slot == slot);
        if (record is null)
        {
            record = new() { _designId = id, _slot = slot };
            records.Add(record);
        }

        // An equal level passes: the loop below then has nothing to charge. Going down is possible
        // only through ResetUpgrade.
        if (level < record._level)
        {
            throw Refusal.OutOfStep;
        }

        // Copied before the record changes, since the answer carries both states.
        var before = new UpgradeData { _designId = id, _slot = slot, _level = record._level, _prevLevel = record._prevLevel };
        var levels = Call.Table<DesignUpgradeLevel>();
        if (row._type == DesignUpgrade.Data.Type.Stat)
        {
            // Pays for each level gained, so going from 3 to 5 charges the rows of levels 4 and 5.
            for (var next = record._level + 1; next <= level; next++)
            {
                var price = levels.GetData(row._levelupType, next)!;
                call.Purse.PayStep(price._needItemType, Purse.Multiply(price._needItemValue, row._priceMultiplyValue));
            }
        }

        (record._prevLevel, record._level) = (record._level, level);
        // Held reads the records themselves, so the new level must already be set for this check
        // to count it.
        if (row._type == DesignUpgrade.Data.Type.Upgrade && Held(records, slot).Any(held => !call.Purse.Has(held.Key, held.Value)))
        {
            throw Refusal.OutOfStep;
        }

        return new() { _before = before, _data = record };
    }

    /// <summary>
    /// Slot 1 is open to both types, further slots only to the Upgrade type. With _needUpgrade [7,
    /// 3], design 7 must have reached level 3 in the same slot; fewer than two entries mean no
    /// prerequisite.
    /// </summary>
    private static bool IsOpen(Call call, DesignUpgrade.Data row, byte slot) =>
        (slot == 1 || (row._type == DesignUpgrade.Data.Type.Upgrade && UpgradeSlots.IsOpen(call, slot)))
        && call.User._level >= row._needCharacterLevel
        && (row._needUpgrade is not [var needed, var level, ..]
            || call.Account.Get<GetUpgradeAck>()._data.Exists(other => other._designId == needed && other._slot == slot
                && other._level >= level));

    /// <summary>Points held by all levels of a preset, by item.</summary>
    private static Dictionary<int, long> Held(List<UpgradeData> records, byte slot)
    {
        var held = new Dictionary<int, long>();
        foreach (var record in records.Where(record => record._slot == slot))
        {
            if (Call.Table<DesignUpgrade>().GetData(record._designId) is { _type: DesignUpgrade.Data.Type.Upgrade } row
                && Call.Table<DesignUpgradeLevel>().GetData(row._levelupType, record._level) is { } level)
            {
                // Only the row of the current level is read, so its _refundValue has to cover the
                // lower levels too. Records that use the same item add up.
                held[level._needItemType] = Purse.Add(
                    held.GetValueOrDefault(level._needItemType), Purse.Multiply(level._refundValue, row._priceMultiplyValue));
            }
        }

        return held;
    }
}

public sealed class ResetUpgrade : Rule<ResetUpgradeReq, ResetUpgradeAck>
{
    protected override ResetUpgradeAck Answer(Call call, ResetUpgradeReq request)
    {
        var upgrades = Call.Table<DesignUpgrade>();
        // FindAll makes a new list of the same record objects, so the changes below reach the
        // account.
        var records = call.Account.Get<GetUpgradeAck>()._data
            .FindAll(record => record._slot == request._slot && upgrades.GetData(record._designId)?._type == request._resetType);
        if (UtilXml.Split(TableManager.GameConfig("upgradeResetCost")) is [var item, var price])
        {
            call.Purse.Pay(int.Parse(item), long.Parse(price));
        }

        foreach (var record in records)
        {
            // Only Stat levels give something back, because Upgrade levels took nothing. The
            // refund depends on the old level, so it comes before the level is set to 0.
            if (request._resetType == DesignUpgrade.Data.Type.Stat && upgrades.GetData(record._designId) is { } row
                && Call.Table<DesignUpgradeLevel>().GetData(row._levelupType, record._level) is { } level)
            {
                call.Purse.Gain(level._needItemType, Purse.Multiply(level._refundValue, row._priceMultiplyValue));
            }

            (record._prevLevel, record._level) = (record._level, 0);
        }

        return new() { _data = records };
    }
}

public sealed class OpenUpgradeSlot : Rule<OpenUpgradeSlotReq, OpenUpgradeSlotAck>
{
    protected override OpenUpgradeSlotAck Answer(Call call, OpenUpgradeSlotReq request)
    {
        var prices = UtilXml.Split(TableManager.GameConfig("openUpgradePreSet"));
        // The setting lists item and price in pairs from slot 2 on: slot 2 reads entries 0 and 1,
        // slot 3 reads 2 and 3. Slot 1 gives -2 and is refused, as is a slot beyond the last pair.
        var at = (request._slot - 2) * 2;
        if (request._openType != DesignUpgrade.Data.Type.Upgrade || at < 0 || at + 1 >= prices.Length
            || UpgradeSlots.IsOpen(call, request._slot))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        call.Purse.Pay(int.Parse(prices[at]), long.Parse(prices[at + 1]));
        UpgradeSlots.Open(call, request._slot);
        return new();
    }
}

/// <summary>The presets bought, kept in a client save that only the server writes: {"2":"2,3"}.</summary>
public static class UpgradeSlots
{
    private const string Kind = "2";

    /// <summary>
    /// Compares whole entries, so slot 2 isn't found in "12".
    /// </summary>
    public static bool IsOpen(Call call, byte slot) => Slots(call).Contains($"{slot}");

    /// <summary>
    /// Rewrites the whole save with this one key: "2,3" and slot 4 become "2,3,4". It doesn't look
    /// for duplicates, so callers check IsOpen first.
    /// </summary>
    public static void Open(Call call, byte slot) => call.Account.Set(SaveType.OpenUpgradeSlot,
        JsonSerializer.Serialize(new Dictionary<string, string> { [Kind] = string.Join(',', [.. Slots(call), $"{slot}"]) }),
            call.Now);

    private static string[] Slots(Call call) => call.Account.Find(SaveType.OpenUpgradeSlot) is { _value.Length: > 0 } save
        ? UtilXml.Split(JsonSerializer.Deserialize<Dictionary<string, string>>(save._value)?.GetValueOrDefault(Kind) ?? "")
        : [];
}
