/*
 * Holds one simulated account: the records as server answers, the goods, the level, and the hero
 * that results from them. Account and Hero are worked out by Refresh, so changed records show in
 * Match only after another one. Gain and Pay move goods, and the Chores improve what is owned for
 * free but leave the refresh to their caller. Try buys something for a while, and disposing of its
 * Trial takes it back. Match rates a fight against the one that MeasureBy took as 1.
 */
using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Pack;

/// <summary>What the monsters of a stage are on average.</summary>
internal readonly record struct Crowd(double Health, double Attack, double Defence);

/// <summary>
/// An account as the server keeps it, played by the pacing run: its records, its goods, and what it makes of them by itself,
/// such as wearing the best. All strength comes from the rules of the game.
/// </summary>
internal sealed class PacedPlayer
{
    private readonly LoadedRecords _records = new();
    private readonly PartyManager _power = new();
    /// <summary>
    /// By the id that Purse gives. An item that is used up stays with 0, so a key means that it was
    /// owned at some time.
    /// </summary>
    private readonly Dictionary<int, long> _goods = [];
    private (double Kills, double Lasts) _newcomer = (1, 1);
    /// <summary>
    /// Last number given to a pattern or a soul stone; both draw from the same row.
    /// </summary>
    private long _lastIdx;
    /// <summary>
    /// The value of _lastIdx when soul stones were last merged, to tell whether anything came in
    /// since.
    /// </summary>
    private long _soulStones;

    public PacedPlayer()
    {
        _power.Init();
        // The first configured character, with number 1, which the party below refers to.
        var hero = Table<DesignCharacter>()!.GetData(Config("default_character")[0])!.GetCharacter();
        (hero._idx, hero._level) = (1, 1);
        Get<GetCharactersAck>()._chars.Add(hero);
        Get<GetPartyAck>()._partyList.Add(new() { _slot = 1, _charIdxList = [1] });
        Get<GetSkillAck>()._skillEquipList.Add(new() { _slot = SkillEquip.PASSIVE_SLOT_INDEX + 1 });
        // The order matters: Wear finds patterns at place 0 and pets at place 1.
        Get<GetEquipAck>()._datas.AddRange(
            [new() { _type = (int)Equip.eType.Pattern, _slot = 1 }, new() { _type = (int)Equip.eType.Pet, _slot = 1 }]);
        Get<GetTreasureAck>()._list = [];
        Get<GetTownFacilityAck>()._facilitys = [];
        // Pairs items with counts up to the end of the shorter list.
        Gain(Config("default_itemType").Zip(Config("default_itemValue"), (item, count) => new ItemReward(item, count)));
        // The first weapon is only put among the goods here. MergeAndWear is what puts it on.
        if (Table<DesignEquipment>()?.FindSlotList(Slot.Weapon) is [var weapon, ..])
        {
            Gain(weapon._itemId, 1);
        }

        if (Table<DesignCharacterSkill>()?.GetList(DesignCharacterSkill.Data.Category.Active) is [var skill, ..])
        {
            Get<GetSkillAck>()._skillList.Add(new() { _skillId = skill._skillId, level = 1 });
        }

        // Comes last, when the records are complete. Account and Hero are null until then, so
        // nothing above may use them.
        Refresh();
    }

    public int Level { get; private set; } = 1;

    public long Exp { get; private set; }

    /// <summary>Bonuses and rules for the records as they were at the last refresh.</summary>
    public AccountBonuses Account { get; private set; } = null!;

    public Character Hero { get; private set; } = null!;

    /// <summary>All that ever came in, by item.</summary>
    public Dictionary<int, long> Earned { get; } = [];

    public static T? Table<T>() where T : TableBase => TableManager.Get<T>();

    public T Get<T>() where T : class, new() => _records.Get<T>();

    public long Count(int item) => _goods.GetValueOrDefault(Purse(item));

    public void Refresh()
    {
        // Before the hero, who is found through the new Account.
        Account = new(_records, Count);
        Hero = Account.FindBattleHero(1)!;
    }

    /// <summary>As if it were bought, until the answer is disposed of.</summary>
    public Trial Try(Purchase purchase)
    {
        // Must be made before the purchase: it remembers Account and Hero as they are now.
        var trial = new Trial(this, purchase);
        purchase.Buy();
        Refresh();
        return trial;
    }

    /// <summary>How fast the hero kills and how long he lasts. The weaker side counts more: a fight is lost by either.</summary>
    /// <returns>1 for a new hero on the first stage.</returns>
    public double Match(Crowd foes)
    {
        var (kills, lasts) = Fight(foes);
        // The harmonic mean of both sides, each relative to the measure. Killing twice as fast but
        // lasting half as long gives 2 / (0.5 + 2) = 0.8, so a strong side doesn't make up for a
        // weak one.
        return 2 / ((_newcomer.Kills / kills) + (_newcomer.Lasts / lasts));
    }

    /// <summary>Takes the hero as he is now as the measure.</summary>
    public void MeasureBy(Crowd foes) => _newcomer = Fight(foes);

    private (double Kills, double Lasts) Fight(Crowd foes)
    {
        // Combat power leaves out what some goods add to every hit.
        var damage = _power.GetBattlePointAttack(Hero) * Hero.GetBeltAttack(null, null) * Hero.GetRingAttack(null, null)
            * Hero.GetSoulStoneAttack(null, null) * Hero.GetPetAttack(null, null)
            * Hero.GetPatternAttack1(null, null) * Hero.GetPatternAttack2(null, null) * Hero.GetPatternAttack3(null, null);
        // Defence takes off at most nine tenths: an attack of 100 against a defence of 95 still
        // does 10 and not 5.
        var taken = Math.Max(foes.Attack - Hero.GetDefence(), foes.Attack / 10);
        // The floor of 0.1 keeps the kills above zero where defence exceeds damage, since Match
        // divides by them.
        return (Math.Max(damage - foes.Defence, 0.1) / foes.Health, Hero.GetHp() / taken);
    }

    // ---- Goods

    public void Gain(IEnumerable<ItemReward> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward._type == (int)ItemReward.eType.DesignPattern)
            {
                // A pattern is a record with a number and level of its own, so it doesn't go among
                // the goods.
                Get<GetPatternAck>()._list.Add(new() { _idx = ++_lastIdx, _designId = reward._itemId });
            }
            else
            {
                Gain(reward._itemId, reward._count);
            }
        }
    }

    public void Gain(int item, long count)
    {
        // First of all, so that the goods and what was earned use the same key.
        item = Purse(item);
        // Pay leaves this alone, so spending doesn't undo the progress of missions that count
        // income.
        Earned[item] = Earned.GetValueOrDefault(item) + count;
        // Soul stones are kept one by one, each with its own number. They return before the goods,
        // so Count gives 0 for them.
        if (Table<DesignItem>()?.GetData(item)?._type == DesignItem.Data.Type.SoulStone)
        {
            Get<GetSoulStoneAck>()._soulStones.AddRange(
                Enumerable.Range(0, (int)count).Select(_ => new SoulStone { _idx = ++_lastIdx, _designId = item }));
            return;
        }

        // An item that is known, even with 0 left, only adds to its count. The first of its kind
        // also gets a record, and a pet if it stands for one, so further copies don't add the pet
        // again.
        if (!_goods.TryAdd(item, count))
        {
            _goods[item] += count;
        }
        else
        {
            Get<GetItemMoneysAck>()._list.Add(new() { _designId = item });
            if (Table<DesignPet>()?._itemIds.GetValueOrDefault(item) is { } pet)
            {
                Get<GetPetAck>()._datas.Add(new() { _designId = pet.id, _level = 1 });
            }
        }
    }

    public bool Pay(int item, long count)
    {
        item = Purse(item);
        // All or nothing: with too little, the goods stay as they are and the caller is told.
        if (Count(item) < count)
        {
            return false;
        }

        _goods[item] = Count(item) - count;
        return true;
    }

    public void GainExp(long exp)
    {
        // Kept because the next line sets the new level. Reach may ask for goods on the way and
        // tells which it used; they are paid below.
        var before = Level;
        (Level, Exp, var used) = TeamExperience.Reach(Level, Exp + exp, Count);
        foreach (var (item, count) in used)
        {
            Pay(item, count);
        }

        // Pays each level passed, without the old one: from 3 to 5 it pays those of 4 and 5.
        for (var level = before + 1; level <= Level; level++)
        {
            Gain(Table<DesignTeamLevel>()!.GetData(level)!.Rewards().Select(line => new ItemReward(line.Item, line.Count)));
        }
    }

    // ---- Stages

    public bool IsCleared(int stageId) => Account.IsClearStage(stageId);

    /// <summary>Counts the clear and takes what the first one pays.</summary>
    public void Clear(DesignStage.Data stage)
    {
        var records = Get<GetStageAck>()._list;
        // A stage that is recorded already changes nothing, so the first reward is paid once.
        if (!records.Exists(record => record._worldId == stage._worldId && record._stage == stage._stage))
        {
            records.Add(new() { _worldId = stage._worldId, _stage = stage._stage, _playCount = 1 });
            Gain(stage._firstRewardItemType.Zip(stage._firstRewardItemValue, (item, count) => new ItemReward(item, count)));
            // IsCleared asks Account, so what the stage opens would stay shut without this.
            Refresh();
        }
    }

    // ---- What costs nothing: merging, wearing, giving away. Each tells whether it changed anything.

    /// <summary>By the kind of growth that it belongs to.</summary>
    public (string Track, Func<bool> Do)[] Chores =>
    [
        ("equipment", MergeAndWear), ("altar", GiveToAltar), ("patterns", TidyPatterns),
        ("pets", TakePets), ("soul stones", MergeSoulStones), ("skills", ChooseHabits),
    ];

    private bool MergeAndWear()
    {
        var worn = Get<GetEquipmentAck>()._equipmentEquip;
        // A copy of the ids, to compare with at the end, as the list itself is changed.
        var before = worn.ConvertAll(piece => piece._itemId);
        foreach (var slot in new[] { Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm, Slot.Artifact })
        {
            if ((slot == Slot.Accessory && !Account.Stages.IsOpenAccessory())
                || (slot == Slot.Charm && !Account.Stages.IsOpenCharm())
                || Table<DesignEquipment>()?.FindSlotList(slot) is not { } rows)
            {
                continue;
            }

            // From the lowest grade up, so that merged pieces can be merged on in the same pass.
            // If each step needs 5, then 27 pieces become 5 of the next grade with 2 left over,
            // and those 5 become one of the grade above.
            foreach (var row in rows.Where(row => row._needUpgradeCount > 0).OrderBy(row => row._slotGrade))
            {
                // Whole division: only full sets are merged, and only where the account may
                // upgrade the row.
                if (Count(row._itemId) / row._needUpgradeCount is > 0 and var made && Account.CanUpgrade(row))
                {
                    Pay(row._itemId, made * row._needUpgradeCount);
                    Gain(row.GetNext(1)!._itemId, made);
                }
            }

            // Asks for the key and not the count, so a piece whose copies were all merged away can
            // still be worn.
            if (rows.Where(row => _goods.ContainsKey(row._itemId)).MaxBy(row => row._slotGrade) is { } best)
            {
                // Keeps one piece for each slot, on which the dictionary in GiveToAltar relies.
                worn.RemoveAll(piece => piece._slot == slot);
                worn.Add(new() { _slot = slot, _itemId = best._itemId });
            }
        }

        // Compares in order. The slots are put back in the same order each pass, so unchanged gear
        // gives false.
        return !worn.ConvertAll(piece => piece._itemId).SequenceEqual(before);
    }

    /// <summary>What is far behind the piece in use.</summary>
    private bool GiveToAltar()
    {
        var altar = Get<GetAltarAck>()._data;
        var before = altar._exp;
        if (Account.Stages.IsOpenAltar())
        {
            var worn = Get<GetEquipmentAck>()._equipmentEquip.ToDictionary(piece => piece._slot, piece => piece.GetDesignEquipment()!);
            foreach (var row in Table<DesignEquipment>()?._data ?? [])
            {
                // With a piece of grade 10 in use, grades 8 and up are kept and 7 and below are
                // given. Artifacts stay, and so does a slot where nothing is worn.
                if (row._slot == Slot.Artifact || !worn.TryGetValue(row._slot, out var best) || row._slotGrade >= best._slotGrade - 2)
                {
                    continue;
                }

                // Before the payment, which brings the count to 0.
                altar._exp += row._altarExp * Count(row._itemId);
                Pay(row._itemId, Count(row._itemId));
            }
        }

        return altar._exp > before;
    }

    private bool TidyPatterns()
    {
        var all = Get<GetPatternAck>()._list;
        var before = all.Count;
        // Merges until no pattern has both a next grade and a full set of spares. The highest
        // level goes first, so the most raised pattern is the one that grows.
        while (all.OrderByDescending(main => main._level).FirstOrDefault(
            main => Row(main).FindGrade(1) is not null && Spare(main).Count == Row(main).combineConditionCount) is { } main)
        {
            // Before the new grade is set, because the spares are matched against the present one.
            // Spare makes a list of its own, so removing from the full one is allowed here.
            Spare(main).ForEach(other => all.Remove(other));
            main._designId = Row(main).FindGrade(1)!.id;
        }

        // Wears the best of each shape, by grade and then level. Wear stands first so that it runs
        // in any case; the count then also tells of merges that left the worn ones alone.
        return Wear(0, all.GroupBy(pattern => Row(pattern).shape)
            .Select(shape => shape.MaxBy(pattern => (Row(pattern).grade, pattern._level))!._idx)) || all.Count < before;

        static DesignPattern.Data Row(Pattern pattern) => pattern.GetDesignPattern()!;

        // Only patterns at level 1 are used up, so raised ones aren't lost. It stops at the number
        // needed, which is why the caller can test for an equal count.
        List<Pattern> Spare(Pattern main) =>
            [.. all.Where(other => other != main && other._level == 1 && Row(main).MergeMaterialCheck(Row(other)))
                .Take(Row(main).combineConditionCount)];
    }

    /// <summary>Those that help to hit and to last, before those that only harden the skin.</summary>
    private bool TakePets() => Wear(1, Get<GetPetAck>()._datas
        .OrderBy(pet => pet.GetDesignPet()!._equipContentsFunctionData
            .Exists(bonus => bonus.GetDesign()?._functionType == FunctionType.character_defence))
        .ThenBy(pet => pet._designId).Take(EquipManager.EQUIP_COUNT_PET).Select(pet => (long)pet._designId));

    private bool Wear(int set, IEnumerable<long> chosen)
    {
        var worn = Get<GetEquipAck>()._datas[set];
        var before = worn._equips;
        worn._equips = [.. chosen];
        // The list was replaced and not changed, so the old one is still there to compare with.
        // Another order counts as a change.
        return !worn._equips.SequenceEqual(before);
    }

    private bool MergeSoulStones()
    {
        var all = Get<GetSoulStoneAck>()._soulStones;
        var before = _soulStones;
        _soulStones = _lastIdx;
        // Two of a kind become one of the next. Groups are made anew after each merge, so four
        // equal stones end as one, two grades up, if there are that many.
        while (all.GroupBy(stone => stone._designId)
            .FirstOrDefault(grade => grade.Count() > 1 && Next(grade.Key) is not null) is { } pair)
        {
            all.Remove(pair.Last());
            // The kept stone changes its kind in place, so merging gives out no new number.
            pair.First()._designId = Next(pair.Key)!.id;
        }

        // True if there are stones and a number was given out since the last call. Patterns draw
        // from the same numbers, so a new pattern counts too.
        return all.Count > 0 && _soulStones != before;

        static DesignSoulStone.Data? Next(int id) => Table<DesignSoulStone>()?.GetData(id)?.Next();
    }

    private bool ChooseHabits()
    {
        var preset = Get<GetSkillAck>()._skillEquipList[0];
        var before = preset._skillIds;
        // One place for each configured stage that is cleared, filled with the passive skills of
        // the highest level: three cleared stages give three skills.
        preset._skillIds =
        [
            .. Get<GetSkillAck>()._skillList
                .Where(skill => skill.GetDesignCharacterSkill()?._category == DesignCharacterSkill.Data.Category.Passive)
                .OrderByDescending(skill => skill.level).Take(Config("passiveSlotOpenStage").Count(IsCleared))
                .Select(skill => skill._skillId),
        ];
        return !preset._skillIds.SequenceEqual(before);
    }

    /// <summary>The numbers of a configured list.</summary>
    public static List<int> Config(string key) => [.. UtilXml.Split(TableManager.GameConfig(key)).Select(int.Parse)];

    /// <summary>Paid and free gems are counted as one, and so are the lanterns.</summary>
    private static int Purse(int item) => item is 12 or 13 ? item - 10 : item;

    public readonly struct Trial(PacedPlayer player, Purchase purchase) : IDisposable
    {
        /// <summary>
        /// Set when the Trial is made, so Try must make it before it buys.
        /// </summary>
        private readonly AccountBonuses _account = player.Account;
        private readonly Character _hero = player.Hero;

        public void Dispose()
        {
            // The purchase takes back its change of the records. The old Account and Hero fit them
            // again, so nothing has to be worked out anew.
            purchase.Undo();
            (player.Account, player.Hero) = (_account, _hero);
        }
    }
}
