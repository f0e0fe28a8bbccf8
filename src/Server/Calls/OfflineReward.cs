/*
 * Pays the player for time spent away, as an average over the monsters of one stage. The rule ends
 * the time away, takes its minutes and hands them to Pay, which picks a stage, lets
 * OfflineEarnings work out items and experience, and books both. Nothing is rolled at random: each
 * drop is an expected amount, so equal stage, minutes and stats give equal earnings.
 */
namespace Brimoth.GameServer;

/// <summary>What the heroes earned while the player was away.</summary>
public sealed class OfflineReward : Rule<OfflineRewardReq, OfflineRewardAck>
{
    protected override OfflineRewardAck Answer(Call call, OfflineRewardReq request)
    {
        TimeAway.End(call);
        // Zero minutes, no usable stage and no whole item all end in the same silent refusal.
        return TimeAway.Take(call) is > 0 and var minutes && Pay(call, minutes) is { } answer ? answer : throw Refusal.Silent;
    }

    /// <summary>Null when there is nothing to pay: an empty list would open the screen.</summary>
    public static OfflineRewardAck? Pay(Call call, int minutes)
    {
        if (Stage(call) is not { } stage)
        {
            return null;
        }

        var earned = OfflineEarnings.Of(stage, minutes, call.Stats);
        // Without a whole item the experience is not booked either, and _offlineTime keeps its old
        // value.
        if (earned.Rewards.Count == 0)
        {
            return null;
        }

        call.Purse.Gain(earned.Rewards);
        call.GainExp(earned.Exp);
        call.Account.Notes._offlineTime = call.Now;
        return new()
        {
            _stageId = stage._id,
            _rewardTime = minutes,
            _exp = $"{earned.Exp}",
            _rewardList = earned.Rewards,
        };
    }

    /// <summary>The stage last played, when the player may be there; else the furthest one cleared.</summary>
    public static DesignStage.Data? Stage(Call call)
    {
        var stages = Call.Table<DesignStage>();
        // A missing or unreadable saved value makes TryParse fail, which leads to the fallback
        // below. A saved stage counts only if it still exists, lies in a normal world and is open
        // to the player.
        if (int.TryParse(call.Account.Find(SaveType.LastPlayStage)?._value, out var last)
            && stages.GetData(last) is { } played && played.GetDesignWorld()?.IsNormalWorld() == true && call.Stages.IsOpen(played))
        {
            return played;
        }

        // Furthest means the highest stage id. OfType drops records whose stage no longer exists,
        // and MaxBy returns null when none are left.
        return call.Account.Get<GetStageAck>()._list
            .Select(record => stages.GetStage(record._worldId, record._stage))
            .OfType<DesignStage.Data>()
            .Where(stage => stage.GetDesignWorld()?.IsNormalWorld() == true)
            .MaxBy(stage => stage._id);
    }
}

/// <summary>The average of so many minutes on a stage: every drop counts with its share and chance.</summary>
public readonly record struct OfflineEarnings(List<ItemReward> Rewards, long Exp)
{
    /// <summary>
    /// Used when the stage sets no positive kill count of its own.
    /// </summary>
    private const int KillsPerMinute = 6;

    public static OfflineEarnings Of(DesignStage.Data stage, int minutes, IStatOwner hero)
    {
        var perMinute = stage._accessRewardCount > 0 ? stage._accessRewardCount : KillsPerMinute;
        // Ten minutes at 6 kills a minute and a percentage of 0.5 give 30 kills.
        var kills = minutes * perMinute * (double)stage._accessRewardPercentage;
        var items = Call.Table<DesignItem>();
        var drops = new OrderedDictionary<int, double>();
        var exp = 0.0;
        foreach (var (monster, share) in Monsters(stage))
        {
            exp += kills * share * Num.ToLong(hero.GetStat((int)FunctionType.monster_exp, monster._rewardExp, 0, stage));
            // The two lists run in parallel: the seed at index i is the base chance of the reward
            // at index i.
            for (var i = 0; i < monster._reward.Count; i++)
            {
                var (id, count) = (monster._reward[i]._itemId, monster._reward[i]._count);
                var kind = items.GetData(id)?._detailType ?? 0;
                var chance = hero.GetStat((int)FunctionType.monster_drop_percentage, monster._rewardItemSeed[i], kind, stage);
                var amount = hero.GetStat((int)FunctionType.monster_drop_count, count, id, stage);
                // The chance is in ten-thousandths and is held between 1 and 10000. With 30 kills,
                // a share of 0.5, a chance of 2500 and an amount of 2, this adds 30 * 0.5 * 0.25 *
                // 2 = 7.5. The same item from several monsters adds up under one id.
                drops[id] = drops.GetValueOrDefault(id) + (kills * share * Math.Clamp(chance, 1, 10000) / 10000 * amount);
            }
        }

        // Fractions are cut only after summing, so small shares from several monsters can still
        // make a whole item. A total of 7.5 pays 7, and 0.9 is left out.
        return new([.. drops.Where(drop => drop.Value >= 1).Select(drop => new ItemReward(drop.Key, (long)drop.Value))], (long)exp);
    }

    /// <summary>
    /// Splits the kills by group seed, then evenly within the group: with seeds 30 and 10 and two
    /// members in the second group, each of those two gets 10 / 40 / 2 = 0.125.
    /// </summary>
    private static IEnumerable<(DesignCharacter.Data Monster, double Share)> Monsters(DesignStage.Data stage)
    {
        var characters = Call.Table<DesignCharacter>();
        var groups = Call.Table<DesignCharacterGroup>();
        // At least 1, so seeds that sum to zero do not cause a division by zero; being a double,
        // it also keeps the division below from cutting fractions.
        double all = Math.Max(1, stage._respawnCharacterGroupSeed.Sum());
        foreach (var (group, seed) in stage._respawnCharacterGroup.Zip(stage._respawnCharacterGroupSeed))
        {
            var members = groups.GetData(group) ?? [];
            foreach (var member in members)
            {
                // A member without a character row is skipped but still counts in members.Count,
                // so its share goes to no one.
                if (characters.GetData(member._characterId) is { } monster)
                {
                    yield return (monster, seed / all / members.Count);
                }
            }
        }
    }
}
