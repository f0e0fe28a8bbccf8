/*
 * Computes what a stage yields on average over a number of minutes, without drawing random
 * numbers. Of turns the minutes into kills, spreads them over the monsters that Monsters lists
 * with their shares, and adds up experience and drops as fractions. Rounding comes only at the
 * end.
 */
namespace Brimoth.GameServer;

/// <summary>The average of so many minutes on a stage: every drop counts with its share and chance.</summary>
public readonly record struct OfflineEarnings(List<ItemReward> Rewards, long Exp)
{
    /// <summary>
    /// Used when the stage sets no positive count of its own.
    /// </summary>
    private const int KillsPerMinute = 6;

    public static OfflineEarnings Of(DesignStage.Data stage, int minutes, IStatOwner hero)
    {
        var perMinute = stage._accessRewardCount > 0 ? stage._accessRewardCount : KillsPerMinute;
        // For example, 60 minutes at 6 kills and a percentage of 0.5 make 180 kills.
        var kills = minutes * perMinute * (double)stage._accessRewardPercentage;
        var items = Call.Table<DesignItem>();
        var drops = new OrderedDictionary<int, double>();
        var exp = 0.0;
        foreach (var (monster, share) in Monsters(stage))
        {
            exp += kills * share * hero.GetStat((int)FunctionType.monster_exp, monster._rewardExp, 0, stage);
            for (var i = 0; i < monster._reward.Count; i++)
            {
                var (id, count) = (monster._reward[i]._itemId, monster._reward[i]._count);
                var kind = items.GetData(id)?._detailType ?? 0;
                var chance = hero.GetStat((int)FunctionType.monster_drop_percentage, monster._rewardItemSeed[i], kind, stage);
                var amount = hero.GetStat((int)FunctionType.monster_drop_count, count, id, stage);
                // The clamp gives even a chance of zero one part in SeededDraws.Certain, and none
                // counts as more than certain.
                var dropCount = kills * share * Math.Clamp(chance, 1, SeededDraws.Certain) / SeededDraws.Certain;
                drops[id] = drops.GetValueOrDefault(id) + (dropCount * amount);
            }
        }

        // An item is dropped when its sum over all monsters stays below one; otherwise the
        // fraction is cut, so 2.9 pays 2.
        return new([.. drops.Where(drop => drop.Value >= 1).Select(drop => new ItemReward(drop.Key, (long)drop.Value))], (long)exp);
    }

    private static IEnumerable<(DesignCharacter.Data Monster, double Share)> Monsters(DesignStage.Data stage)
    {
        var characters = Call.Table<DesignCharacter>();
        var groups = Call.Table<DesignCharacterGroup>();
        // At least 1, so that a stage without seeds causes no division by zero.
        double all = Math.Max(1, stage._respawnCharacterGroupSeed.Sum());
        foreach (var (group, seed) in stage._respawnCharacterGroup.Zip(stage._respawnCharacterGroupSeed))
        {
            var members = groups.GetData(group) ?? [];
            foreach (var member in members)
            {
                if (characters.GetData(member._characterId) is { } monster)
                {
                    // A group's share is split evenly among its members: with seeds 30 and 70,
                    // each of two members of the first group gets 0.15.
                    yield return (monster, seed / all / members.Count);
                }
            }
        }
    }
}
