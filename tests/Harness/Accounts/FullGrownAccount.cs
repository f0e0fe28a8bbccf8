/*
 * Raises an account to the top by writing straight into the answers it holds, with limits read
 * from the design tables. GrowFully sets level, stages and guild, then has heroes, gear and
 * collections filled in turn, and the town last. Rows supplies a table's rows, and Last finds the
 * highest level where a table has no figure for it. Many lists are replaced whole, so what the
 * account held in them before is lost. SpendAll is a separate step that empties the purse.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Harness;

/// <summary>Somebody who has won everything, and raised everything to its last level. He wears none of his gear.</summary>
public static class FullGrownAccount
{
    public static void GrowFully(this Call call)
    {
        call.SetHighestLevel();
        Rows<DesignWorld, DesignWorld.Data>().ForEach(world => call.ClearStages(world._id));
        call.JoinGuild();
        GrowHeroes(call);
        GrowGear(call);
        GrowCollections(call);
        call.SetTown(Last(Call.Table<DesignTown>().GetLevelData));
    }

    /// <summary>No currency, no ticket, and no second copy of anything is left.</summary>
    public static void SpendAll(this Call call)
    {
        foreach (var item in Call.Table<DesignItem>()._data)
        {
            // Ids below the first weapon drop to 0. Others are capped, not granted: 98,765 becomes
            // 1, while 0 stays 0.
            call.Purse.Set(item._id, item._id < ItemIds.FirstWeapon ? 0 : Math.Min(call.Purse.Count(item._id), 1));
        }
    }

    private static void GrowHeroes(Call call)
    {
        // Only the hero at index 0 is enchanted, so the account must already have one.
        call.EnchantFully();
        call.AddUpgrades([.. Rows<DesignUpgrade, DesignUpgrade.Data>().Select(static row => (row._id, row.MaxLevel()))]);
        call.Account.Get<GetSkillAck>()._skillList = [.. Rows<DesignCharacterSkill, DesignCharacterSkill.Data>().Select(static row =>
        {
            // The level cap depends on fame, so fame is worked out first, limit breaks included: 5
            // and 3 would give 8.
            var fame = row._maxFame + row._maxLimitBreak;
            return new Skill { _skillId = row._skillId, fame = fame, level = SkillProgress.Of(row, 1, fame).MaxLevel };
        })];
        call.Account.Get<GetMasteryAck>()._masterys = [.. Rows<DesignMastery, DesignMastery.Data>().Select(static row => new Mastery
        {
            _designId = row.id,
            _level = Last(level => Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, level)),
        })];
        call.Account.Get<GetCharacteristicAck>()._list = [.. Rows<DesignCharacteristic, DesignCharacteristic.Data>().Select(static row => new CharacteristicData
        {
            _designId = row.id,
            _level = Last(level => Call.Table<DesignCharacteristicLevel>().GetData(row.levelUpType, level)),
        })];
        call.Account.Get<GetAltarAck>()._data._exp = Call.Table<DesignAltar>().MaxLevelExp;
    }

    private static void GrowGear(Call call)
    {
        // The range compares the enum's numbers, so it relies on the order in which the slots are
        // declared.
        foreach (var row in Rows<DesignEquipment, DesignEquipment.Data>().Where(static row => row._slot is >= Slot.Weapon and <= Slot.Charm))
        {
            var expansions = Call.Table<DesignEquipmentExpandLevel>();
            // The higher of the item's own limit and that of its last expansion wins: 100 and 150
            // would give 150.
            call.SetGearLevel(row._itemId, Math.Max(row._maxLevel, expansions.MaxLevel(row._expandLevelType, expansions.MaxExpandLevel(row._expandLevelType))),
                expansions.MaxExpandLevel(row._expandLevelType));
        }

        call.SetPatterns(Rows<DesignPattern, DesignPattern.Data>().Select(static row => (row.id, row.maxLevel)));
    }

    private static void GrowCollections(Call call)
    {
        foreach (var legend in Rows<DesignLegend, DesignLegend.Data>())
        {
            // Fame is set one below the table's maximum figure.
            call.AddLegend(legend._id, level: 100, fame: Call.Table<DesignLegendFameUp>().MaxFameUp(legend._fameUpType) - 1);
        }

        call.Account.Get<GetPetAck>()._datas = [.. Rows<DesignPet, DesignPet.Data>().Select(static row => new Pet
        {
            _designId = row.id,
            _level = Last(level => Call.Table<DesignPetLevel>().GetData(row.levelUpType, level)),
        })];
        call.Account.Get<GetKeepMarkAck>()._list =
            [.. Rows<DesignKeepMark, DesignKeepMark.Data>().Select(static row => new KeepMark { _designId = row.id, _level = row.maxLevel })];
        call.Account.Get<GetRelicAck>()._relicList = [.. Rows<DesignRelic, DesignRelic.Data>().Select(static row =>
            new Relic { _relicId = row._id, _level = Call.Table<DesignRelicLevel>().GetMaxLevel(row._id) })];
        call.Account.Get<GetPowerStoneAck>()._powerStoneList = [.. Rows<DesignPowerStoneFunction, DesignPowerStoneFunction.Data>().Select(static row => new PowerStone
        {
            _powerStoneId = row._id,
            _level = Last(row.GetPowerStoneFunctionLevel),
        })];
        // Thirty stones make six lines of five, numbered 9001 to 9030. All have grade 1, so only
        // one kind is noted as acquired.
        call.SetSoulStones([.. Enumerable.Repeat(1, 30)]);
        // EarnTreasureRoom runs first: it marks the stages as rewarded and returns the room, which
        // is then filled with treasures of level 1.
        call.SetTreasures([.. Enumerable.Repeat(1, call.EarnTreasureRoom())]);
    }

    private static List<TRow> Rows<TTable, TRow>() where TTable : Table<TRow>, new() where TRow : class => Call.Table<TTable>()._data;

    /// <summary>
    /// Counts up from 1 and stops at the first level without data: with 1, 2, 3 and 5 present it
    /// returns 3. It throws if level 1 is missing, and looks no further than 10,000.
    /// </summary>
    private static int Last(Func<int, object?> find) => Enumerable.Range(1, 10_000).TakeWhile(level => find(level) is not null).Last();
}
