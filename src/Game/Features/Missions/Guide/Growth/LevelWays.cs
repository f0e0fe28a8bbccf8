using static Brimoth.GuidePath;
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;
using TrainingType = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>The levels that compete for gold or for power-up points.</summary>
internal static class LevelWays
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

    /// <summary>The same for a level of a worn pattern.</summary>
    private const double PatternWorth = 2;

    /// <summary>The same for a new treasure.</summary>
    private const double TreasureWorth = 3;

    /// <summary>A level that the guide asks for comes before others, unless they are so many times as cheap.</summary>
    private const int Urgency = 8;

    private const string UpgradeButton = "/State/Normal/Use/On+";
    private const string OneLevelAtOnce = "SubFunction/Buttons/Upgrade/1[Off]?";

    public static GrowthWay[] All { get; } =
    [
        new(GrowthTurn.Gold, static () =>
            PricedLevel.Rank([.. Upgrades(TrainingType.Stat), HeroLevel(), .. WornGear(), .. SpareWeapons(), .. PatternLevels(), NewTreasure()])),
        new(GrowthTurn.Goods, static () => PricedLevel.Rank(Upgrades(TrainingType.Upgrade))),
    ];

    /// <summary>What the guide asks for comes first, then what brings most.</summary>
    private static IEnumerable<PricedLevel> Upgrades(TrainingType type) => TableManager.Require<DesignUpgrade>().GetDataList(type)!
        .Where(static row => UpgradeWorths.ContainsKey(row._id) && UpgradeManager.Instance.IsOpenUpgrade(row._id)
            && UpgradeManager.Instance.GetLevel(row._id) < row.MaxLevel())
        .Select(NextUpgrade)
        .OrderByDescending(static level => level.IsAsked).ThenByDescending(static level => level.Worth);

    private static PricedLevel NextUpgrade(DesignUpgrade.Data row)
    {
        var level = UpgradeManager.Instance.GetLevel(row._id);
        var price = UpgradeRules.GetPrice(row, level, level + 1);
        var canPay = UpgradeManager.Instance.CheckConsumeResult(row._type, price);
        var isAsked = IsAsked(row, level);
        return new(UpgradeWorths[row._id] * (isAsked ? Urgency : 1), price.GetAt(0).Value, canPay, () => StepsTo(row)) { IsAsked = isAsked };
    }

    private static bool IsAsked(DesignUpgrade.Data row, int level) =>
        GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()?._criteriaData is { _type: (int)TYPE.Stat_LevelUp_Target } goal
            && goal.MatchesFirst(row._id) && level < goal._value;

    /// <summary>The screen opens on the trainings. The button is found by id: its place changes when others reach their last level.</summary>
    private static List<string> StepsTo(DesignUpgrade.Data row) => Through("Character",
        row._type == TrainingType.Stat ? null : $"Filter/{row._type}",
        CanPayPress(row) ? null : OneLevelAtOnce,
        $"{row._type}Root/ScrollView/Grid/[{row._id}]{UpgradeButton}");

    /// <summary>The guide's way to a training or a power-up, for whoever has chosen to buy more levels at once than he can pay.</summary>
    public static List<string> ToPayableLevel(List<string> steps, DesignUpgrade.Data row)
    {
        var last = steps.FindIndex(static step => step.EndsWith(UpgradeButton, StringComparison.Ordinal));
        return last < 0 || CanPayPress(row) ? steps : [.. steps[..last], .. From().Then("Character", OneLevelAtOnce), .. steps[last..]];
    }

    /// <summary>What the player must have for the next level: points that other power-ups hold stay there.</summary>
    public static IEnumerable<KeyValuePair<int, long>> GetNextPrice(DesignUpgrade.Data row)
    {
        var (upgrades, level) = (UpgradeManager.Instance, UpgradeManager.Instance.GetLevel(row._id));
        return UpgradeRules.GetPrice(row, level, level + 1).Select(need =>
            KeyValuePair.Create(need.Key, need.Value + (row._type == TrainingType.Upgrade ? upgrades.GetRefundValue(need.Key) : 0)));
    }

    /// <summary>A press buys as many levels as the player has chosen, up to the last one.</summary>
    private static bool CanPayPress(DesignUpgrade.Data row) => CanPay(row, Option.GetOption(Option.OptionType.CharacterUpgradeCount, 1));

    public static bool CanPay(DesignUpgrade.Data row, int levels = 1)
    {
        var level = UpgradeManager.Instance.GetLevel(row._id);
        return UpgradeManager.Instance.CheckConsumeResult(row._type, UpgradeRules.GetPrice(row, level, Math.Min(level + levels, row.MaxLevel())));
    }

    private static PricedLevel? HeroLevel() => PartyManager.Instance.GetCurrentPartyBattleCharacter() is { } hero
        ? PricedLevel.Of(HeroWorth, HeroRules.NextLevelPrice(hero), static () => HeroWays.OpenHeroes("Level/Button+"))
        : null;

    private static IEnumerable<PricedLevel?> WornGear() =>
        from slot in GearWorths.Keys
        from row in GearWays.GetRows(slot)
        where EquipmentManager.Instance.IsEquip(row._itemId)
        select GearLevel(row, GearWorths[slot], EquipmentManager.Instance.GetNextLevelPrice(row));

    /// <summary>They come after the worn pieces: their levels add up for long before the combat power shows them.</summary>
    private static IEnumerable<PricedLevel?> SpareWeapons() =>
        from row in GearWays.GetRows(Slot.Weapon)
        where !EquipmentManager.Instance.IsEquip(row._itemId)
        select GearLevel(row, SpareWeaponWorth, EquipmentManager.Instance.GetAllLevelsPrice(row));

    private static PricedLevel? GearLevel(DesignEquipment.Data row, double worth, long? price) => price is { } amount
        ? new(worth, amount, CheckConsume.CheckConsumeResult(row._needItemType, amount), () => GearWays.OpenPiece(row, "LvUpBtn+"))
        : null;

    private static IEnumerable<PricedLevel?> PatternLevels() =>
        from worn in Enumerable.Range(1, 3).Select(PatternManager.Instance.GetWorn).OfType<Pattern>()
        select PricedLevel.Of(PatternWorth, PatternRules.GetLevelUpPrice(worn), () => GearWays.OpenPattern(worn._idx, "LvUpBtn+"));

    private static PricedLevel? NewTreasure()
    {
        var treasures = TreasureManager.Instance;
        return StageManager.Instance.IsOpenTreasure() && treasures.GetList().Count < treasures.MaxTreasureCount()
            ? PricedLevel.Of(TreasureWorth, treasures.GetPrice()?._needItem, static () => CollectionWays.Open("Treasure", "Buttons/Make"))
            : null;
    }
}
