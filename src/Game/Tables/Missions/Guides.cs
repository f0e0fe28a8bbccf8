/*
 * Keeps two tables: the chain of guide missions, and the contents that open as the player moves
 * along it. Both sort _data by order in CalcData after the base step. For the missions that sort
 * carries the logic, since GetNext takes the first row with a higher order than the current one.
 */
namespace Brimoth;

/// <summary>The chain of missions that leads a player through the game.</summary>
public sealed class DesignGuideMission()
    : KeyTable<int, DesignGuideMission.Data>(r => new Data(r), row => row._id, logDuplicates: true)
{
    /// <summary>
    /// Scans the rows on each call and returns a new list, empty when no mission has the type.
    /// </summary>
    public List<Data> GetDataFromCriteria(int criteriaType) =>
        [.. Indexed.Where(row => row._criteriaData._type == criteriaType)];

    /// <summary>The next one in the chain; null after the last and for an unknown id.</summary>
    public Data? GetNext(int id)
    {
        if (GetData(id) is { } current)
        {
            foreach (var row in _data)
            {
                // Strictly greater, so orders need to be distinct: with 10, 20, 20, 30, the step
                // from 10 gives the first 20, and from there the next is 30, passing over the
                // second 20. Gaps between orders do no harm.
                if (row._order > current._order)
                {
                    // Being the first match in sorted rows, this is the nearest higher order.
                    return row;
                }
            }
        }

        return null;
    }

    public int Sort(Data a, Data b) => a._order.CompareTo(b._order);

    public override void CalcData()
    {
        base.CalcData();
        // Without this sort GetNext could jump ahead to a later mission that merely stands earlier
        // in the table.
        _data.Sort(Sort);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _order = r.Int("order");
        public readonly CriteriaData _criteriaData = r.Criteria();
        public readonly int _rewardItemType = r.Int("rewardItemType");
        public readonly long _rewardItemValue = r.Long("rewardItemValue");

        /// <summary>Paths of objects that a tutorial points at, one after the other.</summary>
        public readonly List<string> _step = r.Steps();

        public DesignCriteria.Data? GetDesignCriteria() => TableManager.Get<DesignCriteria>()?.GetData(_criteriaData._type);

        /// <summary>
        /// A type of 0 or less gives an empty list, so callers can loop over the result without a
        /// null test.
        /// </summary>
        public List<ItemReward> GetRewardList() =>
            _rewardItemType > 0 ? [new ItemReward(_rewardItemType, _rewardItemValue)] : [];

        /// <summary>
        /// Only condition1 is compared; condition2 has no effect on the result.
        /// </summary>
        public bool CheckCondition(int condition1, int condition2) => _criteriaData.MatchesFirst(condition1);
    }
}

/// <summary>Things to try that open once the guide mission has passed a given one.</summary>
public sealed class DesignGuideContents() : KeyTable<int, DesignGuideContents.Data>(r => new Data(r), row => row.id)
{
    public int Sort(Data a, Data b) => a.order.CompareTo(b.order);

    public override void CalcData()
    {
        base.CalcData();
        // Rows that share an order may come out either way round, as List.Sort is not stable.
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
        }

        /// <summary>
        /// Follows the same rule as the guide missions: one reward for a type above 0, otherwise an
        /// empty list.
        /// </summary>
        public List<ItemReward> GetRewardList() => rewardType > 0 ? [new ItemReward(rewardType, rewardValue)] : [];
    }
}
