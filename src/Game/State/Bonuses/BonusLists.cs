/*
 * Turns the records of a player's heroes, gear, skills and collections into stat bonuses, appended
 * to a list that the caller owns. The methods share one path: walk the records, find the design
 * row through TableManager, pick the entries for the present level and hand them to AddIfAny, or
 * to AddOrReport where a missing row should be reported. Nothing here clears the list, so a caller
 * that rebuilds it must empty it first, as BonusSource does. The methods for upgrades and soul
 * stones need more care: the former reads the finished lists of other sources, the latter merges
 * the whole list it is given.
 */
using System.Runtime.InteropServices;
using Category = Brimoth.DesignLegend.Data.Category;
using EquipSlot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth;

/// <summary>
/// The stat bonuses of each thing that a player can own or grow, from the records alone: game and server add up the same.
/// Records whose row is gone add nothing.
/// </summary>
public static class BonusLists
{
    // ---- Heroes and what they wear

    /// <summary>Completed enchant levels count for all heroes.</summary>
    public static void AddEnchants(this List<ContentsFunctionData> list, IEnumerable<Character> heroes)
    {
        foreach (var hero in heroes)
        {
            list.AddRange(hero.GetEnchantContentsFunctionList());
        }
    }

    /// <summary>Of the pieces that the player has, and of the points that those of a slot gather.</summary>
    public static void AddOwnedEquipment(this List<ContentsFunctionData> list, IEquipmentRecords owner)
    {
        // Without the table neither the pieces nor the slots' bonus levels can be found, so the
        // method ends before it reads any record.
        if (TableManager.Get<DesignEquipment>() is not { } table)
        {
            return;
        }

        var altarLevel = owner.GetAltarLevel();
        // One counter for each slot, indexed by the slot's numeric value, so a row's slot must
        // stay below Max.
        Span<SlotPoints> points = stackalloc SlotPoints[(int)EquipSlot.Max];
        // Walks the table rather than the records: a record whose row is gone is never reached,
        // and the bonuses come in table order.
        foreach (var row in table._data)
        {
            if (!owner.IsHeld(row._itemId))
            {
                continue;
            }

            var record = owner.GetEquipment(row._itemId);
            // Must come before the filters below: a held piece gathers points for its slot even
            // when it gives no bonus of its own.
            points[(int)row._slot].Add(record);
            // Pieces for the event altar, and those that need a higher altar level than the player
            // has, stop here. With altar level 3, a row that opens at 4 is skipped and one that
            // opens at 3 goes on.
            if (row._slot == EquipSlot.EventAltar || row._openAltarLevel > altarLevel)
            {
                continue;
            }

            // Ordinary pieces give their bonus at the level that BonusLevel derives from the
            // record. Ego pieces give only their expansions, and only if they are no charm and
            // have been extended at least once; the pattern also turns away a null record.
            if (!row._isEgoGrade)
            {
                list.AddIfAny(row.GetContentsFunction(row.BonusLevel(record)));
            }
            else if (!row.IsCharm() && record is { _levelExtend: >= 1 })
            {
                list.AddExpansions(row, record);
            }
        }

        // Only after the loop, when the points of each slot are complete.
        list.AddSlotBonusLevels(points, owner.Stages);
    }

    /// <summary>
    /// Each slot that the table lists gives the bonus of the level that its points reach. The
    /// points are counted in the way that GetBonusCheckType names for that slot.
    /// </summary>
    private static void AddSlotBonusLevels(this List<ContentsFunctionData> list, ReadOnlySpan<SlotPoints> points, IStageRecords stages)
    {
        if (TableManager.Get<DesignEquipmentBonusLevel>() is not { } levels)
        {
            return;
        }

        foreach (var slot in levels._useSlot)
        {
            // Charms and accessories count only once the stage records say that they are open. For
            // any other slot both halves are true, so it passes without a check.
            if ((slot != EquipSlot.Charm || stages.IsOpenCharm())
                && (slot != EquipSlot.Accessory || stages.IsOpenAccessory()))
            {
                list.AddIfAny(levels.GetLevel(slot, points[(int)slot].Count(levels.GetBonusCheckType(slot)))?._contentsFunctionData);
            }
        }
    }

    /// <summary>
    /// Adds one bonus for each expansion step reached, from 1 up. The step chooses the bonus row,
    /// while the piece's ordinary level chooses the entries within it.
    /// </summary>
    private static void AddExpansions(this List<ContentsFunctionData> list, DesignEquipment.Data row, Equipment record)
    {
        var expansions = TableManager.Get<DesignEquipmentExpandLevel>();
        var bonuses = TableManager.Get<DesignEquipmentExpandBonus>();
        // The record's step is capped by what the table knows: a piece extended 3 times with a
        // maximum of 2 gives steps 1 and 2. Without the table the cap is 0 and the body never
        // runs, which is why it may use expansions without a null check.
        for (var step = 1; step <= Math.Min(record._levelExtend, expansions?.MaxExpandLevel(row._expandLevelType) ?? 0); step++)
        {
            if (expansions!.GetData(row._expandLevelType, step) is { } expansion && bonuses?.GetData(expansion._bonusId) is { } bonus)
            {
                list.AddIfAny(bonus.GetContentsFunction(record._level));
            }
        }
    }

    /// <summary>
    /// Bonuses for wearing a piece come from GetEquipContentsFunction and are separate from those
    /// for having it, so a worn piece can give both. The level is taken from the owner's record,
    /// since the place only says which piece is in it.
    /// </summary>
    public static void AddWornEquipment(this List<ContentsFunctionData> list, IEnumerable<EquipmentEquip> worn,
        IEquipmentRecords owner)
    {
        foreach (var place in worn)
        {
            if (place._slot != EquipSlot.EventAltar && place.GetDesignEquipment() is { } row)
            {
                list.AddIfAny(row.GetEquipContentsFunction(row.BonusLevel(owner.GetEquipment(row._itemId))));
            }
        }
    }

    // ---- Skills

    /// <param name="passive">The skills of the passive preset in use: other passive ones add nothing.</param>
    public static void AddSkills(this List<ContentsFunctionData> list, IEnumerable<Skill> owned, IEnumerable<Skill> passive)
    {
        // The fame of all owned active skills together; it chooses the one bonus level at the end.
        var points = 0;
        foreach (var skill in owned)
        {
            // Only active skills pass here. Passive ones come from the preset in the second loop,
            // so an owned passive skill is not added twice.
            if (skill.GetDesignCharacterSkill() is { _category: DesignCharacterSkill.Data.Category.Active } row)
            {
                points += list.AddSkill(skill, row, hasLimitBreakLevels: true);
            }
        }

        foreach (var skill in passive)
        {
            if (skill.GetDesignCharacterSkill() is { } row)
            {
                // The returned fame is dropped on purpose of the sum: passive skills give bonuses
                // but don't raise the shared bonus level.
                list.AddSkill(skill, row, hasLimitBreakLevels: false);
            }
        }

        list.AddIfAny(TableManager.Get<DesignSkillBonusLevel>()?.GetLevel(points)?._contentsFunctionData);
    }

    /// <summary>Every step of fame and evolution up to the present ones, but only the present levels.</summary>
    /// <returns>The skill's fame.</returns>
    private static int AddSkill(this List<ContentsFunctionData> list, Skill skill, DesignCharacterSkill.Data row,
        bool hasLimitBreakLevels)
    {
        // The raw level and fame of the record are not used directly: SkillProgress splits them
        // into the level, limit break, fame and evolution that the tables below are keyed by.
        var (_, level, limitBreak, fame, evolution) = SkillProgress.Of(row, skill.level, skill.fame);
        list.AddIfAny(TableManager.Get<DesignSkillFameUp>()?.GetCumulativeBonuses(row._fameUpType, fame));
        // The evolution finds the row. Without one, the limit break level is skipped too, whatever
        // its number.
        if (TableManager.Get<DesignSkillLimitBreakUp>()?.GetData(row._limitBreakUpType, evolution) is { } limit)
        {
            list.AddIfAny(limit.CumulativeBonuses);
            if (hasLimitBreakLevels)
            {
                list.AddIfAny(TableManager.Get<DesignSkillLimitBreakLevel>()?
                    .GetData(row._limitBreakLevelType, limitBreak)?._contentsFunctionData);
            }
        }

        list.AddIfAny(TableManager.Get<DesignSkillLevel>()?.GetData(row._levelUpType, level)?._contentsFunctionData);
        return fame;
    }

    /// <param name="passiveIds">The skills of the passive preset in use: of skills only these count.</param>
    public static void AddRandomOptions(this List<ContentsFunctionData> list, IEnumerable<RandomOption> options, List<int> passiveIds)
    {
        // Adds the bonus of each option that counts, and gathers the options of each item on the
        // way, since a full set gives a further bonus.
        var magics = TableManager.Get<DesignRandomOptionMagic>();
        var sets = new Dictionary<(RandomOption.eType Type, int ItemId), (int Count, int LowestGrade)>();
        foreach (var option in options)
        {
            var magic = magics?.GetData(option._designId);
            if (option._type != RandomOption.eType.Skill || passiveIds.Contains(option._itemId))
            {
                list.AddIfAny(magic?._contentsFunctionData);
            }

            // An option without a row counts as grade 0, which pulls the lowest grade of its set
            // down to 0.
            var grade = magic?.magicGrade ?? 0;
            // The reference points into the dictionary, so the set is read and written with one
            // lookup. Nothing may be added to the dictionary while it is in use. Grades 5, 3 and 4
            // on one item lead from (1, 5) through (2, 3) to (3, 3).
            ref var set = ref CollectionsMarshal.GetValueRefOrAddDefault(sets, (option._type, option._itemId), out var exists);
            set = exists ? (set.Count + 1, Math.Min(set.LowestGrade, grade)) : (1, grade);
        }

        foreach (var (item, (count, lowestGrade)) in sets)
        {
            // The rules of the item's type decide whether the count makes a full set. The weakest
            // option sets the grade of the bonus, so one low grade holds back the others.
            list.AddIfAny(RandomOptionRules.Of(item.Type, item.ItemId)?.FindFullSet(count, lowestGrade)?._contentsFunctionData);
        }
    }

    // ---- Growth of the account

    /// <param name="slot">The preset in use.</param>
    /// <param name="others">The lists of all other sources: some may raise upgrades.</param>
    public static void AddUpgrades(
        this List<ContentsFunctionData> list, IReadOnlyCollection<UpgradeData> upgrades, int slot,
        IEnumerable<List<ContentsFunctionData>> others)
    {
        // Stays null when nothing raises upgrades; the entries then go into the list as they are.
        BonusSum? raises = null;
        // The count is tested first, so the other lists are not searched for a player without
        // upgrades. Those lists must be up to date by now, or the raises in them are missed.
        if (upgrades.Count > 0 && FindRaises(others) is { Count: > 0 } found)
        {
            raises = new();
            raises.Calc([found]);
        }

        foreach (var upgrade in upgrades)
        {
            // Skips upgrades that were never bought, that have no row, or that belong to another
            // preset. UpgradeRules decides which slot the type uses for the given preset.
            if (upgrade._level < 1
                || upgrade.GetDesignUpgrade() is not { } row
                || upgrade._slot != UpgradeRules.GetSlot(row._type, slot))
            {
                continue;
            }

            var entry = row.GetContentsFunction(upgrade._level);
            // A raised value goes into a new entry, so the one from the row keeps its own value.
            // The row's id is the value to compare, which lets a raise be limited to one upgrade,
            // to a type or to the stat that it changes.
            list.Add(raises is null ? entry : new()
            {
                _designId = entry._designId,
                _condition = entry._condition,
                _value = ContentsFunction.GetValue(raises, (int)FunctionType.Upgrade_up, entry._value, row._id),
            });
        }
    }

    /// <summary>
    /// Collects the bonuses that raise upgrades. Entries without a design row fail the comparison
    /// and are passed over.
    /// </summary>
    private static List<ContentsFunctionData> FindRaises(IEnumerable<List<ContentsFunctionData>> lists)
    {
        var found = new List<ContentsFunctionData>();
        foreach (var list in lists)
        {
            foreach (var entry in CollectionsMarshal.AsSpan(list))
            {
                if (entry.GetDesign()?._functionType == FunctionType.Upgrade_up)
                {
                    found.Add(entry);
                }
            }
        }

        return found;
    }

    /// <param name="wornCore">Of the weapon cores only this one counts.</param>
    public static void AddLegends(this List<ContentsFunctionData> list, IEnumerable<Legend> legends, int wornCore)
    {
        foreach (var legend in legends)
        {
            if (legend.GetDesignLegend() is not { } row)
            {
                MissingRows.Report("legend", legend._legendId);
                continue;
            }

            // Tested after the row is found, because only the row tells the category. Legends of
            // other categories count whether worn or not.
            if (row._category == Category.WeaponCore && row._id != wornCore)
            {
                continue;
            }

            list.AddIfAny(row.GetContentsFunction(legend._level));
            list.AddIfAny(TableManager.Get<DesignLegendFameUp>()?.GetCumulativeBonuses(row._fameUpType, legend._fame));
        }
    }

    /// <summary>
    /// A missing row makes the whole chain null, which AddOrReport reports before it goes on with
    /// the next mastery.
    /// </summary>
    public static void AddMasteries(this List<ContentsFunctionData> list, IEnumerable<Mastery> masteries)
    {
        foreach (var mastery in masteries)
        {
            list.AddOrReport("mastery", mastery._designId, mastery.GetDesignMastery()?.GetContentsFunction(mastery._level));
        }
    }

    public static void AddKeepMarks(this List<ContentsFunctionData> list, IEnumerable<KeepMark> marks)
    {
        foreach (var mark in marks)
        {
            // Marks below level 1 are left out before the lookup, so they aren't reported either.
            if (mark._level >= 1)
            {
                list.AddOrReport("keep mark", mark._designId, mark.GetDesignKeepMark()?.GetContentsFunction(mark._level));
            }
        }
    }

    public static void AddCharacteristics(this List<ContentsFunctionData> list, IEnumerable<CharacteristicData> characteristics)
    {
        foreach (var characteristic in characteristics)
        {
            list.AddOrReport("characteristic", characteristic._designId,
                characteristic.GetDesignCharacteristicLevel()?._contentsFunctionData);
        }
    }

    /// <summary>
    /// The altar's level follows from its experience. The level's row is given both the experience
    /// and the list, instead of returning entries for AddIfAny.
    /// </summary>
    public static void AddAltar(this List<ContentsFunctionData> list, long exp) =>
        TableManager.Get<DesignAltar>()?.GetLevel(exp)?.GetContentsFunctionData(exp, list);

    /// <summary>A trial world gives the artifacts of its best stage, trial towers and promotions those of all.</summary>
    public static void AddStages(this List<ContentsFunctionData> list, IStageRecords stages)
    {
        if (TableManager.Get<DesignWorld>() is { } worlds)
        {
            worlds._trialWorldIdList.ForEach(world => list.AddArtifacts(stages, world, onlyBest: true));
            worlds._trialTowerWorldIdList.ForEach(world => list.AddArtifacts(stages, world, onlyBest: false));
            worlds._promotionWorldIdList.ForEach(world => list.AddArtifacts(stages, world, onlyBest: false));
        }
    }

    private static void AddArtifacts(this List<ContentsFunctionData> list, IStageRecords stages, int world, bool onlyBest)
    {
        // A world without artifacts or without any clear is dropped before its stages are walked.
        if (TableManager.Get<DesignStage>() is not { } table
            || table.GetArtifactList(world) is null
            || stages.ClearCount(world) == 0
            || table.GetDataFromWorld(world) is not { } rows)
        {
            return;
        }

        var best = 0;
        foreach (var row in rows.Values)
        {
            if (!stages.IsClear(world, row._stage))
            {
                continue;
            }

            // The highest cleared stage, whatever the order of the rows. With stages 1, 2 and 4
            // cleared, onlyBest gives the artifacts of 4 alone; otherwise those of 1, 2 and 4 are
            // all added in this loop.
            best = Math.Max(best, row._stage);
            if (!onlyBest)
            {
                list.AddArtifacts(row);
            }
        }

        // Rows are keyed by stage number, so the best one leads straight to its row.
        if (onlyBest && rows.TryGetValue(best, out var last))
        {
            list.AddArtifacts(last);
        }
    }

    private static void AddArtifacts(this List<ContentsFunctionData> list, DesignStage.Data stage)
    {
        foreach (var id in stage._getArtifact)
        {
            list.AddIfAny(TableManager.Get<DesignArtifact>()?.GetData(id)?._contentsFunctionData);
        }
    }

    // ---- Collections

    /// <summary>A group whose relics are all at the top has a bonus of its own.</summary>
    public static void AddRelics(this List<ContentsFunctionData> list, IEnumerable<Relic> relics)
    {
        var table = TableManager.Get<DesignRelic>();
        // For each group, how many of its relics are at their last level.
        var complete = new Dictionary<int, int>();
        foreach (var relic in relics)
        {
            var row = table?.GetData(relic._relicId);
            list.AddOrReport("relic", relic._relicId, row?.GetContentsFunction(relic._level));
            // A relic whose row has no levels must not count as finished, hence the test for a
            // last level above 0.
            if (row is { LastLevel: > 0 and var last } && relic._level >= last)
            {
                // A group seen for the first time starts at 0 and becomes 1 here.
                CollectionsMarshal.GetValueRefOrAddDefault(complete, row._relicGroup, out _)++;
            }
        }

        if (complete.Count == 0 || TableManager.Get<DesignRelicGroup>() is not { } groups)
        {
            return;
        }

        foreach (var group in groups._data)
        {
            // A group of 3 relics with 2 at the top gives nothing. The table can't be null here: a
            // count exists only if a relic's row was found in it. The comparison relies on each
            // relic being in the records once.
            if (complete.TryGetValue(group._id, out var count) && count == table!.FindGroup(group._id)!.Count)
            {
                list.AddIfAny(group._contentsFunctionData);
            }
        }
    }

    public static void AddPowerStones(this List<ContentsFunctionData> list, IEnumerable<PowerStone> stones)
    {
        foreach (var stone in stones)
        {
            list.AddOrReport("power stone", stone._powerStoneId, stone.GetContentsFunction());
        }
    }

    /// <summary>Equal bonuses become one, as the board shows them.</summary>
    public static void AddSoulStones(this List<ContentsFunctionData> list, IEnumerable<SoulStone> stones)
    {
        foreach (var stone in stones)
        {
            list.AddOrReport("soul stone", stone._designId,
                TableManager.Get<DesignSoulStone>()?.GetData(stone._designId)?._contentsFunctionData);
        }

        // The merge takes in everything in the list, so it should hold only soul stones. Two
        // entries of 5 and 7 with the same kind and condition become one of 12, or of 35 for a
        // kind that multiplies. A single entry has nothing to merge with.
        if (list.Count > 1)
        {
            new CalcContentsFunction().Calc(list);
        }
    }

    public static void AddTreasures(this List<ContentsFunctionData> list, IEnumerable<TreasureData> treasures)
    {
        foreach (var treasure in treasures)
        {
            list.AddOrReport("treasure", treasure._treasureId, treasure.GetDesignTreasureLevel()?._contentsFunctionData);
        }
    }

    public static void AddZodiacSigns(this List<ContentsFunctionData> list, IEnumerable<ZodiacSign> signs)
    {
        foreach (var sign in signs)
        {
            list.AddOrReport("zodiac sign", sign._designId, sign.GetDesignZodiacSign()?._contentsFunctionData);
        }
    }

    /// <param name="worn">The numbers of the patterns in the set in use.</param>
    public static void AddPatterns(this List<ContentsFunctionData> list, IEnumerable<Pattern> patterns, IEnumerable<long> worn)
    {
        foreach (var idx in worn)
        {
            // Numbers of 0 or below are empty places. A number that no owned pattern has is
            // skipped in the same way.
            if (idx > 0 && patterns.FirstOrDefault(owned => owned._idx == idx) is { } pattern && pattern.GetDesignPattern() is { } row)
            {
                list.AddIfAny(row.GetContentsFunction(pattern._level));
                // The bonuses of lower grades are kept: a pattern of grade 3 adds those of its
                // group for 3, 2 and 1.
                for (var grade = row.grade; grade >= 1; grade--)
                {
                    list.AddIfAny(TableManager.Get<DesignPattern>()!
                        .FindPatternGroupGrade(row.patternGroup, grade)?._gradeContentsFunctionData);
                }
            }
        }
    }

    /// <param name="worn">The designs of the pets in the loadout in use.</param>
    public static void AddPets(this List<ContentsFunctionData> list, IReadOnlyCollection<Pet> pets, IEnumerable<long> worn)
    {
        var team = PetRules.GetTeam(pets, worn);
        foreach (var pet in team)
        {
            list.AddIfAny(pet.GetDesignPet()?.GetEquipContentsFunction(pet._level));
        }

        // Every pet gives its own bonuses, in the loadout or not; those of the team above come on
        // top.
        foreach (var pet in pets)
        {
            if (pet.GetDesignPet() is not { } row)
            {
                MissingRows.Report("pet", pet._designId);
                continue;
            }

            var bonuses = row.GetContentsFunction(pet._level);
            for (var i = 0; i < bonuses.Count; i++)
            {
                // The two lists run in parallel: entry i needs the level at index i. With needed
                // levels 1, 10 and 30, a pet of level 12 gives the first two.
                if (pet._level >= row.contentsFunctionNeedLevel[i])
                {
                    list.Add(bonuses[i]);
                }
            }
        }

        PetRules.GetSynergies(team).ForEach(synergy => list.AddIfAny(synergy._contentsFunctionData));
    }

    // ---- Town and advertisements

    /// <param name="count">What the player has of an item: goods of the town give bonuses.</param>
    public static void AddTown(this List<ContentsFunctionData> list, IEnumerable<TownFacility> facilities, Func<int, long> count)
    {
        foreach (var facility in facilities)
        {
            // Facilities of other types, or without a row, match no case and add nothing.
            switch (facility.GetDesignFacility())
            {
                case { type: DesignFacility.Data.Type.Function } row:
                    list.AddIfAny(row.GetFunction(facility._level)?._contentsFunctionData);
                    break;
                case { type: DesignFacility.Data.Type.Production } row:
                    // Here the amount of each product that the player has matters, not the
                    // facility's level.
                    row.GetProduction()?.ForEach(goods => goods.GetContentsFunctionData(count(goods.productItem), list));
                    break;
            }
        }
    }

    public static void AddAdsBuffs(this List<ContentsFunctionData> list, IEnumerable<AdsBuffData> buffs)
    {
        foreach (var buff in buffs)
        {
            // A buff with less than a second left counts as over. The number of views serves as
            // experience, from which the buff's level is found.
            if (buff._buffRemainTimeSeconds >= 1
                && TableManager.Get<DesignAdsBuff>()?.GetData(buff._buffType) is { } row
                && TableManager.Get<DesignAdsBuffLevel>()?.GetDataForExp(row._levelType, buff._viewCount) is { } level)
            {
                // Only the first entry of the level is used.
                list.AddIfAny(row.GetContentsFunction(level._level)?[..1]);
            }
        }
    }

    /// <summary>
    /// Null means nothing to add, so callers can pass the result of a chain of lookups as it is.
    /// </summary>
    private static void AddIfAny(this List<ContentsFunctionData> list, List<ContentsFunctionData>? entries)
    {
        // Most have one or two, which a plain loop adds faster.
        if (entries?.Count > 4)
        {
            list.AddRange(entries);
            return;
        }

        // With a null list the comparison is false, so the loop ends at once.
        for (var i = 0; i < entries?.Count; i++)
        {
            list.Add(entries[i]);
        }
    }

    /// <summary>
    /// Null stands for a missing row and is reported with its kind and id. An empty list is a valid
    /// answer and adds nothing silently.
    /// </summary>
    private static void AddOrReport(this List<ContentsFunctionData> list, string kind, int id, List<ContentsFunctionData>? entries)
    {
        if (entries is null)
        {
            MissingRows.Report(kind, id);
        }

        list.AddIfAny(entries);
    }
}
