/*
 * Loads the things-to-try rows, keyed by id, and keeps them in display order. CalcData runs the
 * base step and then sorts _data by the order column, so code that walks _data meets the rows from
 * lowest to highest order. Each row carries its own reward, which GetRewardList wraps as a list.
 */
namespace Brimoth;

/// <summary>Things to try that open once the guide mission has passed a given one.</summary>
public sealed class DesignGuideContents() : KeyTable<int, DesignGuideContents.Data>(r => new Data(r), row => row.id)
{
    public int Sort(Data a, Data b) => a.order.CompareTo(b.order);

    public override void CalcData()
    {
        base.CalcData();
        // List.Sort is not stable: two rows with the same order may end up either way round.
        _data.Sort(Sort);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");

        /// <summary>A guide mission.</summary>
        public readonly int openCondition = r.Int("openCondition");

        public readonly Type type = r.Enum<Type>("type");
        public readonly int order = r.Int("order");
        public readonly int rewardType = r.Int("rewardType");
        public readonly long rewardValue = r.Long("rewardValue");

        /// <inheritdoc cref="DesignGuideMission.Data._step"/>
        public readonly List<string> step = r.Steps();

        public enum Type
        {
            In_World_Passive = 1,
            Open_SkillPassive = 2,
            Play_PatternDungeon = 3,
            Reward_PatternDungeon = 4,
            Open_Pattern = 5,
            Open_pet = 6,
            Gatcha_pet = 7,
            Equip_pet = 8,
            Play_GuildBattle = 9,
            Open_ZodiacSign = 10,
            Open_Characteristic = 11,
            Open_Heroes = 12,
            Call_Hero = 13,
            Choose_Hero = 14,
        }

        /// <summary>
        /// A rewardType of 0 or less means no reward and gives an empty list, not null.
        /// </summary>
        public List<ItemReward> GetRewardList() => rewardType > 0 ? [new ItemReward(rewardType, rewardValue)] : [];
    }
}
