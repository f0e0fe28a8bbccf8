/*
 * Works out the one item, or the team experience, that the player still lacks for a guide goal or
 * for a type of content. Either is first turned into a price, a sequence of item ids and amounts,
 * where null means that nothing is to be paid or no price applies. The private FindMissing then
 * holds that price against the inventory and returns the first shortfall. Nothing is kept between
 * calls: each one reads the managers, the tables and the inventory as they stand, so the answer
 * changes as the player earns and spends.
 */
using ContentType = Brimoth.DesignGuideContents.Data.Type;
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>What the next step towards a goal of the guide takes.</summary>
internal static class GuidePrices
{
    /// <summary>Stands for the experience of the team, which is no item.</summary>
    public const int Experience = 0;

    private static SkillManager Skills => SkillManager.Instance;

    /// <summary>What the player has too little of, and how much more he needs; null when he can pay, or when it takes nothing.</summary>
    public static ItemReward? FindMissing(CriteriaData goal) => FindMissing(Find(goal));

    /// <inheritdoc cref="FindMissing(CriteriaData)"/>
    public static ItemReward? FindMissing(ContentType content) => FindMissing(content switch
    {
        ContentType.In_World_Passive => One(ItemIds.TrainingTicket),
        ContentType.Reward_PatternDungeon => One(ItemIds.PatternTicket),
        ContentType.Gatcha_pet => One(ItemIds.PetTicket),
        ContentType.Play_GuildBattle => One(ItemIds.LeagueTicket),
        _ => null,
    });

    /// <summary>
    /// Entries are checked in the order of the price, and only the first shortage is reported, even
    /// if several items run short. Needing 10 and holding 4 gives 6; holding 10 gives 0, which is
    /// passed over. Experience goes through the same subtraction under id 0, so its amount, already
    /// a remainder, holds only while the inventory counts nothing under that id.
    /// </summary>
    private static ItemReward? FindMissing(IEnumerable<KeyValuePair<int, long>>? price) => (price ?? [])
        .Select(static need => new ItemReward(need.Key, need.Value - Global.Instance._inventory.GetCount(need.Key)))
        .FirstOrDefault(static missing => missing._count > 0);

    /// <summary>A summon takes gems in place of such a ticket.</summary>
    public static bool CanBeGems(int itemId) => itemId is >= ItemIds.WeaponTicket and <= ItemIds.HeroTicket;

    /// <summary>
    /// A guarded case whose condition fails falls through to null, so a goal that can be advanced
    /// already has no price. The order matters for Item_Use: gold must come before the general
    /// case, or it would ask for one gold. For GatchaStepUp_Buy_Target, id 1 gives WeaponTicket
    /// itself and id 2 the item id after it.
    /// </summary>
    private static IEnumerable<KeyValuePair<int, long>>? Find(CriteriaData goal)
    {
        // Only the first condition counts. An empty list gives 0, which the cases that look up a
        // row would then search for.
        var id = goal._conditionList.FirstOrDefault();
        return (TYPE)goal._type switch
        {
            TYPE.Lv => OfTeamLevel(),
            TYPE.Stat_LevelUp_Target => LevelWays.GetNextPrice(TableManager.Require<DesignUpgrade>().Require(id)),
            TYPE.Weapon_Grade_Level_Target => OfLevel(GearWays.FindPieceToRaise(Slot.Weapon, goal)),
            TYPE.Armor_Grade_Level_Target => OfLevel(GearWays.FindPieceToRaise(Slot.Armor, goal)),
            TYPE.Skill_LevelUp_Target => OfSkill(TableManager.Require<DesignCharacterSkill>().FindSkillId(id)!),
            TYPE.Skill_FameUp_Count_Target when !SkillWays.ToFame(id).Any() => SkillWays.FindClosestToFame(id) is { } skill ? OfSkill(skill) : null,
            TYPE.Skill_Count when !SkillWays.ToNewSkills().Any() => SkillWays.FindUnknown()?._needItem,
            TYPE.Pattern_LvUpCount when !GearWays.ToPatternLevels().Any() =>
                PatternManager.Instance.GetList().Values.Select(PatternRules.GetLevelUpPrice).FirstOrDefault(static price => price is not null),
            TYPE.Pattern_Equip when PatternManager.Instance.GetList().Count == 0 => One(ItemIds.PatternTicket),
            TYPE.Altar_LvUpCount when !AltarOffering.HasMaterials => One(ItemIds.CandleEnd),
            TYPE.Relic_LevelUp_Target => RelicRules.GetPrice(id, RelicManager.Instance.GetRelic(id)?._level ?? 0)?.Items,
            TYPE.Skin_Count => TableManager.Require<DesignLegend>()._data[0]._needItem,
            TYPE.Skin_LevelUp_Count_Target => OfLegend(TableManager.Require<DesignLegend>().Require(id)),
            TYPE.TownLevelUp => TownManager.Instance.GetTown() is { } town ? TownRules.GetLevelUpPrice(town) : null,
            TYPE.StageClear_Target => OfEntry(TableManager.Require<DesignStage>().Require(id).GetDesignWorld()!),
            TYPE.WorldIn_Target => OfEntry(TableManager.Require<DesignWorld>().Require(id)),
            TYPE.GatchaStepUp_Buy_Target => One(ItemIds.WeaponTicket + id - 1),
            TYPE.Artifact_Search => One(ItemIds.ArtifactTicket),
            TYPE.GetSoulStone => One(ItemIds.SoulStoneTicket),
            TYPE.Item_Use when id == ItemIds.Gold => TreasureManager.Instance.GetPrice()?._needItem,
            TYPE.Item_Use => One(id),
            _ => null,
        };
    }

    /// <summary>
    /// With an amount of 1, something is missing only when the player holds none.
    /// </summary>
    private static IEnumerable<KeyValuePair<int, long>> One(int itemId) => [new(itemId, 1)];

    /// <summary>
    /// Has a price only while FindTeamLevelUp finds nothing. The amount is what remains, counting
    /// what the inventory adds to the total: 1000 needed and 700 reached gives 300.
    /// </summary>
    private static IEnumerable<KeyValuePair<int, long>>? OfTeamLevel() => CUser.FindTeamLevelUp() is null && CUser.GetTeamLevel() is { } level
        ? [new(Experience, (long)(level._teamExp - TeamExperience.Total(Global.Instance._User._exp, Global.Instance._inventory.GetCount)))]
        : null;

    /// <summary>
    /// The item comes from the piece's row, the amount from the manager; a null amount means no
    /// price.
    /// </summary>
    private static IEnumerable<KeyValuePair<int, long>>? OfLevel(DesignEquipment.Data piece) =>
        EquipmentManager.Instance.GetNextLevelPrice(piece) is { } price ? [new(piece._needItemType, price)] : null;

    /// <summary>To learn it, or of the fame that lifts the cap of its level, or of that level.</summary>
    private static OrderedDictionary<int, long>? OfSkill(DesignCharacterSkill.Data row) =>
        Skills.GetSkill(row._skillId)?.GetProgress() is not { } progress ? row._needItem
        : Skills.CheckFameUp(row._skillId) ? progress.NextFamePrice : progress.NextLevelPrice;

    /// <summary>
    /// An owned legend at level 4 is priced for level 5; one not owned costs its row's _needItem.
    /// </summary>
    private static OrderedDictionary<int, long> OfLegend(DesignLegend.Data row) =>
        LegendManager.Instance.GetLegend(row._id) is { _level: var level } ? row.GetLevelUpNeedItem(level + 1) : row._needItem;

    /// <summary>Some fights are free, and each day begins with one for an advertisement.</summary>
    private static IEnumerable<KeyValuePair<int, long>>? OfEntry(DesignWorld.Data world) =>
        world.Rules.PaysByClaim || world._needItemType < 1 || WorldEntry.HasAdsEntry(world) ? null : [new(world._needItemType, world._needItemValue)];
}
