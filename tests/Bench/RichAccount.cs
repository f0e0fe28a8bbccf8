/*
 * Builds the account by handing ready-made answers, mostly one record for each row of a design
 * table, to the Ack methods of the WWW classes. The tables must be registered first, since
 * everything else reads them. The user and stages follow, then the belongings, then the character
 * and party, and last the global calculation. The result lives in the game's singletons, so Make
 * changes the state of the whole process and returns only the hero out of it.
 */
namespace Brimoth.Bench;

/// <summary>A player late in the game, on the game's own tables: he has one of everything, and all of it has grown.</summary>
internal static class RichAccount
{
    /// <summary>
    /// Shared by the player, the legends, the pets and all equipment but charms. Other things have
    /// levels of their own below.
    /// </summary>
    private const int Level = 50;

    /// <summary>The battle hero.</summary>
    public static Character Make()
    {
        BuiltContent.RegisterTables();
        // The party slot has to be the one that the party answer in Make fills, also 1.
        Global.Instance._User = new() { _id = 1, _level = Level, _partySlot = 1 };
        StageManager.Instance.SetStageList(
            Rows(Get<DesignStage>(), static row => new Stage { _worldId = row._worldId, _stage = row._stage }),
            withClear: true, contentsFunctionDataUpdate: false);
        GiveGear();
        GiveSkills();
        GiveCollections();
        GiveOptionsAndPatterns();
        GiveTownAndTraining();
        // The party below names this character by its _idx, not by its _designId. Both happen to
        // be 1 here.
        WWWGetCharacters.Ack(new() { _chars = [new() { _idx = 1, _designId = 1, _enchantLevel = 3 }] });
        WWWGetParty.Ack(new() { _partyList = [new() { _slot = 1, _charIdxList = [1] }] });
        // Runs after everything is given, so that the hero fetched next is read from a finished
        // account.
        Global.Instance.GameDataFinishGlobalCalc();
        return PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
    }

    private static void GiveGear()
    {
        WWWGetItems.Ack(new());
        WWWGetItemMoneys.Ack(new()
        {
            _list = Rows(Get<DesignItem>(), static row => new ItemMoney { _designId = row._id, _count = 1 }),
        });
        // Charms stay at level 1, while other pieces get the shared level. For each slot
        // DistinctBy keeps the first row in table order, so one piece is worn there and the rest
        // are only owned.
        WWWGetEquipment.Ack(new()
        {
            _equipment = Rows(Get<DesignEquipment>(), static row =>
                new Equipment { _itemId = row._itemId, _level = row.IsCharm() ? 1 : Level, _levelExtend = 3 }),
            _equipmentEquip = [.. Get<DesignEquipment>()._data.DistinctBy(static row => row._slot)
                .Select(static row => new EquipmentEquip { _slot = row._slot, _itemId = row._itemId })],
        });
    }

    private static void GiveSkills()
    {
        // The fame is the sum of two maxima: a row with 5 for fame and 3 for limit breaks gives 8.
        // All skills are owned, but only the first four passive ones in the table's list are
        // equipped, in slot 101.
        WWWGetSkill.Ack(new()
        {
            _skillList = Rows(Get<DesignCharacterSkill>(), static row =>
                new Skill { _skillId = row._skillId, level = 30, fame = row._maxFame + row._maxLimitBreak }),
            _skillEquipList = [new() { _slot = 101, _skillIds = [.. Get<DesignCharacterSkill>()
                .GetList(DesignCharacterSkill.Data.Category.Passive)!.Take(4).Select(static row => row._skillId)] }],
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
    }

    private static void GiveCollections()
    {
        // The fame is one below the maximum for the row's type, so a maximum of 10 gives 9.
        WWWGetLegend.Ack(new()
        {
            _legendList = Rows(Get<DesignLegend>(), static row => new Legend
            {
                _legendId = row._id,
                _level = Level,
                _fame = Get<DesignLegendFameUp>().MaxFameUp(row._fameUpType) - 1,
            }),
        });
        WWWGetPet.Ack(new()
        {
            _datas = Rows(Get<DesignPet>(), static row => new Pet { _designId = row.id, _level = Level }),
        });
        WWWGetKeepMark.Ack(new()
        {
            _list = Rows(Get<DesignKeepMark>(), static row => new KeepMark { _designId = row.id, _level = 5 }),
        });
        // The highest level is looked up for each relic, as it depends on the id.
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
    }

    private static void GiveOptionsAndPatterns()
    {
        // Each legend and skill gets as many options as it has opening conditions. One without
        // conditions adds none, because the range in Options is then empty.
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
        // The _idx is set to the table id on purpose: the equip answer below refers to patterns by
        // that number.
        WWWGetPattern.Ack(new()
        {
            _list = Rows(Get<DesignPattern>(), static row => new Pattern { _idx = row.id, _designId = row.id, _level = 10 }),
        });
        // Wears the last three patterns of the table in slot 1. Their ids serve as indexes only
        // because the answer above made the two equal.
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
    }

    private static void GiveTownAndTraining()
    {
        WWWGetTownFacility.Ack(new()
        {
            _facilitys = Rows(Get<DesignFacility>(), static row => new TownFacility { _designId = row.id, _level = 1 }),
        });

        // Not through its answer, which reads the preferences of a running game.
        UpgradeManager.Instance.SetUpgradeList(
            Rows(Get<DesignUpgrade>(), static row => new UpgradeData { _slot = 1, _designId = row._id, _level = 10 }),
            contentsFunctionDataUpdate: false);
    }

    /// <summary>
    /// Usable only after Make has registered the tables. The result is taken as not null without a
    /// check.
    /// </summary>
    private static T Get<T>() where T : TableBase => TableManager.Get<T>()!;

    /// <summary>
    /// Makes one record for each row and keeps the table's order. It doesn't look for repeated ids,
    /// so two rows with the same id give two records.
    /// </summary>
    private static List<TRecord> Rows<TRow, TRecord>(Table<TRow> table, Func<TRow, TRecord> record) where TRow : class =>
        [.. table._data.Select(record)];

    /// <summary>
    /// Slots count from 1, and each takes its design from the end of the magic table: slot 1 the
    /// last row, slot 2 the one before it. Three slots thus get three different rows. More slots
    /// than the table has rows would throw.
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
