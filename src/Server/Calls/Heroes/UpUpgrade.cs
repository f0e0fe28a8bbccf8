/*
 * Sets one upgrade to the level sent, which may be several steps higher. IsOpen checks slot and
 * conditions first, then the two kinds part: stat levels are paid for, while the others are only
 * measured against what the purse has. The answer shows the record before and after.
 */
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

        var record = records.FindOrAdd(
            other => other._designId == id && other._slot == slot,
            () => new() { _designId = id, _slot = slot });
        // Levels never go down here.
        if (level < record._level)
        {
            throw Refusal.OutOfStep;
        }

        // A copy, because the record itself is changed below.
        var before = new UpgradeData { _designId = id, _slot = slot, _level = record._level, _prevLevel = record._prevLevel };
        if (row._type == DesignUpgrade.Data.Type.Stat)
        {
            // Priced from the old level to the new one, so it must run before the record changes.
            call.Purse.PayStep(UpgradeRules.GetPrice(row, record._level, level));
        }

        (record._prevLevel, record._level) = (record._level, level);
        // Runs after the new level is stored, so that the held total includes it.
        if (row._type == DesignUpgrade.Data.Type.Upgrade && !call.Purse.Has(UpgradeRules.GetHeld(records, row._type, slot)))
        {
            throw Refusal.OutOfStep;
        }

        return new() { _before = before, _data = record };
    }

    /// <summary>
    /// The first slot is open to both kinds; further slots only to the point-holding kind, once
    /// bought.
    /// </summary>
    private static bool IsOpen(Call call, DesignUpgrade.Data row, byte slot) =>
        (slot == UpgradeRules.FirstSlot || (row._type == DesignUpgrade.Data.Type.Upgrade && UpgradeSlots.Of(call).Contains(slot)))
        && UpgradeRules.IsOpen(row, call.User._level, id => LevelOf(call, id, slot));

    /// <summary>
    /// A condition may name an upgrade of the other kind, so the slot is worked out from that
    /// upgrade's own kind. No record counts as level 0.
    /// </summary>
    private static int LevelOf(Call call, int id, byte preset) => call.Account.Get<GetUpgradeAck>()._data.Find(record =>
        record._designId == id && record.GetDesignUpgrade() is { } row
        && record._slot == UpgradeRules.GetSlot(row._type, preset))?._level ?? 0;
}
