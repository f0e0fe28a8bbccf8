using Category = Brimoth.DesignCharacterSkill.Data.Category;
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;
using TrainingType = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>
/// What brings most combat power for its price now, as the pointer's way there: first all that is paid with goods of its own, then what
/// gold and gems are for.
/// </summary>
public static class GrowthAdvice
{
    /// <summary>Attack, health and defence lead the list of trainings.</summary>
    private const int MainStats = 3;

    /// <summary>Attack brings most combat power by far. Who trains nothing else dies again and again, so it may lead by so many levels.</summary>
    private const int AttackLead = 10;

    /// <summary>A level of the worn gear brings so much less than one of the training.</summary>
    private const int GearLevelsPerTraining = 3;

    /// <summary>The same for a level of the hero.</summary>
    private const int HeroLevelsPerTraining = 10;

    /// <summary>The summon button that takes ten tickets, or gems for them.</summary>
    private const int Ten = 1;

    private const string Equipment = "Prefab_Popup_Equipment";
    private const string Skill = "Prefab_Popup_Skill";

    private static readonly Slot[] Slots = [Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm];

    private static EquipmentManager Gear => EquipmentManager.Instance;

    private static SkillManager Skills => SkillManager.Instance;

    /// <summary>Each a <see cref="GuideStep"/>; empty when nothing can be paid now.</summary>
    public static List<string> FindSteps() =>
        RaiseTeam() ?? WearBest() ?? RaiseBargain() ?? Summon(forGems: false) ?? RaiseSkill() ?? RaiseMarks()
        ?? RaiseHero() ?? RaiseWorn() ?? Summon(forGems: true) ?? Train() ?? [];

    /// <summary>The main stat that is furthest behind, with its place in the list, from 1; no row when all are at their last level.</summary>
    public static (DesignUpgrade.Data? Row, int Place) NextTraining =>
        TableManager.Require<DesignUpgrade>().GetDataList(TrainingType.Stat)!
            .Take(MainStats)
            .Select(static (row, i) => (Row: (DesignUpgrade.Data?)row, Place: i + 1, Level: UpgradeManager.Instance.GetLevel(row._id)))
            .Where(static stat => stat.Level < stat.Row!.MaxLevel())
            .OrderBy(static stat => stat.Level - (stat.Place == 1 ? AttackLead : 0))
            .Select(static stat => (stat.Row, stat.Place))
            .FirstOrDefault();

    // ---- What nothing else competes for

    private static List<string>? RaiseTeam() =>
        CUser.GetTeamLevel() is { } level && !level.IsMaxLevel()
            && TeamExperience.Total(Global.Instance._User._exp, Global.Instance._inventory.GetCount) >= level._teamExp
            ? ["TopUI/BattleInfo/LV/LevelUp"]
            : null;

    private static List<string>? WearBest() => Slots.Where(IsOpen).Cast<Slot?>()
        .FirstOrDefault(static slot => Gear.IsNewCheck(slot!.Value) || Rows(slot.Value).Exists(Gear.IsReadyToUpgrade)) is { } slot
            ? ShowShelf(slot, "UpgradeAll?", "Prefab_Popup_EquipmentUpgradeAll/Close", "List/ScrollView/Grid/[New|Equip]", "EquipBtn?")
            : null;

    private static List<string>? RaiseBargain() =>
        Slots.Where(IsOpen).SelectMany(Rows).FirstOrDefault(Gear.IsBargain) is { } row ? RaisePiece(row) : null;

    private static List<string>? RaiseSkill() => Skills.GetSkillList().Values
        .Where(static skill => Skills.IsEquip(skill._skillId) && skill.GetDesignCharacterSkill()?._category == Category.Active
            && skill.GetProgress().NextLevelPrice is { Count: > 0 } price && CheckConsume.CheckConsumeResult(price))
        .MinBy(static skill => skill.GetProgress().NextLevelPrice!.GetAt(0).Value) is { } skill
            ? OpenMenu("Skill", $"{Skill}/ActiveRoot/List/ScrollView/Grid/{PlaceOf(skill)}",
                "Prefab_Popup_Skill_ActiveDetailInfo/HaveDescription/Buttons/LvUpBtn+")
            : null;

    private static int PlaceOf(Skill skill) =>
        1 + TableManager.Require<DesignCharacterSkill>().GetList(Category.Active)!
            .FindIndex(row => row._skillId == skill._skillId);

    private static List<string>? RaiseMarks() => KeepMarkManager.Instance.IsNew() ? AsForGoal(TYPE.KeepMark_LevelUp) : null;

    // ---- What gold and gems are for

    private static List<string>? Summon(bool forGems) => GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false)
        .Where(offer => (offer._openStage < 1 || StageManager.Instance.IsClearStage(offer._openStage)) && GachaPurchase.IsAffordable(offer, Ten)
            && (forGems || Global.Instance._inventory.GetCount(offer._itemId) >= offer._itemCount * offer._gachaCountList[Ten]))
        .Select(static offer => AsForGoal(TYPE.GatchaStepUp_Buy_Target, offer._stepGroup, isTen: true))
        .FirstOrDefault(static steps => steps is not null);

    private static List<string>? RaiseHero() => PartyManager.Instance.GetCurrentPartyBattleCharacter() is { } hero
        && HeroRules.NextLevelPrice(hero) is { } price && CheckConsume.CheckConsumeResult(price)
        && price.GetValueOrDefault(DesignItem._moneyId) <= TrainingPrice / HeroLevelsPerTraining
            ? OpenMenu("Character", "Prefab_Popup_Character/SubFunction/Banner/Heroes", "Prefab_Popup_Heroes/Owned/Level/Button+")
            : null;

    private static List<string>? RaiseWorn() =>
        Slots.Where(IsOpen).Select(static slot => Gear.GetEquipmentEquip(slot)?.GetDesignEquipment()).OfType<DesignEquipment.Data>()
            .Where(static row => Gear.GetNextLevelPrice(row) is { } price && price <= Math.Min(Gold, TrainingPrice / GearLevelsPerTraining))
            .MinBy(Gear.GetNextLevelPrice) is { } row ? RaisePiece(row) : null;

    private static List<string>? Train()
    {
        var (row, place) = NextTraining;
        return row is not null && TrainingPrice <= Gold
            ? OpenMenu("Character", $"Prefab_Popup_Character/StatRoot/ScrollView/Grid/{place}/State/Normal/Use/On+")
            : null;
    }

    private static long Gold => Global.Instance._inventory.GetCount(DesignItem._moneyId);

    /// <summary>Of the next level of the main stat that is furthest behind.</summary>
    private static long TrainingPrice => NextTraining.Row is { } row && UpgradeManager.Instance.GetLevel(row._id) is var level
        ? UpgradeRules.GetPrice(row, level, level + 1).GetAt(0).Value
        : long.MaxValue;

    // ---- Ways

    private static bool IsOpen(Slot slot) => slot switch
    {
        Slot.Accessory => StageManager.Instance.IsOpenAccessory(),
        Slot.Charm => StageManager.Instance.IsOpenCharm(),
        _ => true,
    };

    private static List<DesignEquipment.Data> Rows(Slot slot) => TableManager.Require<DesignEquipment>().FindSlotList(slot) ?? [];

    private static List<string> RaisePiece(DesignEquipment.Data row) => ShowShelf(row._slot, $"List/ScrollView/Grid/[{row._id}]", "LvUpBtn+");

    private static List<string> ShowShelf(Slot slot, params string[] steps) => OpenMenu("Equipment",
    [
        $"{Equipment}/Filter/{slot}",
        .. steps.Select(static step => step switch
        {
            _ when step.StartsWith("Prefab_", StringComparison.Ordinal) => step,
            "EquipBtn?" or "LvUpBtn+" => $"{Equipment}/EquipmentRoot/Shelf/EquipmentDetailInfo/Detail/Buttons/{step}",
            _ => $"{Equipment}/EquipmentRoot/Shelf/{step}",
        }),
    ]);

    private static List<string> OpenMenu(string menu, params string[] steps) => [$"GlobalMenu/Menu/{menu}", .. steps];

    /// <summary>The way of the guide's own goal of that kind; null when it has none.</summary>
    private static List<string>? AsForGoal(TYPE type, int condition = 0, bool isTen = false) =>
        TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)type)
            .Find(row => row.CheckCondition(condition, 0) && (!isTen || row._criteriaData._value > 1))?._step;
}
