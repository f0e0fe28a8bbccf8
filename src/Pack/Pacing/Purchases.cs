using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Pack;

/// <summary>The next level of a thing that the player can pay to grow, or the thing itself.</summary>
/// <param name="Tries">How often it has to be paid until it succeeds, on average.</param>
/// <param name="Done">What else happens when it is really bought.</param>
/// <param name="Promise">What it is worth at least, whatever it does in a fight today.</param>
internal sealed record Purchase(
    string Track, int Id, int Level, IReadOnlyDictionary<int, long> Price, Action Buy, Action Undo, double Tries = 1, Action? Done = null,
    double Promise = 1e-4);

/// <summary>All that a player may buy next, with the prices and conditions of the game.</summary>
internal sealed class Purchases(PacedPlayer player)
{
    private readonly List<Purchase> _list = [];

    /// <summary>A number of a record: its id or its level.</summary>
    private delegate ref int Number<T>(T record);

    public List<Purchase> Find()
    {
        _list.Clear();
        AddTraining();
        AddEquipment();
        AddSkills();
        AddLegends();
        AddCollections();
        AddHabits();
        AddTown();
        return _list;
    }

    private static T Table<T>() where T : TableBase, new() => TableManager.Get<T>() ?? new();

    private void AddTraining()
    {
        var records = player.Get<GetUpgradeAck>()._data;
        foreach (var row in Table<DesignUpgrade>()._data)
        {
            if (player.Level < row._needCharacterLevel || (row._needUpgrade is [var needed, var least, ..]
                && !records.Exists(other => other._designId == needed && other._level >= least)))
            {
                continue;
            }

            Raise(row._type == DesignUpgrade.Data.Type.Stat ? "training" : "power-ups", row._id, records, static data => ref data._designId, static data => ref data._level,
                level => Table<DesignUpgradeLevel>().GetData(row._levelupType, level) is { } next
                    ? new Dictionary<int, long> { [next._needItemType] = next._needItemValue * row._priceMultiplyValue } : null,
                static data => data._slot = 1);
        }
    }

    private void AddEquipment()
    {
        var records = player.Get<GetEquipmentAck>()._equipment;
        foreach (var worn in player.Get<GetEquipmentAck>()._equipmentEquip)
        {
            var row = worn.GetDesignEquipment()!;
            if (records.Find(other => other._itemId == row._itemId) is not { } record)
            {
                records.Add(record = new() { _itemId = row._itemId, _level = row.IsCharm() ? 0 : 1 });
            }

            var track = worn._slot switch { Slot.Charm => "rings", Slot.Artifact => "artifacts", _ => "equipment" };
            if (row.IsCharm())
            {
                if (player.Account.GetNextDesignEnchant(row._itemId) is { } next)
                {
                    Add(track, row._itemId, record._level + 1, next._needItem, () => record._level++, () => record._level--, 10000.0 / next._successRate);
                }
            }
            else if (record._level < player.Account.GetMaxLevel(row._itemId))
            {
                Add(track, row._itemId, record._level + 1, new Dictionary<int, long> { [row._needItemType] = row.GetLevelUpCost(record, record._level) },
                    () => record._level++, () => record._level--);
            }
        }
    }

    private void AddSkills()
    {
        var records = player.Get<GetSkillAck>()._skillList;
        foreach (var row in Table<DesignCharacterSkill>()._data)
        {
            var skill = records.Find(other => other._skillId == row._skillId);
            var progress = skill is null ? default : SkillProgress.Of(row, skill.level, skill.fame);
            Raise("skills", row._skillId, records, static record => ref record._skillId, static record => ref record.level,
                _ => skill is null ? row._needItem : progress.NextLevelPrice);
            if (skill is not null && progress.NextLevelPrice is null && progress.NextFamePrice is { } price)
            {
                Add("skill fame", row._skillId, skill.fame + 1, price, () => skill.fame++, () => skill.fame--);
            }
        }
    }

    private void AddLegends()
    {
        if (player.Level < TableManager.GameConfig("openMenu_Legend", 0))
        {
            return;
        }

        var records = player.Get<GetLegendAck>()._legendList;
        foreach (var row in Table<DesignLegend>()._data)
        {
            Raise("legends", row._id, records, static record => ref record._legendId, static record => ref record._level,
                level => level == 1 ? row._needItem : row.GetLevelUpNeedItem(level));
            if (records.Find(other => other._legendId == row._id) is { } legend && Table<DesignLegendFameUp>().GetData(row._fameUpType, legend._fame + 1) is { } next)
            {
                Add("legends", -row._id, legend._fame + 1, next._needItem, () => legend._fame++, () => legend._fame--);
            }
        }
    }

    private void AddCollections()
    {
        foreach (var row in Table<DesignRelic>()._data)
        {
            if (Table<DesignStage>().GetStage(Table<DesignRelicGroup>().GetData(row._relicGroup)?._world ?? 0, 1) is { } first && player.Account.IsOpen(first))
            {
                Raise("relics", row._id, player.Get<GetRelicAck>()._relicList, static record => ref record._relicId, static record => ref record._level,
                    level => level == 1 ? row._needItem : Table<DesignRelicLevel>().GetData(row._id, level)?._needItem);
            }
        }

        foreach (var pet in player.Get<GetPetAck>()._datas)
        {
            Raise("pets", pet._designId, player.Get<GetPetAck>()._datas, static record => ref record._designId, static record => ref record._level,
                level => Table<DesignPetLevel>().GetData(Table<DesignPet>().GetData(pet._designId)!.levelUpType, level)?._needItem);
        }

        var worn = player.Get<GetEquipAck>()._datas[0]._equips;
        foreach (var pattern in player.Get<GetPatternAck>()._list.Where(pattern => worn.Contains(pattern._idx)))
        {
            var row = pattern.GetDesignPattern()!;
            if (pattern._level < row.maxLevel && Table<DesignPatternLevel>().GetData(row.levelUpType, pattern._level + 1) is { } next)
            {
                Add("patterns", row.id, next.level, next._needItem, () => pattern._level++, () => pattern._level--);
            }
        }

        var marks = player.Get<GetKeepMarkAck>()._list;
        foreach (var row in Table<DesignKeepMark>()._data.Where(row => KeepMarkRules.IsOpen(row, player.Level, id => marks.Find(mark => mark._designId == id))))
        {
            var next = Table<DesignKeepMarkEnchant>().GetData(row.keepMarktype, (marks.Find(mark => mark._designId == row.id)?._level ?? 0) + 1);
            Raise("keep marks", row.id, marks, static record => ref record._designId, static record => ref record._level, _ => next?._needItem,
                tries: 10000.0 / (next?.successRate ?? 10000));
        }

        var stones = player.Get<GetPowerStoneAck>();
        foreach (var slot in Table<DesignPowerStoneMaterial>()._data.Select(row => row._slot).Distinct())
        {
            var record = stones._powerStoneMaterialList.Find(other => other._slot == slot);
            var step = Table<DesignPowerStoneMaterial>().GetData(slot, record?._step ?? 0);
            var lowest = Table<DesignPowerStoneFunction>()._data
                .Where(row => row.GetPowerStoneFunctionLevel(LevelOf(row._id) + 1) is not null).MinBy(row => (LevelOf(row._id), row._id));
            if (step?.GetNext() is not null && lowest is not null)
            {
                Raise("power stones", lowest._id, stones._powerStoneList, static stone => ref stone._powerStoneId, static stone => ref stone._level,
                    _ => step._needItem, done: () => Step(slot));
            }
        }

        int LevelOf(int id) => stones._powerStoneList.Find(stone => stone._powerStoneId == id)?._level ?? 0;

        void Step(int slot)
        {
            if (stones._powerStoneMaterialList.Find(other => other._slot == slot) is not { } record)
            {
                stones._powerStoneMaterialList.Add(record = new() { _slot = slot });
            }

            record._step++;
        }
    }

    private void AddHabits()
    {
        if (player.Account.Stages.IsOpenCharacteristic())
        {
            var records = player.Get<GetCharacteristicAck>()._list;
            foreach (var row in Table<DesignCharacteristic>()._data)
            {
                Raise("characteristics", row.id, records, static record => ref record._designId, static record => ref record._level,
                    level => CharacteristicRules.FindOpenLevel(row.id, level, id => records.Find(other => other._designId == id)?._level ?? 0)?._needItem);
            }
        }

        if (player.Account.Stages.IsOpenMastery())
        {
            var records = player.Get<GetMasteryAck>()._masterys;
            foreach (var row in Table<DesignMastery>()._data.Where(row => MasteryRules.IsActive(row.id, id => records.Exists(other => other._designId == id))))
            {
                Raise("mastery", row.id, records, static record => ref record._designId, static record => ref record._level,
                    level => Table<DesignMasteryLevel>().GetLevelData(row.levelupType, level)?._needItem);
            }
        }

        var hero = player.Get<GetCharactersAck>()._chars[0];
        if (hero.GetDesignCharacterEnchantNext() is { } enchant)
        {
            Add("enchants", hero._designId, hero._enchantLevel + 1, enchant._needItemType.ToDictionary(item => item, _ => 1L),
                () => hero._enchantLevel++, () => hero._enchantLevel--);
        }
    }

    private void AddTown()
    {
        var treasures = player.Get<GetTreasureAck>()._list!;
        if (UtilXml.Split(TableManager.GameConfig("openMenu_Treasure")) is [.., var stageId] && player.IsCleared(int.Parse(stageId)))
        {
            var room = TableManager.GameConfig("default_treasureCount", 0)
                + Table<DesignStage>()._data.Where(stage => stage.plusTreasureCount > 0 && player.IsCleared(stage._id)).Sum(stage => stage.plusTreasureCount);
            if (treasures.Count < room && Table<DesignTreasurePrice>().GetData(treasures.Count) is { } price
                && Table<DesignTreasure>()._data.Find(row => !treasures.Exists(other => other._treasureId == row.id)) is { } chosen)
            {
                Raise("treasures", chosen.id, treasures, static record => ref record._treasureId, static record => ref record._level, _ => price._needItem);
            }

            foreach (var treasure in treasures)
            {
                if (Table<DesignTreasureLevel>().GetData(Table<DesignTreasure>().GetData(treasure._treasureId)!.levelUpType, treasure._level + 1) is { } next
                    && player.Level >= next.needUserLevel)
                {
                    Add("treasures", treasure._treasureId, next.level, next._needItem, () => treasure._level++, () => treasure._level--);
                }
            }
        }

        if (!player.Account.Stages.IsOpenTown())
        {
            return;
        }

        var town = player.Get<GetTownFacilityAck>();
        if (town._townInfo is null)
        {
            town._townInfo = new() { _level = 1 };
            Open(1);
        }

        if (Table<DesignTown>().GetLevelData(town._townInfo._level + 1) is { } grown)
        {
            Add("town", 0, grown.level, grown._needItem, () => Open(++town._townInfo._level), () => Close(town._townInfo._level--), promise: 0.02);
        }

        foreach (var facility in town._facilitys!)
        {
            var row = Table<DesignFacility>().GetData(facility._designId)!;
            if ((row.GetProfit(facility._level + 1)?._needItem ?? row.GetFunction(facility._level + 1)?._needItem) is { } price)
            {
                Add("town", row.id, facility._level + 1, price, () => facility._level++, () => facility._level--,
                    promise: row.type == DesignFacility.Data.Type.Profit ? 0.01 : 1e-4);
            }
        }

        void Open(int level) => town._facilitys!.AddRange((Table<DesignFacility>().GetOpenFacility(level) ?? [])
            .Select(row => new TownFacility { _designId = row.id, _type = (int)row.type, _level = 1 }));

        void Close(int level) => town._facilitys!.RemoveAll(facility => Table<DesignFacility>().GetData(facility._designId)!.openTownLevel == level);
    }

    /// <summary>The next level of a record, or the record itself when there is none yet.</summary>
    private void Raise<T>(string track, int id, List<T> all, Number<T> idOf, Number<T> levelOf, Func<int, IReadOnlyDictionary<int, long>?> priceOf,
        Action<T>? made = null, double tries = 1, Action? done = null) where T : class, new()
    {
        var record = all.Find(other => idOf(other) == id);
        var level = record is null ? 1 : levelOf(record) + 1;
        if (priceOf(level) is not { } price)
        {
            return;
        }

        Add(track, id, level, price, () =>
        {
            if (record is null)
            {
                all.Add(record = new());
                idOf(record) = id;
                made?.Invoke(record);
            }

            levelOf(record)++;
        }, () =>
        {
            if (--levelOf(record!) == 0)
            {
                all.Remove(record!);
                record = null;
            }
        }, tries, done);
    }

    private void Add(string track, int id, int level, IReadOnlyDictionary<int, long> price, Action buy, Action undo, double tries = 1, Action? done = null,
        double promise = 1e-4)
    {
        // A price of nothing is no offer: what can't be had otherwise has none.
        if (price.Count > 0)
        {
            _list.Add(new(track, id, level, price, buy, undo, tries, done, promise));
        }
    }
}
