/*
 * Times how stat bonuses are computed for an account built from the game's own tables.
 * RichAccount.Make loads the tables, fills the process-wide managers with answers made from them
 * and returns the battle hero. BonusMeasure asks for one stat of that hero over and over, while
 * BonusRebuildMeasure needs only the global state that Make leaves behind and has it computed
 * anew. Both hand their work and a plain dictionary yardstick to Stopclock.BestOfBoth and return
 * its two times. Make has to finish before the timing starts, since the timed work reads what it
 * has set.
 */
using System.Runtime.InteropServices;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>A stat evaluated again though nothing has changed, against one dictionary lookup.</summary>
public sealed class BonusMeasure : IMeasure
{
    private const int Rounds = 100_000;

    public string Name => "bonus";

    public double Allowed => 3;

    public (double Ours, double Yardstick) Run()
    {
        var hero = RichAccount.Make();
        var lookup = Enumerable.Range(0, 100).ToDictionary(static i => i, static i => (double)i);
        var sum = 0.0;
        // Read after the account and the dictionary are made, so that their memory does not count.
        var before = GC.GetAllocatedBytesForCurrentThread();
        var times = Stopclock.BestOfBoth(
            () =>
            {
                for (var i = 0; i < Rounds; i++)
                {
                    sum += ContentsFunction.GetValue((int)DesignContentsFunction.Data.FunctionType.damage_up, i, hero);
                }
            },
            () =>
            {
                for (var i = 0; i < Rounds; i++)
                {
                    // Keys run from 0 to 63 and start again, so the lookup finds its entry
                    // whatever i is.
                    sum += lookup[i & 63];
                }
            });
        // Less than one byte per round is allowed, which leaves room for the delegates and the
        // timing. Reading the sum here also keeps the results of both loops in use.
        return GC.GetAllocatedBytesForCurrentThread() - before < Rounds && !double.IsNaN(sum)
            ? times
            : throw new InvalidOperationException("An evaluation allocates.");
    }
}

/// <summary>
/// All bonus lists of somebody who has everything, made and merged, against one walk that adds up as many bonuses by kind
/// and condition.
/// </summary>
public sealed class BonusRebuildMeasure : IMeasure
{
    public string Name => "bonus-rebuild";

    public double Allowed => 5;

    public (double Ours, double Yardstick) Run()
    {
        // The hero is not needed; the call is made for the state that it leaves in Global.
        RichAccount.Make();
        // Flattened once, outside the timing, so that the yardstick pays only for the walk over
        // the entries.
        var entries = Global.Instance.GetBonusLists().SelectMany(static list => list).ToList();
        var sums = new Dictionary<(int, int), double>();
        return Stopclock.BestOfBoth(
            static () =>
            {
                Global.Instance.GameDataFinishGlobalCalc();
                Global.Instance.GetContentsFunctionList();
            },
            () =>
            {
                // Starts each pass from zero but keeps the capacity, so later passes do not pay
                // for growing the dictionary again.
                sums.Clear();
                foreach (var entry in entries)
                {
                    // One lookup both finds and adds: a new key starts at 0. Entries of the same
                    // kind and condition worth 2 and 3 leave one sum of 5. The reference is used
                    // at once, before the dictionary can change under it.
                    CollectionsMarshal.GetValueRefOrAddDefault(sums, (entry._designId, entry._condition), out _) += entry._value;
                }
            });
    }
}

/// <summary>A player late in the game, on the game's own tables: he has one of everything, and all of it has grown.</summary>
internal static class RichAccount
{
    private const int Level = 50;

    /// <summary>The battle hero.</summary>
    public static Character Make()
    {
        // The tables are static and more than one measure calls Make, so those of an earlier call
        // are dropped first. All that follows reads the new tables, so loading has to come before
        // it.
        TableManager.ClearData();
        using (var bundle = Bundle.Open(Content.File("patch/xmlconvert.zip")))
        {
            TableManager.Instance.LoadData(bundle.LoadAll<TextAsset>());
        }

        var global = Global.Instance;
        // Party slot 1 is the one that the party answer near the end fills.
        global._User = new() { _id = 1, _level = Level, _partySlot = 1 };
        // Every stage of the table is in the list. The bonus update is turned off here, as it is
        // for the upgrades, and the calculation is asked for once at the end.
        StageManager.Instance.SetStageList(
            Rows(Get<DesignStage>(), static row => new Brimoth.Stage { _worldId = row._worldId, _stage = row._stage }),
            withClear: true, contentsFunctionDataUpdate: false);
        // From here on the answers are made on the spot and given straight to their handlers, so
        // no server takes part.
        WWWGetItems.Ack(new());
        WWWGetItemMoneys.Ack(new()
        {
            _list = Rows(Get<DesignItem>(), static row => new ItemMoney { _designId = row._id, _count = 1 }),
        });
        // Owns every piece, charms at level 1 and the rest at 50, and wears the first row of each
        // slot.
        WWWGetEquipment.Ack(new()
        {
            _equipment = Rows(Get<DesignEquipment>(), static row =>
                new Equipment { _itemId = row._itemId, _level = row.IsCharm() ? 1 : Level, _levelExtend = 3 }),
            _equipmentEquip = [.. Get<DesignEquipment>()._data.DistinctBy(static row => row._slot)
                .Select(static row => new EquipmentEquip { _slot = row._slot, _itemId = row._itemId })],
        });
        // Fame is the sum of both limits of the row: 5 and 3 would give 8. Only the first four
        // passive skills are equipped.
        WWWGetSkill.Ack(new()
        {
            _skillList = Rows(Get<DesignCharacterSkill>(), static row =>
                new Skill { _skillId = row._skillId, level = 30, fame = row._maxFame + row._maxLimitBreak }),
            _skillEquipList = [new() { _slot = 101, _skillIds = [.. Get<DesignCharacterSkill>()
                .GetList(DesignCharacterSkill.Data.Category.Passive)!.Take(4).Select(static row => row._skillId)] }],
        });
        // Fame stops one below what the fame table gives for the legend's type.
        WWWGetLegend.Ack(new()
        {
            _legendList = Rows(Get<DesignLegend>(), static row => new Legend
            {
                _legendId = row._id,
                _level = Level,
                _fame = Get<DesignLegendFameUp>().MaxFameUp(row._fameUpType) - 1,
            }),
        });
        WWWGetCharacteristic.Ack(new()
        {
            _list = Rows(Get<DesignCharacteristic>(), static row =>
                new CharacteristicData { _designId = row.id, _level = 1 }),
        });
        WWWGetMastery.Ack(new()
        {
            _masterys = Rows(Get<DesignMastery>(), static row => new Mastery { _designId = row.id, _level = 5 }),
        });
        WWWGetKeepMark.Ack(new()
        {
            _list = Rows(Get<DesignKeepMark>(), static row => new KeepMark { _designId = row.id, _level = 5 }),
        });
        WWWGetRelic.Ack(new()
        {
            _relicList = Rows(Get<DesignRelic>(), static row => new Relic
            {
                _relicId = row._id,
                _level = Get<DesignRelicLevel>().GetMaxLevel(row._id),
            }),
        });
        WWWGetPowerStone.Ack(new()
        {
            _powerStoneList = Rows(Get<DesignPowerStoneFunction>(), static row =>
                new PowerStone { _powerStoneId = row._id, _level = 1 }),
        });
        WWWGetSoulStone.Ack(new()
        {
            _soulStones = Rows(Get<DesignSoulStone>(), static row => new SoulStone { _designId = row.id }),
        });
        WWWGetTreasure.Ack(new()
        {
            _list = Rows(Get<DesignTreasure>(), static row => new TreasureData { _treasureId = row.id, _level = 1 }),
        });
        WWWGetZodiacSign.Ack(new()
        {
            _zodiacSigns = Rows(Get<DesignZodiacSign>(), static row => new ZodiacSign { _designId = row.id }),
        });
        // Legends and skills get one option for each open condition in their row; a row without
        // conditions adds none.
        WWWGetRandomOption.Ack(new()
        {
            _randomOptions =
            [
                .. Get<DesignLegend>()._data.SelectMany(static row =>
                    Options(RandomOption.eType.Legend, row._id, row._randomOptionOpenCondition.Count)),
                .. Get<DesignCharacterSkill>()._data.SelectMany(static row =>
                    Options(RandomOption.eType.Skill, row._skillId, row._randomOptionOpenCondition.Count)),
            ],
        });
        // The index equals the table id, which lets the equip answer below name patterns by their
        // row ids.
        WWWGetPattern.Ack(new()
        {
            _list = Rows(Get<DesignPattern>(), static row => new Pattern { _idx = row.id, _designId = row.id, _level = 10 }),
        });
        WWWGetEquip.Ack(new()
        {
            _datas =
            [
                new()
                {
                    _type = (int)Equip.eType.Pattern,
                    _slot = 1,
                    _equips = [.. Get<DesignPattern>()._data.TakeLast(3).Select(static row => (long)row.id)],
                },
            ],
        });
        WWWGetTownFacility.Ack(new()
        {
            _facilitys = Rows(Get<DesignFacility>(), static row => new TownFacility { _designId = row.id, _level = 1 }),
        });
        WWWGetPet.Ack(new()
        {
            _datas = Rows(Get<DesignPet>(), static row => new Pet { _designId = row.id, _level = Level }),
        });

        // Not through its answer, which reads the preferences of a running game.
        UpgradeManager.Instance.SetUpgradeList(
            Rows(Get<DesignUpgrade>(), static row => new UpgradeData { _slot = 1, _designId = row._id, _level = 10 }),
            contentsFunctionDataUpdate: false);
        // This index 1 is what the party's list refers to, so the user's slot 1 leads to the party
        // and the party to this character.
        WWWGetCharacters.Ack(new() { _chars = [new() { _idx = 1, _designId = 1, _enchantLevel = 3 }] });
        WWWGetParty.Ack(new() { _partyList = [new() { _slot = 1, _charIdxList = [1] }] });
        // Comes after all answers, so that the calculation takes in everything that the account
        // owns.
        global.GameDataFinishGlobalCalc();
        return PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
    }

    private static T Get<T>() where T : TableBase => TableManager.Get<T>()!;

    private static List<TRecord> Rows<TRow, TRecord>(Table<TRow> table, Func<TRow, TRecord> record) where TRow : class =>
        [.. table._data.Select(record)];

    /// <summary>
    /// Slots count from 1 and take rows from the end of the table: with 10 rows, slots 1, 2 and 3
    /// get indexes 9, 8 and 7. A table with fewer rows than slots would throw.
    /// </summary>
    private static IEnumerable<RandomOption> Options(RandomOption.eType type, int itemId, int slots) =>
        Enumerable.Range(1, slots).Select(slot => new RandomOption
        {
            type = (int)type,
            _itemId = itemId,
            _slot = slot,
            _designId = Get<DesignRandomOptionMagic>()._data[^slot].id,
        });
}
