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

    /// <summary>Of the pieces that the player has.</summary>
    public static void AddOwnedEquipment(this List<ContentsFunctionData> list, IEquipmentRecords owner)
    {
        var altarLevel = owner.GetAltarLevel();
        foreach (var row in TableManager.Get<DesignEquipment>()?._data ?? [])
        {
            if (row._slot == EquipSlot.EventAltar || row._openAltarLevel > altarLevel || !owner.IsHeld(row._itemId))
            {
                continue;
            }

            var record = owner.GetEquipment(row._itemId);
            if (!row._isEgoGrade)
            {
                list.AddRange(row.GetContentsFunction(row.BonusLevel(record)));
            }
            else if (!row.IsCharm() && record is { _levelExtend: >= 1 })
            {
                list.AddExpansions(row, record);
            }
        }

        if (TableManager.Get<DesignEquipmentBonusLevel>() is not { } levels)
        {
            return;
        }

        foreach (var slot in levels._useSlot)
        {
            if ((slot != EquipSlot.Charm || owner.Stages.IsOpenCharm())
                && (slot != EquipSlot.Accessory || owner.Stages.IsOpenAccessory())
                && levels.GetLevel(slot, owner.GetEquipmentBonusPoint(slot)) is { } reached)
            {
                list.AddRange(reached._contentsFunctionData);
            }
        }
    }

    private static void AddExpansions(this List<ContentsFunctionData> list, DesignEquipment.Data row, Equipment record)
    {
        var expansions = TableManager.Get<DesignEquipmentExpandLevel>();
        var bonuses = TableManager.Get<DesignEquipmentExpandBonus>();
        for (var step = 1; step <= Math.Min(record._levelExtend, expansions?.MaxExpandLevel(row._expandLevelType) ?? 0); step++)
        {
            if (expansions!.GetData(row._expandLevelType, step) is { } expansion && bonuses?.GetData(expansion._bonusId) is { } bonus)
            {
                list.AddRange(bonus.GetContentsFunction(record._level));
            }
        }
    }

    public static void AddWornEquipment(this List<ContentsFunctionData> list, IEnumerable<EquipmentEquip> worn, IEquipmentRecords owner)
    {
        foreach (var place in worn)
        {
            if (place._slot != EquipSlot.EventAltar && place.GetDesignEquipment() is { } row)
            {
                list.AddRange(row.GetEquipContentsFunction(row.BonusLevel(owner.GetEquipment(row._itemId))));
            }
        }
    }

    // ---- Skills

    /// <param name="passive">The skills of the passive preset in use: other passive ones add nothing.</param>
    public static void AddSkills(this List<ContentsFunctionData> list, IEnumerable<Skill> owned, IEnumerable<Skill> passive)
    {
        var points = 0;
        foreach (var skill in owned)
        {
            if (skill.GetDesignCharacterSkill() is { _category: DesignCharacterSkill.Data.Category.Active })
            {
                points += skill._fame;
                list.AddSkill(skill);
                list.AddRange(skill.GetDesignSkillLimitBreakUp() is null
                    ? []
                    : skill.GetDesignSkillLimitBreakLevel()?._contentsFunctionData ?? []);
                list.AddRange(skill.GetDesignSkillLevel()?._contentsFunctionData ?? []);
            }
        }

        foreach (var skill in passive)
        {
            list.AddSkill(skill);
            list.AddRange(skill.GetDesignSkillLevel()?._contentsFunctionData ?? []);
        }

        list.AddRange(TableManager.Get<DesignSkillBonusLevel>()?.GetLevel(points)?._contentsFunctionData ?? []);
    }

    /// <summary>Every step of fame and evolution up to the present ones.</summary>
    private static void AddSkill(this List<ContentsFunctionData> list, Skill skill)
    {
        if (skill.GetDesignCharacterSkill() is not { } row)
        {
            return;
        }

        for (var fame = 0; fame <= skill._fame; fame++)
        {
            list.AddValid(TableManager.Get<DesignSkillFameUp>()?.GetData(row._fameUpType, fame)?._contentsFunctionData);
        }

        for (var evolution = 1; evolution <= skill._evolution && skill.GetDesignSkillLimitBreakUp() is not null; evolution++)
        {
            list.AddValid(TableManager.Get<DesignSkillLimitBreakUp>()?.GetData(row._limitBreakUpType, evolution)?._contentsFunctionData);
        }
    }

    private static void AddValid(this List<ContentsFunctionData> list, List<ContentsFunctionData>? entries)
    {
        foreach (var entry in entries ?? [])
        {
            if (entry._designId > 0)
            {
                list.Add(entry);
            }
        }
    }

    /// <param name="options">In the order of the slots' first roll.</param>
    /// <param name="passiveIds">The skills of the passive preset in use.</param>
    public static void AddRandomOptions(
        this List<ContentsFunctionData> list, IEnumerable<RandomOption> options, IReadOnlyCollection<int> passiveIds)
    {
        foreach (var kind in options.GroupBy(static option => option._type))
        {
            var items = kind.GroupBy(static option => option._itemId).ToDictionary(static item => item.Key, static item => item.ToList());
            var counted = kind.Key == RandomOption.eType.Skill
                ? passiveIds.Where(id => id > 0 && items.ContainsKey(id)).Select(id => items[id])
                : items.Values;
            foreach (var option in counted.SelectMany(static item => item))
            {
                list.AddRange(TableManager.Get<DesignRandomOptionMagic>()?.GetData(option._designId)?._contentsFunctionData ?? []);
            }

            foreach (var (itemId, item) in items)
            {
                list.AddRange(FullSet(kind.Key, itemId, item)?._contentsFunctionData ?? []);
            }
        }
    }

    /// <summary>The bonus for options in all slots, all of a high enough grade; null when it is not reached.</summary>
    public static DesignRandomOptionHaveEffect.Data? FullSet(RandomOption.eType type, int itemId, List<RandomOption> options)
    {
        var (effectType, slots) = type switch
        {
            RandomOption.eType.Legend when TableManager.Get<DesignLegend>()?.GetData(itemId) is { } legend =>
                (legend._randomOptionHaveEffectType, legend._randomOptionOpenCondition.Count),
            RandomOption.eType.Skill when TableManager.Get<DesignCharacterSkill>()?.FindSkillId(itemId) is { } skill =>
                (skill._randomOptionHaveEffectType, skill._randomOptionOpenCondition.Count),
            _ => (0, -1),
        };
        return options.Count == slots
            && TableManager.Get<DesignRandomOptionHaveEffect>()?.GetData(effectType) is { } effect
            && options.TrueForAll(option =>
                TableManager.Get<DesignRandomOptionMagic>()?.GetData(option._designId)?.magicGrade >= effect.openCondition)
            ? effect
            : null;
    }

    // ---- Growth of the account

    /// <summary>Other bonuses may raise upgrades, so it takes the sum as it stands.</summary>
    /// <param name="slot">The preset in use.</param>
    public static void AddUpgrades(this List<ContentsFunctionData> list, IEnumerable<UpgradeData> upgrades, int slot, BonusSum bonuses)
    {
        foreach (var upgrade in upgrades)
        {
            if (upgrade._level >= 1
                && TableManager.Get<DesignUpgrade>()?.GetData(upgrade._designId) is { } row
                && upgrade._slot == (row._type == DesignUpgrade.Data.Type.Upgrade ? slot : 1))
            {
                var entry = row.GetContentsFunction(upgrade._level);
                list.Add(new()
                {
                    _designId = entry._designId,
                    _condition = entry._condition,
                    _value = ContentsFunction.GetValue(bonuses, (int)FunctionType.Upgrade_up, entry._value, row._id),
                });
            }
        }
    }

    /// <param name="wornCore">Of the weapon cores only this one counts.</param>
    public static void AddLegends(this List<ContentsFunctionData> list, IEnumerable<Legend> legends, int wornCore)
    {
        foreach (var legend in legends)
        {
            if (legend.GetDesignLegend() is not { } row)
            {
                Unknown.Report("legend", legend._legendId);
                continue;
            }

            if (row._category == Category.WeaponCore && row._id != wornCore)
            {
                continue;
            }

            list.AddRange(row.GetContentsFunction(legend._level));
            for (var fame = 0; fame <= legend._fame; fame++)
            {
                if (TableManager.Get<DesignLegendFameUp>()?.GetData(row._fameUpType, fame)?._contentsFunctionData is [{ _designId: not 0 }, ..] entries)
                {
                    list.AddRange(entries);
                }
            }
        }
    }

    public static void AddMasteries(this List<ContentsFunctionData> list, IEnumerable<Mastery> masteries)
    {
        foreach (var mastery in masteries)
        {
            list.AddKnown("mastery", mastery._designId, mastery.GetDesignMastery()?.GetContentsFunction(mastery._level));
        }
    }

    public static void AddKeepMarks(this List<ContentsFunctionData> list, IEnumerable<KeepMark> marks)
    {
        foreach (var mark in marks)
        {
            if (mark._level >= 1)
            {
                list.AddKnown("keep mark", mark._designId, mark.GetDesignKeepMark()?.GetContentsFunction(mark._level));
            }
        }
    }

    public static void AddCharacteristics(this List<ContentsFunctionData> list, IEnumerable<CharacteristicData> characteristics)
    {
        foreach (var characteristic in characteristics)
        {
            list.AddKnown("characteristic", characteristic._designId, characteristic.GetDesignCharacteristicLevel()?._contentsFunctionData);
        }
    }

    public static void AddAltar(this List<ContentsFunctionData> list, long exp) =>
        TableManager.Get<DesignAltar>()?.GetLevel(exp)?.GetContentsFunctionData(exp, list);

    /// <summary>A trial world gives the artifacts of its best stage, trial towers and promotions those of all.</summary>
    public static void AddStages(this List<ContentsFunctionData> list, IStageRecords stages)
    {
        if (TableManager.Get<DesignWorld>() is not { } worlds || TableManager.Get<DesignStage>() is not { } table)
        {
            return;
        }

        foreach (var world in worlds._trialWorldIdList)
        {
            list.AddArtifacts(Cleared(world).MaxBy(static stage => stage._stage));
        }

        foreach (var stage in worlds._trialTowerWorldIdList.Concat(worlds._promotionWorldIdList).SelectMany(Cleared))
        {
            list.AddArtifacts(stage);
        }

        IEnumerable<DesignStage.Data> Cleared(int world) =>
            table.GetDataFromWorld(world)?.Values.Where(stage => stages.IsClear(world, stage._stage)) ?? [];
    }

    internal static void AddArtifacts(this List<ContentsFunctionData> list, DesignStage.Data? stage)
    {
        foreach (var id in stage?._getArtifact ?? [])
        {
            list.AddRange(TableManager.Get<DesignArtifact>()?.GetData(id)?._contentsFunctionData ?? []);
        }
    }

    // ---- Collections

    public static void AddRelics(this List<ContentsFunctionData> list, IReadOnlyCollection<Relic> relics)
    {
        foreach (var relic in relics)
        {
            list.AddKnown("relic", relic._relicId, TableManager.Get<DesignRelic>()?.GetData(relic._relicId)?.GetContentsFunction(relic._level));
        }

        var levels = TableManager.Get<DesignRelicLevel>();
        foreach (var group in TableManager.Get<DesignRelicGroup>()?._data ?? [])
        {
            if (TableManager.Get<DesignRelic>()?.FindGroup(group._id) is { } members
                && members.TrueForAll(row => relics.Any(relic => relic._relicId == row._id && relic._level >= levels?.GetMaxLevel(row._id))))
            {
                list.AddRange(group._contentsFunctionData);
            }
        }
    }

    public static void AddPowerStones(this List<ContentsFunctionData> list, IEnumerable<PowerStone> stones)
    {
        foreach (var stone in stones)
        {
            list.AddKnown("power stone", stone._powerStoneId,
                TableManager.Get<DesignPowerStoneFunction>()?.GetData(stone._powerStoneId)?.GetContentsFunction(stone._level));
        }
    }

    public static void AddSoulStones(this List<ContentsFunctionData> list, IEnumerable<SoulStone> stones)
    {
        foreach (var stone in stones)
        {
            list.AddKnown("soul stone", stone._designId, TableManager.Get<DesignSoulStone>()?.GetData(stone._designId)?._contentsFunctionData);
        }
    }

    public static void AddTreasures(this List<ContentsFunctionData> list, IEnumerable<TreasureData> treasures)
    {
        foreach (var treasure in treasures)
        {
            list.AddKnown("treasure", treasure._treasureId, treasure.GetDesignTreasureLevel()?._contentsFunctionData);
        }
    }

    public static void AddZodiacSigns(this List<ContentsFunctionData> list, IEnumerable<ZodiacSign> signs)
    {
        foreach (var sign in signs)
        {
            list.AddKnown("zodiac sign", sign._designId, sign.GetDesignZodiacSign()?._contentsFunctionData);
        }
    }

    /// <param name="worn">The numbers of the patterns in the set in use.</param>
    public static void AddPatterns(this List<ContentsFunctionData> list, List<Pattern> patterns, IEnumerable<long> worn)
    {
        foreach (var idx in worn)
        {
            if (idx > 0 && patterns.Find(owned => owned._idx == idx) is { } pattern && pattern.GetDesignPattern() is { } row)
            {
                list.AddRange(row.GetContentsFunction(pattern._level));
                for (var grade = row.grade; grade >= 1; grade--)
                {
                    list.AddRange(TableManager.Get<DesignPattern>()!.FindPatternGroupGrade(row.patternGroup, grade)?._gradeContentsFunctionData ?? []);
                }
            }
        }
    }

    /// <param name="worn">The designs of the pets in the loadout in use.</param>
    public static void AddPets(this List<ContentsFunctionData> list, IReadOnlyCollection<Pet> pets, IEnumerable<long> worn)
    {
        var team = worn.Take(EquipManager.EQUIP_COUNT_PET)
            .Select(id => pets.FirstOrDefault(pet => pet._designId == id))
            .Where(static pet => pet?.GetDesignPet() is not null)
            .ToList();
        foreach (var pet in team)
        {
            list.AddRange(pet!.GetDesignPet()!.GetEquipContentsFunction(pet._level));
        }

        foreach (var pet in pets)
        {
            if (pet.GetDesignPet() is not { } row)
            {
                Unknown.Report("pet", pet._designId);
                continue;
            }

            list.AddRange(row.GetContentsFunction(pet._level).Where((_, i) => pet._level >= row.contentsFunctionNeedLevel[i]));
        }

        foreach (var synergy in TableManager.Get<DesignPetSynergy>()?._data ?? [])
        {
            if (synergy.needCharacteristic.All(need =>
                team.Sum(pet => pet!.GetDesignPet()!.petCharacteristic.Count(id => id == need.Key)) >= need.Value))
            {
                list.AddRange(synergy._contentsFunctionData);
            }
        }
    }

    // ---- Town and advertisements

    /// <param name="count">What the player has of an item: goods of the town give bonuses.</param>
    public static void AddTown(this List<ContentsFunctionData> list, IEnumerable<TownFacility> facilities, Func<int, long> count)
    {
        foreach (var facility in facilities)
        {
            switch (facility.GetDesignFacility())
            {
                case { type: DesignFacility.Data.Type.Function } row:
                    list.AddRange(row.GetFunction(facility._level)?._contentsFunctionData ?? []);
                    break;
                case { type: DesignFacility.Data.Type.Production } row:
                    row.GetProduction()?.ForEach(goods => goods.GetContentsFunctionData(count(goods.productItem), list));
                    break;
            }
        }
    }

    public static void AddAdsBuffs(this List<ContentsFunctionData> list, IEnumerable<AdsBuffData> buffs)
    {
        foreach (var buff in buffs)
        {
            if (buff._buffRemainTimeSeconds >= 1
                && TableManager.Get<DesignAdsBuff>()?.GetData(buff._buffType) is { } row
                && TableManager.Get<DesignAdsBuffLevel>()?.GetDataForExp(row._levelType, buff._viewCount) is { } level)
            {
                list.AddRange(row.GetContentsFunction(level._level)?.Take(1) ?? []);
            }
        }
    }

    private static void AddKnown(this List<ContentsFunctionData> list, string kind, int id, List<ContentsFunctionData>? entries)
    {
        if (entries is null)
        {
            Unknown.Report(kind, id);
            return;
        }

        list.AddRange(entries);
    }
}
