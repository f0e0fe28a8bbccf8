using Category = Brimoth.DesignCharacterSkill.Data.Category;
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;
using TrainingType = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>
/// What brings most combat power for its price now, as the pointer's way there: what is free, what gold brings most for, what has goods of
/// its own, and at last the summons.
/// </summary>
public static class GrowthAdvice
{
    /// <summary>By how many levels each training follows that of attack, which brings most. Who trains nothing else dies again and again.</summary>
    private static readonly int[] Lags = [0, 10, 10, 25, 10, 10];

    /// <summary>A level of the worn gear brings so much less than one of the training.</summary>
    private const int GearLevelsPerTraining = 3;

    /// <summary>The same for a level of the hero.</summary>
    private const int HeroLevelsPerTraining = 10;

    /// <summary>The summon button that takes ten tickets, or gems for them.</summary>
    private const int Ten = 1;

    /// <summary>The pointer stays with a stat for some levels, or each would be a way of its own.</summary>
    private const int LevelsPerTurn = 5;

    /// <summary>The ids of the relics tell their shelf and their place on it.</summary>
    private const int RelicsPerShelf = 10;

    private const double StepAsideSeconds = 60;

    private const string Character = "Prefab_Popup_Character";
    private const string Equipment = "Prefab_Popup_Equipment";
    private const string Skill = "Prefab_Popup_Skill";

    private static readonly Func<List<string>?>[] Ways =
    [
        WearBest, RaiseWorn, RaiseHero, Train, RaiseTeam, RaisePowerUp, RaiseBargain, LearnSkill, RaiseFame, RaiseSkill, RaiseTrait,
        RaiseMastery, RaiseRelic, RaiseLegend, RaiseMarks, Boost, ClaimGifts, Summon,
    ];

    /// <summary>While the guide asks for a training, gold is kept for that.</summary>
    private static readonly Func<List<string>?>[] OtherGoldWays = [RaiseWorn, RaiseHero, RaiseBargain];

    private static readonly Dictionary<string, double> _asideUntil = [];

    private static readonly Slot[] Slots = [Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm];

    private static EquipmentManager Gear => EquipmentManager.Instance;

    private static UpgradeManager Upgrades => UpgradeManager.Instance;

    private static SkillManager Skills => SkillManager.Instance;

    private static long Gold => Global.Instance._inventory.GetCount(ItemIds.Gold);

    /// <summary>All that can be paid now, from the best to the least. Each step is a <see cref="GuideStep"/>.</summary>
    public static IEnumerable<List<string>> FindWays() =>
        Ways.Except(IsTrainingAsked ? OtherGoldWays : []).Select(static find => find()).OfType<List<string>>();

    /// <summary>The way to take; empty when nothing can be paid.</summary>
    public static List<string> FindSteps() =>
        FindWays().FirstOrDefault(static way => Time.Now >= _asideUntil.GetValueOrDefault(KeyOf(way))) ?? FindWays().FirstOrDefault() ?? [];

    /// <summary>The pointer has led that way. It steps aside for the others for a while, so that none can hold them up.</summary>
    public static void NoteFollowed(List<string> way) => _asideUntil[KeyOf(way)] = Time.Now + StepAsideSeconds;

    /// <summary>The training that is furthest behind; null when all are at their last level.</summary>
    public static DesignUpgrade.Data? NextTraining =>
        TableManager.Require<DesignUpgrade>().GetDataList(TrainingType.Stat)!.Zip(Lags)
            .Where(static stat => Upgrades.GetLevel(stat.First._id) < stat.First.MaxLevel() && Upgrades.IsOpenUpgrade(stat.First._id))
            .OrderBy(static stat => (Upgrades.GetLevel(stat.First._id) + stat.Second) / LevelsPerTurn)
            .FirstOrDefault().First;

    private static bool IsTrainingAsked => GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()?._criteriaData
        is { _type: (int)TYPE.Stat_LevelUp_Target, _conditionList: [var id, ..], _value: var level }
            && Upgrades.GetLevel(id) < level && TableManager.Require<DesignUpgrade>().GetData(id) is { _type: TrainingType.Stat };

    /// <summary>Without its last step: buttons of one list are one way.</summary>
    private static string KeyOf(List<string> way) => string.Join(' ', way.SkipLast(1));

    // ---- The ways, each null while it can't be paid

    /// <summary>It brings no power itself, but the points for power-ups.</summary>
    private static List<string>? RaiseTeam() =>
        CUser.GetTeamLevel() is { } level && !level.IsMaxLevel()
            && TeamExperience.Total(Global.Instance._User._exp, Global.Instance._inventory.GetCount) >= level._teamExp
            ? ["TopUI/BattleInfo/LV/LevelUp"]
            : null;

    private static List<string>? WearBest() => Slots.Where(IsOpen).Cast<Slot?>()
        .FirstOrDefault(static slot => Gear.IsNewCheck(slot!.Value) || Rows(slot.Value).Exists(Gear.IsReadyToUpgrade)) is { } slot
            ? ShowShelf(slot, "UpgradeAll?", "Prefab_Popup_EquipmentUpgradeAll/Close", "List/ScrollView/Grid/[New]?", "EquipBtn+?")
            : null;

    private static List<string>? RaiseBargain() =>
        Slots.Where(IsOpen).SelectMany(Rows).FirstOrDefault(Gear.IsBargain) is { } row ? RaisePiece(row) : null;

    private static List<string>? LearnSkill() =>
        FindSkill(static row => Skills.IsGet(row._skillId) ? 0 : null, $"{Skill}_ActiveDetailInfo/NeedItem/GetBtn+?");

    private static List<string>? RaiseFame() => FindSkill(
        static row => Skills.IsFameUp(row._skillId) ? 0 : null,
        $"{Skill}_ActiveDetailInfo/HaveDescription/Buttons/FameUpBtn", $"{Skill}FameUp/FameUpBtn+?");

    private static List<string>? RaiseSkill() => FindSkill(
        static row => Skills.GetSkill(row._skillId)?.GetProgress().NextLevelPrice is { Count: > 0 } price && CheckConsume.CheckConsumeResult(price)
            ? price.GetAt(0).Value
            : null,
        $"{Skill}_ActiveDetailInfo/HaveDescription/Buttons/LvUpBtn+");

    /// <param name="priceOf">Null while the first button can't be pressed. The cheapest skill comes first.</param>
    private static List<string>? FindSkill(Func<DesignCharacterSkill.Data, long?> priceOf, params string[] buttons)
    {
        var rows = TableManager.Require<DesignCharacterSkill>().GetList(Category.Active)!;
        return rows.Where(row => priceOf(row) is not null).MinBy(priceOf) is { } skill
            ? OpenMenu("Skill", [$"{Skill}/ActiveRoot/List/ScrollView/Grid/{1 + rows.IndexOf(skill)}", .. buttons])
            : null;
    }

    /// <summary>Finished missions pay the gems for the summons.</summary>
    private static List<string>? ClaimGifts()
    {
        string[] rewards = ["Prefab_Popup_MailGet/Close", "Prefab_Popup_MailGetAll/Close"];
        if (Enum.GetValues<PopupAchievement.TabType>().Cast<PopupAchievement.TabType?>().FirstOrDefault(static tab =>
            MissionListManager.Instance.IsNewAchievementReward((DesignAchievement.Data.CategoryType)tab!)) is { } tab)
        {
            return ["TopUI/TopMenu/Achievment", $"Prefab_Popup_Achievement/Filter/{tab}/Button?", "Prefab_Popup_Achievement/AllGet?", .. rewards];
        }

        return StorageManager.Instance.isNewAll() ? ["TopUI/TopMenu/Mail", "Prefab_Popup_Mail/AllGet[On]?", .. rewards] : null;
    }

    private static List<string>? Boost() =>
        StageManager.Instance.IsClearStage(TableManager.Require<DesignGameConfig>()._openAdsBuff)
        && TableManager.Require<DesignAdsBuff>()._data.Find(static row =>
            Global.Instance._adsBuffManager.GetAdsBuffData(row._id) is not { _buffRemainTimeSeconds: > 0 }) is { _id: var id }
                ? ["GlobalMenu/AdsBuff/AdsBuffBtn", $"Prefab_Popup_AdsBuff/Ads_{id}/AdsBtn"]
                : null;

    private static List<string>? RaiseMarks() => KeepMarkManager.Instance.IsNew() ? AsForGoal(TYPE.KeepMark_LevelUp, static _ => true) : null;

    private static List<string>? RaiseTrait()
    {
        var traits = CharacteristicManager.Instance;
        return StageManager.Instance.IsOpenCharacteristic() && TableManager.Require<DesignCharacteristic>()._data
            .Where(row => traits.IsLevelUp(row.id)).MinBy(row => traits.GetCharacteristicLevel(row.id)) is { id: var id }
                ? OpenMenu("Character", $"{Character}/Filter/Characteristic",
                    $"{Character}/CharacteristicRoot/ScrollView/{id}/{id}",
                    "Prefab_Popup_Character_CharacteristicDetailInfo/Buttons/LearnBtn?",
                    "Prefab_Popup_Character_CharacteristicDetailInfo/Buttons/LvUpBtn+")
                : null;
    }

    private static List<string>? RaisePowerUp() => TableManager.Require<DesignUpgrade>().GetDataList(TrainingType.Upgrade)!
        .Where(static row => Upgrades.IsOpenUpgrade(row._id) && Upgrades.GetLevel(row._id) is var level && level < row.MaxLevel()
            && Upgrades.CheckConsumeResult(row._type, UpgradeRules.GetPrice(row, level, level + 1)))
        .MinBy(static row => Upgrades.GetLevel(row._id) / LevelsPerTurn) is { } next
            ? OpenMenu("Character", $"{Character}/Filter/Upgrade", ButtonOf("UpgradeRoot", next))
            : null;

    private static List<string>? RaiseMastery()
    {
        var masteries = MasteryManager.Instance;
        return StageManager.Instance.IsOpenMastery() && TableManager.Require<DesignMastery>()._data.Find(row =>
            masteries.IsUseMasteryPage(row.page) && masteries.IsActiveMastery(row.id)
            && TableManager.Require<DesignMasteryLevel>().GetLevelData(row.levelupType, (masteries.Get(row.id)?._level ?? 0) + 1) is { } next
            && CheckConsume.CheckConsumeResult(next._needItem)) is { } mastery
                ? OpenMenu("Skill", [$"{Skill}/Filter/Mastery", .. IsShown(mastery.page)
                    ? [
                        $"{Skill}/MasteryRoot/Mastery/ScrollView/Root/{mastery.id}",
                        $"{Skill}/MasteryRoot/MasteryDetailInfo/Buttons/GetBtn?", $"{Skill}/MasteryRoot/MasteryDetailInfo/Buttons/LvUpBtn+",
                    ]
                    : new[] { $"{Skill}/MasteryRoot/MasteryTopInfo/PageButton/{mastery.page}/Button" }])
                : null;

        // The page turns behind a cover, under which the pointer would find nothing.
        static bool IsShown(int page) => Option.GetOption(Option.OptionType.MasteryPage, 1) == page;
    }

    private static List<string>? RaiseRelic() => TableManager.Require<DesignRelicGroup>()._data
        .Where(static group => RelicManager.Instance.IsGroupNew(group._id))
        .SelectMany(static group => TableManager.Require<DesignRelic>().FindGroup(group._id)!)
        .FirstOrDefault(static relic => RelicManager.Instance.IsGet(relic._id) || RelicManager.Instance.IsLevelUp(relic._id)) is { _id: var id }
            ? OpenMenu("Collection", "Prefab_Popup_Collection/Filter/Relic",
                $"Prefab_Popup_Collection/RelicRoot/Shelves/List/ScrollView/Grid/{id / RelicsPerShelf}/ViewBtn",
                $"Prefab_Popup_Collection/RelicRoot/RelicDetailInfo/List/ScrollView/Grid/{id % RelicsPerShelf}/Buttons+")
            : null;

    private static List<string>? RaiseLegend() => AsForGoal(TYPE.Skin_LevelUp_Count_Target,
        static id => LegendManager.Instance.GetLegend(id) is { } legend
            && CheckConsume.CheckConsumeResult(legend.GetDesignLegend()!.GetLevelUpNeedItem(legend._level + 1)));

    private static List<string>? Summon() => GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false)
        .Where(offer => (offer._openStage < 1 || StageManager.Instance.IsClearStage(offer._openStage)) && GachaPurchase.IsAffordable(offer, Ten))
        .OrderBy(static offer => Gear.GetEquipmentEquip((Slot)offer._stepGroup)?.GetDesignEquipment()?._slotGrade ?? 0)
        .Select(static offer => AsForGoal(TYPE.GatchaStepUp_Buy_Target, id => id == offer._stepGroup, least: 2))
        .FirstOrDefault(static steps => steps is not null);

    private static List<string>? RaiseHero() => PartyManager.Instance.GetCurrentPartyBattleCharacter() is { } hero
        && HeroRules.NextLevelPrice(hero) is { } price && CheckConsume.CheckConsumeResult(price)
        && price.GetValueOrDefault(ItemIds.Gold) <= Upgrades.AttackPrice / HeroLevelsPerTraining
            ? OpenMenu("Character", $"{Character}/SubFunction/Banner/Heroes", "Prefab_Popup_Heroes/Owned/Level/Button+")
            : null;

    /// <summary>Levels of belts and rings bring hardly any combat power.</summary>
    private static List<string>? RaiseWorn() =>
        Slots[..2].Select(static slot => Gear.GetEquipmentEquip(slot)?.GetDesignEquipment()).OfType<DesignEquipment.Data>()
            .Where(static row => Gear.GetNextLevelPrice(row) is { } price && price <= Math.Min(Gold, Upgrades.AttackPrice / GearLevelsPerTraining))
            .MinBy(Gear.GetNextLevelPrice) is { } row ? RaisePiece(row) : null;

    private static List<string>? Train() => NextTraining is { } row && Upgrades.GetLevel(row._id) is var level
        && CheckConsume.CheckConsumeResult(UpgradeRules.GetPrice(row, level, level + 1))
            ? OpenMenu("Character", ButtonOf("StatRoot", row))
            : null;

    // ---- Their steps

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
        // The screen opens on the weapons.
        .. slot == Slot.Weapon ? [] : new[] { $"{Equipment}/Filter/{slot}" },
        .. steps.Select(static step => step switch
        {
            _ when step.StartsWith("Prefab_", StringComparison.Ordinal) => step,
            "EquipBtn+?" or "LvUpBtn+" => $"{Equipment}/EquipmentRoot/Shelf/EquipmentDetailInfo/Detail/Buttons/{step}",
            _ => $"{Equipment}/EquipmentRoot/Shelf/{step}",
        }),
    ]);

    /// <summary>By id: its place changes when others reach their last level.</summary>
    private static string ButtonOf(string tab, DesignUpgrade.Data row) => $"{Character}/{tab}/ScrollView/Grid/[{row._id}]/State/Normal/Use/On+";

    private static List<string> OpenMenu(string menu, params string[] steps) => [$"GlobalMenu/Menu/{menu}", .. steps];

    /// <summary>The way of the guide's own goal of that kind; null when it has none.</summary>
    /// <param name="matches">Gets what the goal is about: a relic, an outfit, a chain of summons.</param>
    /// <param name="least">The goal asks for so many or more.</param>
    private static List<string>? AsForGoal(TYPE type, Predicate<int> matches, int least = 1) =>
        TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)type)
            .Find(row => row._criteriaData._value >= least && matches(row._criteriaData._conditionList.FirstOrDefault()))?._step;
}
