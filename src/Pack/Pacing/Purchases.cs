/*
 * Lists what the hero could buy next, worked out from the design tables and the player's own
 * records. Find asks one method per kind of growth; each walks its tables or records, checks the
 * conditions and adds a Purchase with a price and a pair of actions. Buy and Undo change the
 * player's records in place and must mirror each other, because a purchase is tried out to measure
 * its gain before anything is paid. Most kinds go through a Ledger, which gives records of
 * different types the same lookup, raise and lower by id. Whether the player can afford an offer
 * is not checked here.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Pack;

/// <summary>The next level of a thing that the player can pay to grow, or the thing itself.</summary>
internal sealed record Purchase(string Track, int Id, int Level, IReadOnlyDictionary<int, long> Price, Action Buy, Action Undo)
{
    /// <summary>How often it has to be paid until it succeeds, on average.</summary>
    public double Tries { get; init; } = 1;

    /// <summary>What it is worth at least, whatever it does in a fight today.</summary>
    public double Promise { get; init; } = 1e-4;

    /// <summary>What else happens when it is really bought.</summary>
    public Action? Done { get; init; }
}

/// <summary>All that a player may buy next, with the prices and conditions of the game.</summary>
internal sealed class Purchases(PacedPlayer player)
{
    /// <summary>
    /// One list serves all calls: the next Find empties the list that the last one returned, so a
    /// caller must be done with it or have copied it by then.
    /// </summary>
    private readonly List<Purchase> _list = [];

    /// <summary>A number of a record: its id or its level.</summary>
    private delegate ref int Number<T>(T record);

    /// <summary>
    /// Prices and levels are those of the moment of the call, so after buying, a fresh call is
    /// needed to see the next levels. The order matters little: Pacing sorts by gain per cost, and
    /// only equal offers keep the order they have here.
    /// </summary>
    public List<Purchase> Find()
    {
        _list.Clear();
        AddTraining();
        AddEquipment();
        AddSkills();
        AddLegends();
        AddRelics();
        AddCompanions();
        AddMarksAndStones();
        AddHabits();
        AddTreasures();
        AddTown();
        return _list;
    }

    /// <summary>
    /// A table that isn't loaded is replaced by a newly made one, which spares the callers a null
    /// check.
    /// </summary>
    private static T Table<T>() where T : TableBase, new() => TableManager.Get<T>() ?? new();

    // ---- The hero and what he wears

    private void AddTraining()
    {
        // The two lambdas return references to fields, so the ledger can write id and level as
        // well as read them. An upgrade bought for the first time also gets slot 1.
        var all = new Ledger<UpgradeData>(
            player.Get<GetUpgradeAck>()._data, static data => ref data._designId, static data => ref data._level)
        {
            Made = static data => data._slot = 1,
        };
        foreach (var row in Table<DesignUpgrade>()._data)
        {
            // A need of fewer than two numbers counts as none. With [7, 20], upgrade 7 must have
            // reached level 20; an upgrade without a record has level 0 and fails that.
            if (player.Level >= row._needCharacterLevel
                && (row._needUpgrade is not [var needed, var least, ..] || all.Level(needed) >= least)
                && Table<DesignUpgradeLevel>().GetData(row._levelupType, all.Level(row._id) + 1) is { } next)
            {
                Raise(row._type == DesignUpgrade.Data.Type.Stat ? "training" : "power-ups", all, row._id,
                    One(next._needItemType, next._needItemValue * row._priceMultiplyValue));
            }
        }
    }

    private void AddEquipment()
    {
        var all = new Ledger<Equipment>(
            player.Get<GetEquipmentAck>()._equipment, static piece => ref piece._itemId, static piece => ref piece._level);
        // Offers are made for worn pieces only; what lies in the bag is passed over.
        foreach (var row in player.Get<GetEquipmentAck>()._equipmentEquip.Select(worn => worn.GetDesignEquipment()!))
        {
            var record = all.Find(row._itemId);
            if (record is null)
            {
                // This adds to the player's real list even if nothing is bought, so that the code
                // below has a level to read. A charm starts at 0, since its first enchant is still
                // to be bought, other pieces at 1.
                all.Records.Add(record = new() { _itemId = row._itemId, _level = row.IsCharm() ? 0 : 1 });
            }

            if (row.IsCharm() && player.Account.GetNextDesignEnchant(row._itemId) is { } next)
            {
                // The success rate counts in ten-thousandths: a rate of 2500 gives 4 tries, and a
                // price of 30 is then paid as 120.
                Raise("rings", all, row._itemId, next._needItem, 10000.0 / next._successRate);
            }
            else if (!row.IsCharm() && record._level < player.Account.GetMaxLevel(row._itemId))
            {
                Raise(row._slot == Slot.Artifact ? "artifacts" : "equipment", all, row._itemId,
                    One(row._needItemType, row.GetLevelUpCost(record, record._level)));
            }
        }
    }

    private void AddSkills()
    {
        var all = new Ledger<Skill>(
            player.Get<GetSkillAck>()._skillList, static skill => ref skill._skillId, static skill => ref skill.level);
        foreach (var row in Table<DesignCharacterSkill>()._data)
        {
            if (all.Find(row._skillId) is not { } skill)
            {
                // A skill without a record is offered at the price of getting it, and buying makes
                // the record with level 1.
                Raise("skills", all, row._skillId, row._needItem);
                continue;
            }

            var progress = SkillProgress.Of(row, skill.level, skill.fame);
            Raise("skills", all, row._skillId, progress.NextLevelPrice);
            if (progress.NextLevelPrice is null)
            {
                // Fame is offered once no further level has a price. The ledger knows only levels,
                // so the actions change the fame of the record directly. Without a next fame the
                // price is empty and Add drops the offer.
                Add(new("skill fame", row._skillId, skill.fame + 1, progress.NextFamePrice ?? [],
                    () => skill.fame++, () => skill.fame--));
            }
        }
    }

    private void AddLegends()
    {
        if (player.Level < TableManager.GameConfig("openMenu_Legend", 0))
        {
            return;
        }

        var all = new Ledger<Legend>(
            player.Get<GetLegendAck>()._legendList, static legend => ref legend._legendId, static legend => ref legend._level);
        foreach (var row in Table<DesignLegend>()._data)
        {
            // Level 0 means not owned yet, so the price is that of the legend itself. At level 3
            // it is the price of level 4.
            Raise("legends", all, row._id,
                all.Level(row._id) is > 0 and var level ? row.GetLevelUpNeedItem(level + 1) : row._needItem);
            // Unlike the fame of skills, this doesn't wait for the last level: an owned legend can
            // have both offers in one list.
            if (all.Find(row._id) is { } legend
                && Table<DesignLegendFameUp>().GetData(row._fameUpType, legend._fame + 1) is { } next)
            {
                // The number below 0 tells it from the level.
                Add(new("legends", -row._id, legend._fame + 1, next._needItem, () => legend._fame++, () => legend._fame--));
            }
        }
    }

    private void AddHabits()
    {
        if (player.Account.Stages.IsOpenCharacteristic())
        {
            var all = new Ledger<CharacteristicData>(
                player.Get<GetCharacteristicAck>()._list, static data => ref data._designId, static data => ref data._level);
            foreach (var row in Table<DesignCharacteristic>()._data)
            {
                // The rules get the ledger's lookup to ask for current levels. When they find no
                // open level the price is null, and Raise makes no offer.
                Raise("characteristics", all, row.id,
                    CharacteristicRules.FindOpenLevel(row.id, all.Level(row.id) + 1, all.Level)?._needItem);
            }
        }

        if (player.Account.Stages.IsOpenMastery())
        {
            var all = new Ledger<Mastery>(
                player.Get<GetMasteryAck>()._masterys, static mastery => ref mastery._designId, static mastery => ref mastery._level);
            foreach (var row in Table<DesignMastery>()._data.Where(row => MasteryRules.IsActive(row.id, id => all.Level(id) > 0)))
            {
                Raise("mastery", all, row.id,
                    Table<DesignMasteryLevel>().GetLevelData(row.levelupType, all.Level(row.id) + 1)?._needItem);
            }
        }

        var hero = player.Get<GetCharactersAck>()._chars[0];
        if (hero.GetDesignCharacterEnchantNext() is { } enchant)
        {
            // The price is one of each listed item. An item listed twice would make ToDictionary
            // throw.
            Add(new("enchants", hero._designId, hero._enchantLevel + 1, enchant._needItemType.ToDictionary(item => item, _ => 1L),
                () => hero._enchantLevel++, () => hero._enchantLevel--));
        }
    }

    // ---- Collections

    private void AddRelics()
    {
        var all = new Ledger<Relic>(
            player.Get<GetRelicAck>()._relicList, static relic => ref relic._relicId, static relic => ref relic._level);
        // A relic group counts as open as soon as the first stage of its world is open to the
        // player.
        var open = Table<DesignRelicGroup>()._data
            .Where(group => Table<DesignStage>().GetStage(group._world, 1) is { } first && player.Account.IsOpen(first))
            .Select(group => group._id).ToHashSet();
        foreach (var row in Table<DesignRelic>()._data.Where(row => open.Contains(row._relicGroup)))
        {
            Raise("relics", all, row._id,
                all.Level(row._id) is > 0 and var level ? Table<DesignRelicLevel>().GetData(row._id, level + 1)?._needItem : row._needItem);
        }
    }

    private void AddCompanions()
    {
        var pets = new Ledger<Pet>(player.Get<GetPetAck>()._datas, static pet => ref pet._designId, static pet => ref pet._level);
        // The loop runs over owned pets, not over the table, so a new pet is never offered here.
        foreach (var pet in pets.Records)
        {
            Raise("pets", pets, pet._designId,
                Table<DesignPetLevel>().GetData(pet.GetDesignPet()!.levelUpType, pet._level + 1)?._needItem);
        }

        // Patterns are matched by their own index, not by their design. The actions hold the
        // pattern itself, so that the right one grows even if another has the same design.
        var worn = player.Get<GetEquipAck>()._datas[0]._equips;
        foreach (var pattern in player.Get<GetPatternAck>()._list.Where(pattern => worn.Contains(pattern._idx)))
        {
            var row = pattern.GetDesignPattern()!;
            if (pattern._level < row.maxLevel
                && Table<DesignPatternLevel>().GetData(row.levelUpType, pattern._level + 1) is { } next)
            {
                Add(new("patterns", row.id, next.level, next._needItem, () => pattern._level++, () => pattern._level--));
            }
        }
    }

    private void AddMarksAndStones()
    {
        var marks = new Ledger<KeepMark>(
            player.Get<GetKeepMarkAck>()._list, static mark => ref mark._designId, static mark => ref mark._level);
        foreach (var row in Table<DesignKeepMark>()._data.Where(row => KeepMarkRules.IsOpen(row, player.Level, marks.Find)))
        {
            if (Table<DesignKeepMarkEnchant>().GetData(row.keepMarktype, marks.Level(row.id) + 1) is { } next)
            {
                // Tries follow from the rate as for rings: a success rate of 5000 doubles the
                // expected price.
                Raise("keep marks", marks, row.id, next._needItem, 10000.0 / next.successRate);
            }
        }

        // A slot goes a step up, and with it the lowest stone.
        var slots = player.Get<GetPowerStoneAck>()._powerStoneMaterialList;
        var stones = new Ledger<PowerStone>(
            player.Get<GetPowerStoneAck>()._powerStoneList, static stone => ref stone._powerStoneId, static stone => ref stone._level);
        // Stones that have no further level are left out first. Of the rest the lowest level wins,
        // then the lowest id: with stones 1, 2 and 3 at levels 2, 1 and 1 it is stone 2. If all
        // are at their end this is null and no slot makes an offer.
        var lowest = Table<DesignPowerStoneFunction>()._data
            .Where(row => row.GetPowerStoneFunctionLevel(stones.Level(row._id) + 1) is not null)
            .MinBy(row => (stones.Level(row._id), row._id));
        foreach (var slot in Table<DesignPowerStoneMaterial>()._levelData.Keys)
        {
            var record = slots.Find(other => other._slot == slot);
            // A slot without a record stands at step 0. At the last step there is nothing to go on
            // to, so the slot is skipped.
            if (lowest is not null
                && Table<DesignPowerStoneMaterial>().GetData(slot, record?._step ?? 0) is { } step && step.GetNext() is not null)
            {
                // All slots offer the same stone at the same level, so they differ in price but
                // not in gain. The step of the slot belongs in Done, because Undo takes back only
                // the stone: a mere trial must leave the slots as they are.
                Raise("power stones", stones, lowest._id, step._needItem, done: () =>
                {
                    if (record is null)
                    {
                        slots.Add(record = new() { _slot = slot });
                    }

                    record._step++;
                });
            }
        }
    }

    // ---- Town

    private void AddTreasures()
    {
        // The last part of the setting is the id of the stage that must be cleared. It has to be a
        // number, or int.Parse throws.
        if (UtilXml.Split(TableManager.GameConfig("openMenu_Treasure")) is not [.., var opens] || !player.IsCleared(int.Parse(opens)))
        {
            return;
        }

        var all = new Ledger<TreasureData>(
            player.Get<GetTreasureAck>()._list!, static treasure => ref treasure._treasureId, static treasure => ref treasure._level);
        var room = TreasureRules.GetMaxCount(Table<DesignStage>()._data
            .Where(stage => stage.plusTreasureCount > 0 && player.IsCleared(stage._id)).Select(stage => stage._id));
        // One new treasure at a time, the first in the table that isn't owned. Its price depends
        // on how many are owned, not on which one it is: with 4 owned, row 4 of the price table
        // applies.
        if (all.Records.Count < room && Table<DesignTreasure>()._data.Find(row => all.Find(row.id) is null) is { } found)
        {
            Raise("treasures", all, found.id, Table<DesignTreasurePrice>().GetData(all.Records.Count)?._needItem);
        }

        foreach (var treasure in all.Records)
        {
            var track = Table<DesignTreasure>().GetData(treasure._treasureId)!.levelUpType;
            if (Table<DesignTreasureLevel>().GetData(track, treasure._level + 1) is { } next && player.Level >= next.needUserLevel)
            {
                Raise("treasures", all, treasure._treasureId, next._needItem);
            }
        }
    }

    private void AddTown()
    {
        if (!player.Account.Stages.IsOpenTown())
        {
            return;
        }

        var town = player.Get<GetTownFacilityAck>();
        if (town._townInfo is null)
        {
            // The first look after the town opens founds it at level 1 without a price. Its
            // buildings are added at once, so the loop below can already offer their next levels.
            town._townInfo = new() { _level = 1 };
            Open(1);
        }

        // Buying raises the level first and then opens the buildings of the new level. Undo closes
        // them while the level still stands, then lowers it: from 2 to 3 opens those of 3, and
        // back removes those whose opening level is 3. The promise of 0.02 ranks the town as if it
        // made the hero about 2% stronger, even when a fight shows nothing.
        if (Table<DesignTown>().GetLevelData(town._townInfo._level + 1) is { } grown)
        {
            // It brings new buildings.
            Add(new("town", 0, grown.level, grown._needItem,
                () => Open(++town._townInfo._level), () => Close(town._townInfo._level--))
            { Promise = 0.02 });
        }

        foreach (var facility in town._facilitys!)
        {
            var row = Table<DesignFacility>().GetData(facility._designId)!;
            var next = row.GetProfit(facility._level + 1);
            // A building without a next profit takes its price from its function; with neither,
            // the price is empty and there is no offer. Profit doesn't show in a fight, hence the
            // higher promise.
            Add(new("town", row.id, facility._level + 1, next?._needItem ?? row.GetFunction(facility._level + 1)?._needItem ?? [],
                () => facility._level++, () => facility._level--)
            { Promise = next is null ? 1e-4 : 0.01 });
        }

        void Open(int level) => town._facilitys!.AddRange((Table<DesignFacility>().GetOpenFacility(level) ?? [])
            .Select(row => new TownFacility { _designId = row.id, _type = (int)row.type, _level = 1 }));

        void Close(int level) => town._facilitys!.RemoveAll(
            facility => Table<DesignFacility>().GetData(facility._designId)!.openTownLevel == level);
    }

    private static Dictionary<int, long> One(int item, long count) => new() { [item] = count };

    /// <summary>The next level of a record, or the record itself when there is none yet.</summary>
    private void Raise<T>(
        string track, Ledger<T> all, int id, IReadOnlyDictionary<int, long>? price, double tries = 1, Action? done = null)
        where T : class, new()
    {
        if (price is not null)
        {
            // The actions look the record up by id when they run, so they also work for a thing
            // that has no record yet.
            Add(new(track, id, all.Level(id) + 1, price, () => all.Raise(id), () => all.Lower(id)) { Tries = tries, Done = done });
        }
    }

    /// <summary>A price of nothing is no offer: what can't be bought has none.</summary>
    private void Add(Purchase purchase)
    {
        // An empty price would cost 0 and always count as affordable, so it would be ranked first
        // and bought in each pass for as long as it was offered.
        if (purchase.Price.Count > 0)
        {
            _list.Add(purchase);
        }
    }

    /// <summary>Records of a kind that have a level; one without a record has level 0.</summary>
    private sealed class Ledger<T>(List<T> records, Number<T> idOf, Number<T> levelOf) where T : class, new()
    {
        public List<T> Records => records;

        /// <summary>Fills in a new record.</summary>
        public Action<T>? Made { get; init; }

        public T? Find(int id)
        {
            foreach (var record in records)
            {
                if (idOf(record) == id)
                {
                    return record;
                }
            }

            return null;
        }

        /// <summary>
        /// A missing record and one at level 0 look the same here; use Find to tell them apart.
        /// </summary>
        public int Level(int id) => Find(id) is { } record ? levelOf(record) : 0;

        public void Raise(int id)
        {
            if (Find(id) is not { } record)
            {
                records.Add(record = new());
                (idOf(record), levelOf(record)) = (id, 0);
                /// <summary>
                /// Runs after id and level are set but before the raise, so a new record ends at
                /// level 1 unless this changes its level.
                /// </summary>
                Made?.Invoke(record);
            }

            levelOf(record)++;
        }

        public void Lower(int id)
        {
            // Reverses Raise: from 3 to 2 the record stays, from 1 to 0 it goes, so trying out
            // something new leaves no record behind. A charm that was at 0 before the trial loses
            // its record too, and the next AddEquipment makes it again. An unknown id does
            // nothing.
            if (Find(id) is { } record && --levelOf(record) == 0)
            {
                records.Remove(record);
            }
        }
    }
}
