using Category = Brimoth.DesignCharacterSkill.Data.Category;
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;
using TrainingType = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>
/// What brings most combat power for its price now, as the pointer's way there: what is free, what gold or growth points bring most for, what
/// has goods of its own, and at last what brings more of these.
/// </summary>
public static class GrowthAdvice
{
    /// <summary>
    /// What a level of a training or a power-up is worth, in thousandths of all. It hardly changes while the player grows. That is the combat
    /// power which it brings, but health counts as much as attack: whoever lags in it falls to bosses for whom his power suffices. Those that
    /// are missing here bring none.
    /// </summary>
    private static readonly Dictionary<int, double> UpgradeWorths = new()
    {
        // Attack, health, defence, critical damage and healing
        [1] = 10,
        [2] = 10,
        [3] = 4,
        [5] = 1,
        [6] = 0.5,

        // Critical chance, skill damage, damage to monsters and to bosses
        [13] = 1.2,
        [14] = 4,
        [15] = 1.6,
        [16] = 1.6,
    };

    /// <summary>The same for a level of the worn piece. Those of belts and rings bring hardly any.</summary>
    private static readonly Dictionary<Slot, double> GearWorths = new()
    {
        [Slot.Weapon] = 4,
        [Slot.Armor] = 1.6,
        [Slot.Accessory] = 0.4,
    };

    /// <summary>The same for all levels of another weapon: they add to the bonus of the collection.</summary>
    private const double SpareWeaponWorth = 6;

    /// <summary>The same for a level of the hero.</summary>
    private const double HeroWorth = 2.5;

    /// <summary>The pointer stays with something until it has become so many times as dear as the rest.</summary>
    private const double SwitchFactor = 4;

    /// <summary>A level that the guide asks for comes before others, unless they are so many times as cheap.</summary>
    private const int Urgency = 8;

    /// <summary>The ids of the relics tell their shelf and their place on it.</summary>
    private const int RelicsPerShelf = 10;

    /// <summary>What has brought no power steps aside for so long, so that it can't hold the others up.</summary>
    private const double StepAsideSeconds = 60;

    private const string Character = "Prefab_Popup_Character";
    private const string Equipment = "Prefab_Popup_Equipment";
    private const string Skill = "Prefab_Popup_Skill";

    /// <summary>What brings most for a press comes first, and long lists of small steps last.</summary>
    private static readonly Func<List<string>?>[] Ways =
    [
        WearBest, WearPattern, MergePattern, TakePet, EquipSkill, LearnSkill, RaiseFame, EnchantHero, SpendGold, RaisePets, RaiseLegend,
        SpendPoints, RaiseMastery, RaiseTrait, RaiseMarks, SummonTen, RaiseRelic, RaiseSkill, Boost,
    ];

    /// <summary>They bring no power, but what the others are paid with.</summary>
    private static readonly Func<List<string>?>[] Supplies = [RaiseTeam, ClaimGifts, Summon];

    private static readonly Dictionary<string, double> _asideUntil = [];

    private static readonly Slot[] Slots = [Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm];

    private static EquipmentManager Gear => EquipmentManager.Instance;

    private static UpgradeManager Upgrades => UpgradeManager.Instance;

    private static SkillManager Skills => SkillManager.Instance;

    /// <summary>All that can be paid now without gems, from the best to the least. Each step is a <see cref="GuideStep"/>.</summary>
    public static IEnumerable<List<string>> FindWays() =>
        Find(Ways).Where(static way => !IsAside(ListOf(way))).Concat(Find(Supplies)).Where(static way => !IsAside(KeyOf(way)));

    /// <summary>The way to take; empty when nothing can be paid.</summary>
    public static List<string> FindSteps() => FindWays().FirstOrDefault() ?? [];

    /// <summary>The pointer has led that way to its end, and the combat power is as before. Supplies may be followed again.</summary>
    public static void NoteFruitless(List<string> way) => _asideUntil[ListOf(way)] = Time.Now + StepAsideSeconds;

    /// <summary>A button of that way can't be found.</summary>
    public static void NoteBroken(List<string> way) => _asideUntil[KeyOf(way)] = Time.Now + StepAsideSeconds;

    private static IEnumerable<List<string>> Find(Func<List<string>?>[] ways) => ways.Select(static find => find()).OfType<List<string>>();

    private static bool IsAside(string key) => Time.Now < _asideUntil.GetValueOrDefault(key);

    private static string KeyOf(List<string> way) => string.Join(' ', way);

    /// <summary>Buttons of one list are alike in this.</summary>
    private static string ListOf(List<string> way) => $"{KeyOf([.. way.SkipLast(1)])}/";

    // ---- The ways, each null while it can't be paid

    /// <summary>Each level brings points for power-ups.</summary>
    private static List<string>? RaiseTeam() =>
        CUser.GetTeamLevel() is { } level && !level.IsMaxLevel()
            && TeamExperience.Total(Global.Instance._User._exp, Global.Instance._inventory.GetCount) >= level._teamExp
            ? ["TopUI/BattleInfo/LV/LevelUp"]
            : null;

    private static List<string>? WearBest() => Slots.Where(IsOpen).Cast<Slot?>()
        .FirstOrDefault(static slot => Gear.HasBetter(slot!.Value) || Rows(slot.Value).Exists(Gear.IsReadyToUpgrade)) is { } slot
            ? ShowShelf(slot, "UpgradeAll?", "Prefab_Popup_EquipmentUpgradeAll/Close", "List/ScrollView/Grid/[New]?", "EquipBtn+?")
            : null;

    /// <summary>While a place is marked, the list shows only what fits there.</summary>
    private static List<string>? WearPattern() =>
        StageManager.Instance.IsOpenPattern() && PatternManager.Instance.FindPlaceToFill() is > 0 and var place
            ? OpenMenu("Equipment", $"{Equipment}/Filter/Pattern", $"{Equipment}/PartternRoot/PatternEquipt/PatternCardPosition/{place}",
                $"{Equipment}/PartternRoot/Patterns/List/ScrollView/Grid/1")
            : null;

    private static List<string>? MergePattern() =>
        StageManager.Instance.IsOpenPattern() && PatternManager.Instance.FindWornToMerge() is { _idx: var worn }
            ? OpenMenu("Equipment", $"{Equipment}/Filter/Pattern", $"{Equipment}/PartternRoot/Merge", $"{Equipment}_PatternMerge/Auto[!On]?",
                $"{Equipment}_PatternMerge/Patterns/List/ScrollView/Grid/[{worn}]", $"{Equipment}_PatternMerge/MergeBtn?")
            : null;

    private static List<string>? TakePet() => StageManager.Instance.IsOpenPet() && PetManager.Instance.FindPlaceToFill() is var (place, pet)
        ? OpenMenu("Collection", "Prefab_Popup_Collection/Filter/Pet", $"Prefab_Popup_Collection/PetRoot/PetEquipt/PetPosition/{place}",
            $"Prefab_Popup_Collection/PetRoot/List/ScrollView/Grid/[{pet}]")
        : null;

    /// <summary>It helps in every fight, though the combat power doesn't count it.</summary>
    private static List<string>? EquipSkill() =>
        FillSkillPlace(Category.Active, Skills.GetSkillSlot(), DesignCharacterSkill._useSkillEquip, "SkillEquipt")
        ?? FillSkillPlace(Category.Passive, Skills.GetPassiveSkillSlot(),
            TableManager.Require<DesignGameConfig>()._passiveSlotOpenStage.Count(StageManager.Instance.IsClearStage), "PassiveSkillEquipt");

    /// <summary>The first free place is for the most grown skill that has none.</summary>
    private static List<string>? FillSkillPlace(Category kind, int preset, int places, string bar)
    {
        var rows = TableManager.Require<DesignCharacterSkill>().GetList(kind)!;
        var worn = Skills.GetSkillEquip(kind, preset)?._skillIds.Take(places).ToList() ?? [];
        return worn.IndexOf(0) + 1 is > 0 and var place
            && rows.Where(row => Skills.IsHave(row._skillId) && !worn.Contains(row._skillId))
                .MaxBy(static row => Skills.GetSkill(row._skillId)!._level) is { } skill
                ? OpenSkills(kind, $"{bar}/Places/{place}", $"List/ScrollView/Grid/{1 + rows.IndexOf(skill)}")
                : null;
    }

    private static List<string>? LearnSkill() => FindSkill(
        static row => Skills.IsGet(row._skillId) ? 0 : null,
        static kind => [$"{Skill}_{kind}DetailInfo/NeedItem/GetBtn+?"]);

    private static List<string>? RaiseFame() => FindSkill(
        static row => Skills.IsFameUp(row._skillId) ? 0 : null,
        static kind =>
        [
            $"{Skill}_{kind}DetailInfo/HaveDescription/Buttons/FameUpBtn",
            $"{Skill}{(kind == Category.Active ? "" : kind)}FameUp/FameUpBtn+?",
        ]);

    private static List<string>? RaiseSkill() => FindSkill(
        static row => Skills.GetSkill(row._skillId)?.GetProgress().NextLevelPrice is { Count: > 0 } price && CheckConsume.CheckConsumeResult(price)
            ? price.GetAt(0).Value
            : null,
        static kind => [$"{Skill}_{kind}DetailInfo/HaveDescription/Buttons/LvUpBtn+"]);

    /// <summary>The active ones come first, and passive ones bring nothing until they are equipped.</summary>
    /// <param name="priceOf">Null while the first button can't be pressed. The cheapest skill comes first.</param>
    private static List<string>? FindSkill(Func<DesignCharacterSkill.Data, long?> priceOf, Func<Category, string[]> buttonsOf)
    {
        var worn = Skills.GetPassiveSkillIds();
        return (from kind in (Category[])[Category.Active, Category.Passive]
                let rows = TableManager.Require<DesignCharacterSkill>().GetList(kind)!
                let skill = rows.Where(row => (kind == Category.Active || worn.Contains(row._skillId)) && priceOf(row) is not null).MinBy(priceOf)
                where skill is not null
                select (List<string>)[.. OpenSkills(kind, $"List/ScrollView/Grid/{1 + rows.IndexOf(skill)}"), .. buttonsOf(kind)]).FirstOrDefault();
    }

    /// <summary>The screen opens on the active ones.</summary>
    private static List<string> OpenSkills(Category kind, params string[] steps) => OpenMenu("Skill",
        [.. kind == Category.Active ? [] : new[] { $"{Skill}/Filter/{kind}" }, .. steps.Select(step => $"{Skill}/{kind}Root/{step}")]);

    /// <summary>Missions and mails bring tickets, points and materials.</summary>
    private static List<string>? ClaimGifts()
    {
        const string week = "Prefab_Popup_7dMission", pass = "Prefab_Popup_Event/Position_Banner/Prefab_SpecialMission";
        string[] rewards = ["Prefab_Popup_MailGet/Close", "Prefab_Popup_MailGetAll/Close"];
        var (missions, passes) = (MissionListManager.Instance, Global.Instance._specialMissionManager);
        if (Enum.GetValues<PopupAchievement.TabType>().Cast<PopupAchievement.TabType?>().FirstOrDefault(tab =>
            missions.IsNewAchievementReward((DesignAchievement.Data.CategoryType)tab!)) is { } tab)
        {
            return ["TopUI/TopMenu/Achievment", $"Prefab_Popup_Achievement/Filter/{tab}/Button?", "Prefab_Popup_Achievement/AllGet?", .. rewards];
        }

        if (!missions.Is7dMissionComplete() && missions.IsNew7dMissionReward())
        {
            return ["GlobalMenu/SubEvent/Grid/7dMission", $"{week}/Filter/[New]/Button?", $"{week}/List/ScrollView/Grid/1/GetBtn", .. rewards];
        }

        if (passes.GetCurrentMissions().Find(mission => passes.GetClaimable(mission, isPremium: false).Count > 0) is { } mission)
        {
            return
            [
                "GlobalMenu/SubMenu/SpecialMission", $"{pass}/Filter/{mission._group}/Button?", $"{pass}/Tab/{mission._id}/Button?",
                $"{pass}/AllGet", .. rewards,
            ];
        }

        return StorageManager.Instance.isNewAll() ? ["TopUI/TopMenu/Mail", "Prefab_Popup_Mail/AllGet[On]?", .. rewards] : null;
    }

    private static List<string>? Boost() =>
        StageManager.Instance.IsClearStage(TableManager.Require<DesignGameConfig>()._openAdsBuff)
        && TableManager.Require<DesignAdsBuff>()._data.Find(static row =>
            row._contentsFunctionData.Exists(static bonus => bonus.GetDesign()!._functionType == FunctionType.character_attack)
            && Global.Instance._adsBuffManager.GetAdsBuffData(row._id) is not { _buffRemainTimeSeconds: > 0 }) is { _id: var id }
                ? ["GlobalMenu/AdsBuff/AdsBuffBtn", $"Prefab_Popup_AdsBuff/Ads_{id}/AdsBtn"]
                : null;

    private static List<string>? RaiseMarks() => KeepMarkManager.Instance.IsNew() ? AsForGoal(TYPE.KeepMark_LevelUp, static _ => true) : null;

    private static List<string>? RaisePets() => StageManager.Instance.IsOpenPet() && PetManager.Instance.GetAllLevelUpList().Count > 0
        ? AsForGoal(TYPE.Pet_Lvup, static _ => true)
        : null;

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

    /// <summary>The goods of one slot after the other, and then the level itself.</summary>
    private static List<string>? EnchantHero()
    {
        if (PartyManager.Instance.GetCurrentPartyBattleCharacter() is not { } hero || !hero.IsEnchantAlarm())
        {
            return null;
        }

        var next = hero.GetDesignCharacterEnchantNext()!;
        var slot = Enumerable.Range(1, next._needItemType.Count)
            .FirstOrDefault(slot => !hero.IsEquip(slot) && CheckConsume.CheckConsumeResult([next.GetPrice(slot)]));
        string[] buttons = slot > 0
            ? [$"Prefab_Popup_CharacterEnchant/Condition/Grid/{slot}", "Prefab_Popup_ItemInfoNormal/BtnType/SelectBtn/Select"]
            : ["Prefab_Popup_CharacterEnchant/Enchant"];
        return OpenMenu("Character", [$"{Character}/SubFunction/Banner/Heroes", "Prefab_Popup_Heroes/Owned/Enchant", .. buttons]);
    }

    private static List<string>? RaiseRelic() => TableManager.Require<DesignRelicGroup>()._data
        .Where(static group => RelicManager.Instance.IsGroupNew(group._id))
        .SelectMany(static group => TableManager.Require<DesignRelic>().FindGroup(group._id)!)
        .FirstOrDefault(static relic => RelicManager.Instance.IsGet(relic._id) || RelicManager.Instance.IsLevelUp(relic._id)) is { _id: var id }
            ? OpenMenu("Collection", "Prefab_Popup_Collection/Filter/Relic",

                // From a shelf that is open the way to another leads over all of them.
                "Prefab_Popup_Collection/RelicRoot/RelicDetailInfo/Shut?",
                $"Prefab_Popup_Collection/RelicRoot/Shelves/List/ScrollView/Grid/{id / RelicsPerShelf}/ViewBtn",
                $"Prefab_Popup_Collection/RelicRoot/RelicDetailInfo/List/ScrollView/Grid/{id % RelicsPerShelf}/Buttons+")
            : null;

    /// <summary>A new one first, and then who is least grown. The cores are left to the player, since only the worn one counts.</summary>
    private static List<string>? RaiseLegend()
    {
        const string list = "Prefab_Popup_Collection/LegendRoot", detail = "Prefab_Popup_Collection_LegendDetailInfo";
        var legends = LegendManager.Instance;
        if (legends.GetLegend().Count == 0)
        {
            return null;
        }

        var rows = TableManager.Require<DesignLegend>()._data.FindAll(static row => row._category < DesignLegend.Data.Category.WeaponCore);
        var next = rows.Find(row => legends.IsGet(row._id));
        var button = next is null ? "HaveRoot/Buttons/LvUpBtn+" : "NeedItemRoot/GetBtn";
        next ??= rows.Where(row => legends.GetLegend(row._id) is { } legend
            && CheckConsume.CheckConsumeResult(row.GetLevelUpNeedItem(legend._level + 1))).MinBy(row => legends.GetLegendLevel(row._id));
        return next is null ? null : OpenMenu("Collection",
        [
            .. next._category == DesignLegend.Data.Category.Normal ? [] : new[] { $"{list}/Filter/{next._category}" },
            $"{list}/List/ScrollView/Grid/[{next._id}]/Plaque", $"{detail}/{button}",
        ]);
    }

    /// <summary>New gear may well be better than the old.</summary>
    private static List<string>? SummonTen() => Summon(1);

    private static List<string>? Summon() => Summon(1) ?? Summon(0);

    /// <summary>Never for gems: with tickets, or what is free.</summary>
    private static List<string>? Summon(int button)
    {
        var offers = GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false);
        return offers.Find(offer => (offer._openStage < 1 || StageManager.Instance.IsClearStage(offer._openStage))
            && GachaPurchase.IsAffordable(offer, button) && !GachaPurchase.CostsGems(offer, button)) is { } best
                ? OpenMenu("Shop", $"Prefab_Popup_Shop/GachaRoot/ScrollView/Grid/{1 + offers.IndexOf(best)}/ButtonGrid/Buy{1 + button}Button")
                : null;
    }

    private static List<string>? SpendPoints() => FindBest(Trainings(TrainingType.Upgrade));

    private static List<string>? SpendGold() => FindBest([.. Trainings(TrainingType.Stat), .. HeroLevels(), .. GearLevels()]);

    /// <summary>
    /// The first level is the measure: what is cheaper has its turn until it is as dear, one after the other. So the pointer needn't hurry to
    /// and fro.
    /// </summary>
    private static List<string>? FindBest(List<Level> levels)
    {
        var payable = levels.FindAll(static level => level.CanPay);
        var best = payable.Find(level => level.PriceBand < levels[0].PriceBand) ?? payable.MinBy(static level => level.PriceBand);
        return best is null || (levels[0].IsAsked && best.PriceBand > levels[0].PriceBand) ? null : best.FindWay();
    }

    /// <summary>What the guide asks for comes first, and the goods are kept for it. Then comes what brings most.</summary>
    private static List<Level> Trainings(TrainingType type) =>
    [
        .. from row in TableManager.Require<DesignUpgrade>().GetDataList(type)!
           let level = Upgrades.GetLevel(row._id)
           where UpgradeWorths.ContainsKey(row._id) && level < row.MaxLevel() && Upgrades.IsOpenUpgrade(row._id)
           let isAsked = IsAsked(row, level)
           let worth = UpgradeWorths[row._id] * (isAsked ? Urgency : 1)
           orderby isAsked descending, worth descending
           let price = UpgradeRules.GetPrice(row, level, level + 1)
           select new Level(worth, price.GetAt(0).Value, Upgrades.CheckConsumeResult(type, price), () => FindTraining(row)) { IsAsked = isAsked },
    ];

    private static bool IsAsked(DesignUpgrade.Data row, int level) =>
        GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()?._criteriaData is { _type: (int)TYPE.Stat_LevelUp_Target } goal
            && goal.MatchesFirst(row._id) && level < goal._value;

    private static List<string> FindTraining(DesignUpgrade.Data row)
    {
        var tab = row._type == TrainingType.Stat ? "Stat" : "Upgrade";

        // The screen opens on the trainings. The button is found by id: its place changes when others reach their last level.
        return OpenMenu("Character",
            [.. row._type == TrainingType.Stat ? [] : new[] { $"{Character}/Filter/{tab}" },
             $"{Character}/{tab}Root/ScrollView/Grid/[{row._id}]/State/Normal/Use/On+"]);
    }

    /// <summary>The worn pieces come first: the others' levels add up for long before the combat power shows them.</summary>
    private static IEnumerable<Level> GearLevels() =>
        from slot in GearWorths.Keys
        from row in Rows(slot)
        let isWorn = Gear.IsEquip(row._itemId)
        where isWorn || slot == Slot.Weapon
        orderby isWorn descending
        let price = isWorn ? Gear.GetNextLevelPrice(row) : Gear.GetAllLevelsPrice(row)
        where price is not null
        select new Level(isWorn ? GearWorths[slot] : SpareWeaponWorth, price.Value,
            CheckConsume.CheckConsumeResult(row._needItemType, price.Value), () => RaisePiece(row));

    private static IEnumerable<Level> HeroLevels() => PartyManager.Instance.GetCurrentPartyBattleCharacter() is { } hero
        && HeroRules.NextLevelPrice(hero) is { Count: > 0 } price
            ? [new Level(HeroWorth, price.GetAt(0).Value, CheckConsume.CheckConsumeResult(price),
                static () => OpenMenu("Character", $"{Character}/SubFunction/Banner/Heroes", "Prefab_Popup_Heroes/Owned/Level/Button+"))]
            : [];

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

    private static List<string> OpenMenu(string menu, params string[] steps) => [$"GlobalMenu/Menu/{menu}", .. steps];

    /// <summary>The way of the guide's own goal of that kind; null when it has none.</summary>
    /// <param name="matches">Gets what the goal is about, such as an outfit.</param>
    private static List<string>? AsForGoal(TYPE type, Predicate<int> matches) =>
        TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)type)
            .Find(row => matches(row._criteriaData._conditionList.FirstOrDefault()))?._step;

    /// <summary>The next level of something.</summary>
    /// <param name="Worth">The combat power that it brings, in thousandths of all.</param>
    private sealed record Level(double Worth, long Price, bool CanPay, Func<List<string>> FindWay)
    {
        /// <summary>By the guide.</summary>
        public bool IsAsked { get; init; }

        /// <summary>The price of a thousandth, in steps by which the pointer may turn to something else.</summary>
        public int PriceBand => (int)Math.Floor(Math.Log(Price / Worth, SwitchFactor));
    }
}
