/*
 * Recounts goals that describe a state by reading it from the managers that own it, instead of
 * waiting for something to happen. A caller names criteria types; UpdateMissionFixProgressList
 * looks up their scans, runs them, and then credits goals that GoalLimits calls exhausted. The
 * scans hand their findings to AddFixMissionProgress, which drops values below 1, so an empty
 * result reports nothing. The public scans can also be called directly, which skips the exhausted
 * goals and the request to send. Nothing is counted until the mission records are loaded.
 */
using SkillCategory = Brimoth.DesignCharacterSkill.Data.Category;
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Goals that describe a state are read from the manager that owns it. Reporting a state twice changes nothing.</summary>
public sealed partial class MissionProgressManager
{
    /// <summary>The scan of each type that has one. Some scans report several types.</summary>
    private Dictionary<TYPE, Action> Scans => field ??= new()
    {
        [TYPE.Lv] = () => AddFixMissionProgress(TYPE.Lv, CUser.GetTeamLevel()?._teamLevel ?? 0),
        [TYPE.StageIn_Target] = UpdateCheckNormalStage,
        [TYPE.WorldIn_Target] = UpdateCheckWorld,
        [TYPE.StageClear_Target] = UpdateCheckClears,
        [TYPE.StageClear_Target2] = UpdateCheckClears,
        [TYPE.WorldClear_Target] = UpdateCheckClears,
        [TYPE.StageClear_Target3] = UpdateCheckNormalStageClearSpecial,
        [TYPE.Promotion_Try] = () => ReportFlag(TYPE.Promotion_Try, StageManager.Instance.GetClearList(WorldMapType.Promotion) is not null),
        [TYPE.Guild_Join] = () => ReportFlag(TYPE.Guild_Join, Global.Instance._isJoinedGuild),
        [TYPE.Stat_LevelUp_Target] = UpdateUpgradeMission,
        [TYPE.Stat_Level_Target] = UpdateUpgradeMission,
        [TYPE.Weapon_Grade_Count_Target] = () => UpdateEquipCountMission(TYPE.Weapon_Grade_Count_Target, Slot.Weapon),
        [TYPE.Armor_Grade_Count_Target] = () => UpdateEquipCountMission(TYPE.Armor_Grade_Count_Target, Slot.Armor),
        [TYPE.Accessory_Grade_Count_Target] = () => UpdateEquipCountMission(TYPE.Accessory_Grade_Count_Target, Slot.Accessory),
        [TYPE.Weapon_Grade_Level_Target] = () => UpdateEquipLevelMission(TYPE.Weapon_Grade_Level_Target, Slot.Weapon),
        [TYPE.Armor_Grade_Level_Target] = () => UpdateEquipLevelMission(TYPE.Armor_Grade_Level_Target, Slot.Armor),
        [TYPE.Accessory_Grade_Level_Target] = () => UpdateEquipLevelMission(TYPE.Accessory_Grade_Level_Target, Slot.Accessory),
        [TYPE.Equip_Mount_Target] = UpdateWornMission,
        [TYPE.Equip_Mount_Type_Target] = UpdateWornMission,
        [TYPE.TownLevelUp] = () => AddFixMissionProgress(TYPE.TownLevelUp, TownManager.Instance.GetTown()?._level ?? 0),
        [TYPE.TownFacilityLevelUp_Target] = UpdateFacilityMission,
        [TYPE.Skill_Count] = UpdateSkillMission,
        [TYPE.Skill_Grade_Count_Target] = UpdateSkillMission,
        [TYPE.Skill_LevelUp_Count_Target] = UpdateSkillMission,
        [TYPE.Skill_FameUp_Count_Target] = UpdateSkillMission,
        [TYPE.Skill_LevelUp_Target] = UpdateSkillMission,
        [TYPE.Skill_Amount] = UpdateSkillAmountMission,
        [TYPE.Relic_Get] = UpdateRelicMission,
        [TYPE.Relic_LevelUp] = UpdateRelicMission,
        [TYPE.Relic_LevelUp_Target] = UpdateRelicMission,
        [TYPE.Relic_LevelUp_Count] = UpdateRelicMission,
        [TYPE.PowerStone_LevelUp_Count] = UpdatePowerStoneMission,
        [TYPE.Skin_Count] = UpdateLegendMission,
        [TYPE.Skin_LevelUp_Count] = UpdateLegendMission,
        [TYPE.Skin_LevelUp_Count_Target] = UpdateLegendMission,
        [TYPE.Skin_FameUp_Count] = UpdateLegendMission,
        [TYPE.Skin_FameUp_Target] = UpdateLegendMission,
        [TYPE.Pattern_Equip] = UpdatePatternMission,
        [TYPE.AdsBuff] = () => ReportFlag(TYPE.AdsBuff, IsNoAds || Global.Instance._adsBuffManager.GetActiveCount() > 0),
        [TYPE.AdsShow] = () => ReportFlag(TYPE.AdsShow, IsNoAds),
    };

    private static bool IsNoAds => Global.Instance._gameData.IsNoAds;

    /// <summary>
    /// Null when the stage in play has no design row; ReachedWorlds then yields nothing, so neither
    /// stage nor world goals are reported.
    /// </summary>
    private static DesignStage.Data? PlayStage => TableManager.Require<DesignStage>().GetData(StageManager.Instance._playStageId);

    /// <param name="isForce">Sends the result with the next frame.</param>
    public void UpdateMissionFixProgress(TYPE criteriaType, bool isForce = false) => UpdateMissionFixProgressList([criteriaType], isForce);

    /// <param name="isQuickUpdate">Sends the result with the next frame.</param>
    public void UpdateMissionFixProgressList(IEnumerable<TYPE> criteriaTypes, bool isQuickUpdate)
    {
        // Reports are dropped and thresholds are empty before the records are loaded, so a scan
        // would only waste its work.
        if (!Store.IsLoaded)
        {
            return;
        }

        // Held as a list because it is walked twice, by the scans and by CompleteExhausted, while
        // callers may pass a lazy query.
        var types = criteriaTypes.ToList();
        // Delegates to the same method on the same object are equal, so Distinct runs a shared
        // scan once: asking for Skill_Count and Skill_Amount runs two scans, asking for
        // Skill_Count and Skill_Grade_Count_Target only one. A type without a scan yields null,
        // which the loop passes over.
        foreach (var scan in types.Select(Scans.GetValueOrDefault).Distinct())
        {
            scan?.Invoke();
        }

        // Comes after the scans, so that the state really reached is reported first. It covers the
        // types without a scan too.
        types.ForEach(CompleteExhausted);
        // Only ever raises the flag: a scan may already have asked for sending by reaching a goal,
        // and a false here must not cancel that.
        _isForce |= isQuickUpdate;
    }

    /// <summary>Goals that nothing is left to do for. Not those that repeat: they would pay for ever.</summary>
    private void CompleteExhausted(TYPE type)
    {
        foreach (var row in Store.GetAchievementFromCriteria(type).Where(static row => row._repetition == 0 && GoalLimits.IsExhausted(row._criteriaData)))
        {
            AddAchievementProgressSingle(row, Reached(row._criteriaData));
        }

        // Repetition needs no check here: AddMissionProgressSingle caps the value at the goal and
        // leaves rows alone that are rewarded or already there.
        foreach (var row in Store.GetMissionListFromCriteria(type).Where(static row => GoalLimits.IsExhausted(row._criteriaData)))
        {
            AddMissionProgressSingle(row, Reached(row._criteriaData));
        }

        // Built from the row's own value and first condition, so a goal of 50 under condition 7
        // gets a report of 50 for 7. It goes to that row alone rather than through Report, since
        // other rows of the type may still be open.
        ProgressReport Reached(CriteriaData goal) => new(type, goal._value, goal._conditionList.FirstOrDefault(), 0, IsFix: true);
    }

    /// <summary>
    /// A flag that is not set becomes 0, which AddFixMissionProgress ignores, so progress made
    /// earlier stays.
    /// </summary>
    private void ReportFlag(TYPE type, bool isSet) => AddFixMissionProgress(type, isSet ? 1 : 0);

    /// <summary>
    /// The cast to long selects the overload that takes a collection and counts against each
    /// threshold. Levels 3, 5 and 9 with goals for level 5 and level 9 report 2 under condition 5
    /// and 1 under condition 9.
    /// </summary>
    private void ReportLevels(TYPE type, IEnumerable<int> levels) =>
        AddFixMissionProgress(type, [.. levels.Select(static level => (long)level)]);

    // ---- Stages

    /// <summary>The normal worlds up to the one in play; none while another kind is played.</summary>
    private static IEnumerable<DesignWorld.Data> ReachedWorlds() =>
        PlayStage?.GetDesignWorld() is { _worldMapType: WorldMapType.Normal } current
            ? TableManager.Require<DesignWorld>().GetWorldMapTypeList(WorldMapType.Normal)!.TakeWhile(world => world._id <= current._id)
            : [];

    /// <summary>
    /// Flattens the records, which are kept by world and then by stage. A kind of world without a
    /// clear list gives an empty sequence.
    /// </summary>
    private static IEnumerable<Stage> Clears(WorldMapType type) =>
        StageManager.Instance.GetClearList(type)?.Values.SelectMany(static world => world.Values) ?? [];

    private void UpdateCheckWorld()
    {
        // ReachedWorlds stops at the first world with a higher id than the current one, so it
        // relies on the table listing worlds by ascending id.
        foreach (var world in ReachedWorlds())
        {
            AddFixMissionProgress(TYPE.WorldIn_Target, 1, world._id);
        }
    }

    private void UpdateCheckNormalStage()
    {
        var stages = ReachedWorlds().SelectMany(static world => TableManager.Require<DesignStage>().GetDataFromWorld(world._id) ?? []);
        // The last of these worlds may be only partly played, so its stages beyond the one in play
        // are cut off by id. This needs stage ids to rise in the order of play.
        foreach (var (_, stage) in stages.Where(static entry => entry.Value._id <= StageManager.Instance._playStageId))
        {
            AddFixMissionProgress(TYPE.StageIn_Target, 1, stage._id);
        }
    }

    /// <summary>In every kind of world: most stages can be won only once, and a goal that came after the win would never be reached.</summary>
    private void UpdateCheckClears()
    {
        foreach (var record in Enum.GetValues<WorldMapType>().SelectMany(Clears))
        {
            // A record whose stage has no design row is skipped, as there is no id to report it
            // under.
            if (record.GetDesignStage() is { } stage)
            {
                AddFixMissionProgress(TYPE.StageClear_Target, record._playCount, stage._id);
                AddFixMissionProgress(TYPE.StageClear_Target2, record._playCount, stage._id);
            }
        }

        WorldMapType[] withTickets = [WorldMapType.Tower, WorldMapType.Boss];
        // Several cleared stages can belong to one world; Distinct keeps it to one report for each
        // world.
        foreach (var world in withTickets.SelectMany(Clears).Select(static record => record.GetDesignWorld()!).Distinct())
        {
            // Such a world counts as cleared once it has a clear record and the player holds none
            // of the item it needs. With one ticket left, nothing is reported yet.
            if (Global.Instance._inventory.GetCount(world._needItemType) < 1)
            {
                AddFixMissionProgress(TYPE.WorldClear_Target, 1, world._id);
            }
        }
    }

    /// <summary>
    /// Reports the furthest place among the clears of the three normal kinds. Without any clears
    /// the maximum is 0 and is dropped.
    /// </summary>
    private void UpdateCheckNormalStageClearSpecial() =>
        AddFixMissionProgress(TYPE.StageClear_Target3, new[] { WorldMapType.Normal, WorldMapType.Normal2, WorldMapType.Normal3 }.SelectMany(Clears)
            .Select(static record => record.GetDesignStage()).OfType<DesignStage.Data>().Select(StageNames.Place).DefaultIfEmpty().Max());

    // ---- Equipment

    /// <summary>An answer has changed what the player owns of an item, which may be equipment.</summary>
    public void UpdateEquipItemMission(int itemId, long diffCount)
    {
        // Only a gain can raise these counts, so using items up needs no recount.
        if (diffCount > 0)
        {
            // An item that is not equipment, or sits in another slot, maps to None, which has no
            // scan.
            UpdateMissionFixProgress(TableManager.Get<DesignEquipment>()?.FindDataFromItemId(itemId)?._slot switch
            {
                Slot.Weapon => TYPE.Weapon_Grade_Count_Target,
                Slot.Armor => TYPE.Armor_Grade_Count_Target,
                Slot.Accessory => TYPE.Accessory_Grade_Count_Target,
                _ => TYPE.None,
            });
        }
    }

    /// <summary>
    /// Adds up copies, not kinds: three of one weapon and two of another count as 5.
    /// </summary>
    private void UpdateEquipCountMission(TYPE type, Slot slot) =>
        ReportByGrade(type, slot, static items => items.Aggregate(0L, static (sum, item) => Num.Add(sum, item._count)));

    /// <summary>
    /// The highest level among the items. An owned item without an equipment record counts as level
    /// 1, while no items at all give 0, which is not reported.
    /// </summary>
    private void UpdateEquipLevelMission(TYPE type, Slot slot) => ReportByGrade(type, slot, static items =>
        items.Select(static item => EquipmentManager.Instance.GetEquipment(item._designId)?._level ?? 1).DefaultIfEmpty().Max());

    /// <param name="measure">Gets the owned items of a grade or a higher one.</param>
    private void ReportByGrade(TYPE type, Slot slot, Func<IEnumerable<Item>, long> measure)
    {
        var items = TableManager.Require<DesignItem>();
        // Items the inventory has no entry for come back as null and are removed by OfType. The
        // list is built once because every grade below filters it again.
        var owned = (TableManager.Require<DesignEquipment>().FindSlotList(slot) ?? [])
            .Select(static row => Global.Instance._inventory._itemMoney.Find(row._itemId)).OfType<Item>().ToList();
        // The grades are the conditions of the goals themselves. Items of grade 2, 4 and 4, one
        // copy each, give a count of 2 for a goal of grade 3, since higher grades count too.
        foreach (var grade in GetThresholds(type))
        {
            AddFixMissionProgress(type, measure(owned.Where(item => items.Require(item._designId)._grade >= grade)), grade);
        }
    }

    /// <summary>These are added at each scan, so such goals ask for 1.</summary>
    private void UpdateWornMission()
    {
        foreach (var slot in (Slot[])[Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm, Slot.Artifact])
        {
            if (EquipmentManager.Instance.GetEquipmentEquipItemId(slot) is > 0 and var itemId)
            {
                // One worn item serves two kinds of goal: the first names the item, the second
                // only the slot.
                AddMissionProgress(TYPE.Equip_Mount_Target, 1, itemId);
                AddMissionProgress(TYPE.Equip_Mount_Type_Target, 1, (int)slot);
            }
        }
    }

    // ---- Growth

    public void UpdateSkillMission()
    {
        var skills = SkillManager.Instance.GetSkillList().Values;
        foreach (var skill in skills)
        {
            AddFixMissionProgress(TYPE.Skill_LevelUp_Target, skill._level, skill.GetDesignCharacterSkill()?._skillId ?? 0);
        }

        // Grouped by exact grade, unlike equipment: skills of grade 3, 3 and 4 report 2 for grade
        // 3 and 1 for grade 4. A skill without a grade row falls under 0.
        foreach (var (grade, count) in skills.CountBy(static skill => skill.GetDesignSkillGrade()?._skillGrade ?? 0))
        {
            AddFixMissionProgress(TYPE.Skill_Grade_Count_Target, count, grade);
        }

        AddFixMissionProgress(TYPE.Skill_Count, skills.Count);
        ReportLevels(TYPE.Skill_FameUp_Count_Target, skills.Select(static skill => skill._fame));

        // Evolving starts the levels anew; the goals keep what was reached before.
        ReportLevels(TYPE.Skill_LevelUp_Count_Target,
            skills.Select(static skill => skill._evolution > 0 ? skill.GetDesignSkillFameUp()?._maxLevel ?? 0 : skill._level));
    }

    public void UpdateRelicMission()
    {
        var relics = RelicManager.Instance._list.Values;
        foreach (var relic in relics)
        {
            AddFixMissionProgress(TYPE.Relic_Get, 1, relic._relicId);
            AddFixMissionProgress(TYPE.Relic_LevelUp_Target, relic._level, relic._relicId);
        }

        // Counts level-ups rather than levels, taking level 1 as the start: relics at 1, 4 and 6
        // give 0 + 3 + 5 = 8.
        AddFixMissionProgress(TYPE.Relic_LevelUp, relics.Sum(static relic => relic._level - 1));
        ReportLevels(TYPE.Relic_LevelUp_Count, relics.Select(static relic => relic._level));
    }

    public void UpdatePowerStoneMission() =>
        ReportLevels(TYPE.PowerStone_LevelUp_Count, PowerStoneManager.Instance._list.Values.Select(static stone => stone._level));

    public void UpdateLegendMission()
    {
        var legends = LegendManager.Instance.GetLegend();
        foreach (var legend in legends)
        {
            // These two goals name one legend, so its id is the condition; the counts below take
            // all legends together.
            AddFixMissionProgress(TYPE.Skin_LevelUp_Count_Target, legend._level, legend._legendId);
            AddFixMissionProgress(TYPE.Skin_FameUp_Target, legend._fame, legend._legendId);
        }

        AddFixMissionProgress(TYPE.Skin_Count, legends.Count);
        ReportLevels(TYPE.Skin_LevelUp_Count, legends.Select(static legend => legend._level));
        ReportLevels(TYPE.Skin_FameUp_Count, legends.Select(static legend => legend._fame));
    }

    /// <summary>The skills in the fullest active preset, so that those equipped before the goal began count too.</summary>
    private void UpdateSkillAmountMission() => AddFixMissionProgress(TYPE.Skill_Amount, Enumerable.Range(1, SkillEquip.PASSIVE_SLOT_INDEX)
        .Max(static slot => SkillManager.Instance.GetSkillEquip(SkillCategory.Active, slot)?._skillIds.Count(static id => id > 0) ?? 0));

    /// <summary>The patterns in the fullest set, for the same reason.</summary>
    private void UpdatePatternMission() => AddFixMissionProgress(TYPE.Pattern_Equip, EquipManager.Instance.GetEquip(Equip.eType.Pattern).Values
        .Select(static set => set._equips.Count(static idx => idx > 0)).DefaultIfEmpty().Max());

    private void UpdateUpgradeMission()
    {
        // Both types get the same level under the same upgrade id, so one pass serves them.
        foreach (var upgrade in UpgradeManager.Instance.GetUpgradeList())
        {
            AddFixMissionProgress(TYPE.Stat_LevelUp_Target, upgrade._level, upgrade._designId);
            AddFixMissionProgress(TYPE.Stat_Level_Target, upgrade._level, upgrade._designId);
        }
    }

    private void UpdateFacilityMission()
    {
        foreach (var facility in TownManager.Instance._list.Values)
        {
            // The condition is the facility's design id, so each goal follows one facility, apart
            // from the level of the town itself.
            AddFixMissionProgress(TYPE.TownFacilityLevelUp_Target, facility._level, facility._designId);
        }
    }
}
