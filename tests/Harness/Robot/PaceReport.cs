using System.Globalization;
using static System.FormattableString;
using FormatType = Brimoth.DesignContentsFunction.Data.FormatType;
using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Harness;

/// <summary>The robot's run as text. Its game must still be running.</summary>
public static class PaceReport
{
    /// <summary>Equipment, books and pets have higher numbers.</summary>
    private const int LastCurrency = 999;

    private static readonly TimeSpan LongGoal = TimeSpan.FromMinutes(2);

    /// <summary>The days that are told apart in the tables.</summary>
    public static int[] ReportedDays { get; } = [1, 3, 7, 14, 30];

    /// <summary>Where the account stands now.</summary>
    public static string Day(Diary diary) =>
        Invariant($"{diary.Wins.Count} stages, level {Global.Instance.GetUserLevel()}, power {Advance.Power:N0}")
        + $"\n  {Shares()}\n  {Worlds(diary)}";

    /// <summary>The power, the gems earned in all, what the guide asks for, and in how many other worlds a floor could be won with ease.</summary>
    public static string Visit(Diary diary) =>
        Invariant($"power {Advance.Power:N0}  gems {diary.Ledger.GetValueOrDefault(Gems).Earned:N0}  easy {EasyWorlds()}  ")
        + $"{Guide.Goal} {GuideGoal.Current?.ProgressText}";

    private static int EasyWorlds() => TableManager.Require<DesignWorld>()._data.Count(world => !world.IsNormalWorld()
        && TableManager.Require<DesignStage>().GetStage(world._id, WorldEntry.GetNextStage(world._id)) is { } next
        && !StageManager.Instance.IsClear(next) && StageManager.Instance.IsOpen(next) && Advance.Power >= 2 * next._minBattlePoint);

    public static IEnumerable<string> Stages(Diary diary) => diary.Wins.Select(win => Invariant(
        $"stage {win.StageId,2}  day {win.Day}  {win.Played.TotalMinutes,5:F1} min  level {win.Level,3}  deaths {win.Deaths,2}  ")
        + Invariant($"power {win.Power,11:N0} of {win.AskedPower,11:N0}  {string.Join(", ", OpenedBy(win.StageId))}"));

    public static IEnumerable<string> Goals(Diary diary) => diary.Goals.Select(Describe);

    /// <summary>The goals at which the guide stood for long.</summary>
    public static IEnumerable<string> SlowGoals(Diary diary) =>
        diary.Goals.Where(goal => goal.Duration > LongGoal && goal.Text.Length > 0).Select(Describe);

    /// <summary>For who presses only what the guide shows: how long he has stood before one stage at most, and what he was led to spend.</summary>
    public static string Guided(Diary diary)
    {
        var wins = diary.Wins.Select(static win => (Stage: $"stage {win.StageId}", win.Played)).Append((Stage: "the end", diary.Played)).ToList();
        var (stage, minutes) = wins.Zip(wins.Prepend((Stage: "", Played: default)), static (win, before) => (win.Stage, (win.Played - before.Played).TotalMinutes))
            .MaxBy(static stand => stand.TotalMinutes);
        return Invariant($"longest stand {minutes:F0} min before {stage}, gems spent {diary.Ledger.GetValueOrDefault(Gems).Spent:N0}");
    }

    /// <summary>How the bosses of the road fell, and those of each other world.</summary>
    public static IEnumerable<string> Duels(IReadOnlyCollection<Duel> duels) =>
        from duel in duels
        group duel by duel.Stage.GetDesignWorld()! into world
        orderby !world.Key.IsNormalWorld(), world.Key._id
        from line in world.Key.IsNormalWorld() ? world.GroupBy(duel => duel.Stage._id).Select(tries => Describe([.. tries])) : [Describe([.. world])]
        select line;

    /// <summary>What came and went of each currency.</summary>
    public static IEnumerable<string> Goods(Diary diary) =>
        from entry in diary.Ledger
        where entry.Key is <= LastCurrency and not (Gems or Lanterns)
        let account = entry.Value
        select Invariant($"item {entry.Key,3} {Texts.ItemName(entry.Key),-26} earned {account.Earned,14:N0}  spent {account.Spent,14:N0}")
            + Invariant($"  {100.0 * account.Spent / account.Earned,3:F0}%");

    /// <summary>What single days brought and took of each currency, and how much was left: what idles or runs short shows here.</summary>
    /// <param name="ledgers">The sums at the end of each day.</param>
    public static IEnumerable<string> GoodsByDay(List<Dictionary<int, Diary.Account>> ledgers) =>
        from item in ledgers[^1].Keys
        where item is <= LastCurrency and not (Gems or Lanterns)
        let days = ReportedDays.Where(day => day <= ledgers.Count).Select(day =>
        {
            var (earned, spent) = ledgers[day - 1].GetValueOrDefault(item);
            var before = day > 1 ? ledgers[day - 2].GetValueOrDefault(item) : default;
            return $"day {day}: +{Short(earned - before.Earned)} -{Short(spent - before.Spent)} ={Short(earned - spent)}";
        })
        select $"{Texts.ItemName(item),-26} {string.Join("  ", days.Select(day => $"{day,-32}"))}".TrimEnd();

    /// <summary>What the last day has brought of each item, or an average day where that is more.</summary>
    /// <param name="ledgers">The sums at the end of each day.</param>
    public static Dictionary<int, double> Income(List<Dictionary<int, Diary.Account>> ledgers)
    {
        var yesterday = ledgers.Count > 1 ? ledgers[^2] : [];
        return ledgers[^1].ToDictionary(
            entry => entry.Key,
            entry => Math.Max((double)entry.Value.Earned / ledgers.Count, entry.Value.Earned - yesterday.GetValueOrDefault(entry.Key).Earned));
    }

    /// <summary>
    /// How much strength a day's income would buy, of each kind of growth the best step: in brackets what it gains, and the part of a day's
    /// income that it costs. What only brings gold, experience and finds is marked so.
    /// </summary>
    /// <param name="days">The next steps at the end of each day.</param>
    public static IEnumerable<string> Growth(SortedDictionary<int, List<GrowthStep>> days) =>
        from name in days.Values.SelectMany(steps => steps).Select(step => step.Name).Distinct()
        let best = days.Values.Select(steps => steps.Where(step => step.Name == name).MaxBy(step => (step.StrengthPerDay, step.LootPerDay))).ToList()
        let cells = days.Keys.Zip(best, (day, step) => $"{$"day {day}: {Describe(step)}",-38}")
        let currency = Texts.ItemName(best.FindLast(step => step is not null)!.Item)
        orderby currency, name
        select $"{currency,-22} {name,-36} {string.Concat(cells)}".TrimEnd();

    public static string Errands(Diary diary) =>
        "minutes of errands: " + string.Join(", ", diary.Errands.Select(errand => Invariant($"{errand.Key} {errand.Value.TotalMinutes:F0}")));

    /// <summary>How far the other worlds are won, as "id:stage/stages", and the best scores.</summary>
    private static string Worlds(Diary diary)
    {
        var (stages, table) = (StageManager.Instance, TableManager.Require<DesignStage>());
        var won = TableManager.Require<DesignWorld>()._data.Where(world => !world.IsNormalWorld() && table.GetLastStage(world._id) > 1)
            .Select(world => $"{world._id}:{stages.GetLastStage(world._id)}/{table.GetLastStage(world._id)}");
        var scores = diary.Scores.Select(score => Invariant($"{score.Key}:{score.Value:G2}"));
        return $"worlds {string.Join(' ', won)}\n  scores {string.Join(' ', scores)}";
    }

    /// <summary>Each kind of growth with its share of attack, health and defence as they are now.</summary>
    private static string Shares()
    {
        var gains = GrowthSources().Select(source => (source.Name, Gain: LogGain(source.Bonuses))).ToList();
        var total = gains.Sum(source => source.Gain);
        return string.Join(", ", gains.Select(source => Invariant($"{source.Name} {100 * source.Gain / total:F1}%")));
    }

    private static string Short(long count) => Invariant($"{count:G3}").Replace("E+0", "e", StringComparison.Ordinal);

    private static string Describe(GrowthStep? step)
    {
        if (step is null)
        {
            return "-";
        }

        var isLoot = step is { Strength: 0, Loot: > 0 };
        var (gain, perDay) = isLoot ? (step.Loot, step.LootPerDay) : (step.Strength, step.StrengthPerDay);
        return Invariant($"{Short(perDay)}%{(isLoot ? " loot" : "")} ({gain:0.##}% for {100 * step.Days:0.##}%)");
    }

    private static string Short(double percent) => percent.ToString(percent < 10 ? "0.##" : "N0", CultureInfo.InvariantCulture);

    private static string Describe(Diary.Goal goal) => Invariant(
        $"guide {goal.Start.TotalMinutes,5:F1} + {goal.Duration.TotalMinutes,4:F1} min  level {goal.Level,3}  power {goal.Power,8:N0}  ")
        + Invariant($"gold {goal.Gold,11:N0}  {goal.Text}");

    /// <summary>The middle of the duels that were won and, of several, the least and the most.</summary>
    private static string Describe(List<Duel> duels)
    {
        var (stage, won) = (duels[0].Stage, duels.FindAll(duel => duel.IsWon));
        var place = stage.GetDesignWorld()!.IsNormalWorld() ? stage._id : stage._worldId;
        var fates = Invariant($"boss {place,4}  lost {duels.Count - won.Count,2}  won {won.Count,2}");
        return won.Count == 0 ? fates : $"{fates}  at {Span(duel => duel.Power, "F2")} of the power  {Span(duel => duel.Seconds, "F0")} s  "
            + $"tricks {Span(duel => duel.Tricks, "0.#")} of {Span(duel => duel.KnownTricks, "0.#")}  "
            + $"lowest health {Span(duel => 100 * duel.LowestHealth, "F0")}%  faced {Span(duel => 100 * duel.Faced, "F0")}%";

        string Span(Func<Duel, double> value, string format)
        {
            var sorted = won.Select(value).Order().ToList();
            var middle = (sorted[(sorted.Count - 1) / 2] + sorted[sorted.Count / 2]) / 2;
            var (least, median, most) = (Text(sorted[0]), Text(middle), Text(sorted[^1]));
            return least == most ? median : $"{median} ({least} to {most})";

            string Text(double number) => number.ToString(format, CultureInfo.InvariantCulture);
        }
    }

    private static IEnumerable<string> OpenedBy(int stageId)
    {
        var config = TableManager.Require<DesignGameConfig>();
        (string Name, int StageId)[] features =
        [
            ("ad buffs", Opens("open_AdsBuff")), ("characteristics", Opens("openMenu_Characteristic")), ("dungeon", config._openMenuDungeon),
            ("habits", config._passiveSlotOpenStage[0]), ("belts", Opens("openMenu_Accessory")), ("town", Opens("openMenu_Town")),
            ("pets", config._openMenuPet), ("treasures", int.Parse(config._openMenuTreasure![1], null)), ("rings", Opens("openMenu_Charm")),
            ("mastery", Opens("openMenu_mastery")), ("patterns", config._openMenuPattern), ("soul stones", Opens("openMenu_soulStone")),
            ("altar", Opens("openMenu_Altar")), ("world boss", Opens("openMenu_worldBoss")),
        ];
        return features.Where(feature => feature.StageId == stageId).Select(feature => feature.Name);

        static int Opens(string key) => TableManager.GameConfig(key, 0);
    }

    private static (string Name, List<ContentsFunctionData> Bonuses)[] GrowthSources() =>
    [
        ("worn gear", EquipmentManager.Instance.GetEquipContentsFunctionList()),
        .. new BonusSource[]
        {
            UpgradeManager.Instance, EquipmentManager.Instance, SkillManager.Instance, LegendManager.Instance, RelicManager.Instance,
            PetManager.Instance, PatternManager.Instance, CharacteristicManager.Instance, MasteryManager.Instance, AltarManager.Instance,
            TreasureManager.Instance, KeepMarkManager.Instance, TownManager.Instance, RandomOptionManager.Instance,
            ZodiacSignManager.Instance, StageManager.Instance,
        }.Select(source => (source.GetType().Name.Replace("Manager", "", StringComparison.Ordinal), source.GetContentsFunctionList())),
    ];

    /// <summary>Factors multiply, so their logarithms can be shared out.</summary>
    private static double LogGain(List<ContentsFunctionData> bonuses)
    {
        var hero = TableManager.Require<DesignCharacter>().Require(TableManager.GameConfig("default_character", 0));
        return bonuses.Sum(bonus => (FunctionType)bonus.GetDesign()!._functionType switch
        {
            FunctionType.character_attack => LogGain(bonus, hero._attack),
            FunctionType.character_hp => LogGain(bonus, hero._hp),
            FunctionType.character_defence => LogGain(bonus, hero._defence),
            _ => 0,
        });
    }

    private static double LogGain(ContentsFunctionData bonus, double baseValue) => Math.Log(bonus.GetDesign()!._formatType switch
    {
        FormatType.MultiplyMultiply => bonus._value,
        FormatType.Multiply => 1 + bonus._value,
        _ => 1 + (bonus._value / baseValue),
    });
}
