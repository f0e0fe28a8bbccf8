/*
 * Finds bonuses in the hero tables that have no effect there. It collects the ids of the
 * ContentsFunction rows whose function type is in a fixed set, then looks for these ids in one
 * column of each hero table. Tables that aren't loaded are passed over.
 */
using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Pack;

/// <summary>Some bonuses count only when the whole account has them: as a hero's own they would do nothing.</summary>
internal sealed class HeroChecks(Tables tables)
{
    /// <summary>
    /// Each table with the column that holds ids of ContentsFunction rows; a new table of hero
    /// bonuses must be added here to be checked.
    /// </summary>
    private static readonly (string Table, string Column)[] OwnBonuses =
    [
        ("Character", "contentsFunctionType"),
        ("CharacterMagic", "contentsFunctionType"),
        ("CharacterEnchant", "needItemContentsFunctionType"),
    ];

    /// <summary>The battle applies these to a hit without asking whose it is.</summary>
    private static readonly HashSet<string> AccountOnly =
    [
        .. new[]
        {
            FunctionType.normal_monster_damage_up, FunctionType.boss_monster_damage_up, FunctionType.continual_hit,
            FunctionType.hp_percent_damage_up, FunctionType.hp_percent_damage_down, FunctionType.emergency_damage_down,
            FunctionType.maximum_damage, FunctionType.block, FunctionType.avoid, FunctionType.around_damage_up_under,
            FunctionType.around_damage_up_more, FunctionType.around_damage_down_more, FunctionType.hp_over_attack,
            FunctionType.hp_under_defence, FunctionType.time_hit_attack,
        }.Select(type => $"{(int)type}"),
    ];

    public void Run()
    {
        // Without this table no id can be traced to its function type, so there is nothing to
        // compare.
        if (!tables.Names.Contains("ContentsFunction"))
        {
            return;
        }

        // Types are compared as the decimal text of the enum's number, which is how the set holds
        // them. A row without a type counts as "", which no number matches.
        var useless = tables.Get("ContentsFunction").Where(kind => AccountOnly.Contains(kind.GetValueOrDefault("functionType", "")))
            .Select(kind => kind["id"]).ToHashSet();
        foreach (var (table, column) in OwnBonuses.Where(own => tables.Names.Contains(own.Table)))
        {
            foreach (var row in tables.Get(table))
            {
                // A cell may list several ids. The first useless one is reported, so a cell with
                // two of them gives one message, and the second shows once the first is gone.
                if (UtilXml.Split(row.GetValueOrDefault(column, "")).FirstOrDefault(useless.Contains) is { } id)
                {
                    tables.Report(table, row, column, $"gives a hero the bonus {id}, which only counts for the whole account.");
                }
            }
        }
    }
}
