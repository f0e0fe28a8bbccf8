/*
 * Reads the ranking tiers, checks them, and picks the one that a player's result earns. Read
 * builds each row, whose constructor rejects bad values, and then refuses a repeated id. CalcData
 * groups the rows by ranking, and GlobalCalcData checks the reward items against DesignItem, so
 * that table must be available by then. GetRewardableData walks a group by rising id and stops at
 * the first match.
 */
namespace Brimoth;

/// <summary>The tiers of each ranking and what they pay. Any fault in it stops the load.</summary>
public sealed class DesignRankingReward : Table<DesignRankingReward.Data>
{
    private Dictionary<int, List<Data>> _dataListPerGroup = [];

    /// <summary>The tiers of a ranking by rising id; null for none.</summary>
    public List<Data>? GetDataListByGroup(int rankingGroupOfWorld) => _dataListPerGroup.GetValueOrDefault(rankingGroupOfWorld);

    /// <summary>The first tier that the player reaches; the ratio is the place in percent of all ranked players.</summary>
    public Data? GetRewardableData(int rankingGroupOfWorld, int rank, int rankRatio, double score) =>
        GetDataListByGroup(rankingGroupOfWorld)?.Find(tier => tier.IsRewardable(rank, rankRatio, score));

    /// <summary>
    /// Sorting by id decides who gets what, because the first matching tier wins. With Rank
    /// conditions 1, 10 and 100 on ids 1, 2 and 3, rank 5 fails the first and gets the second; if
    /// the tier for 100 had the lowest id, it would also take ranks 1 to 10.
    /// </summary>
    public override void CalcData() => _dataListPerGroup = GroupRows(row => row._group, _data.OrderBy(row => row._id));

    public override void GlobalCalcData()
    {
        // Row 0 and an empty column are passed here because no single row is to blame.
        var items = TableManager.Get<DesignItem>() ?? throw new TableException(nameof(DesignRankingReward), 0, "", "No DesignItem.");
        foreach (var row in _data)
        {
            foreach (var line in row._rewards)
            {
                if (items.GetData(line._itemId) is null)
                {
                    // IndexOf counts from 0, so 1 is added to report the first row as 1.
                    throw new TableException(nameof(DesignRankingReward), _data.IndexOf(row) + 1, "rewardItem",
                        "Failed to do GlobalCalcData. A reward item is not exist in item table. "
                        + $"id={row._id}, rewardItemID={line._itemId}");
                }
            }
        }
    }

    protected override Data Read(RowReader row)
    {
        var data = new Data(row);
        // Compares with the rows already in _data, so it relies on earlier rows having been added
        // by the time the next one is read.
        return !_data.Exists(other => other._id == data._id)
            ? data
            : throw row.Error("id", $"Failed to load RankingReward table. Duplicated the id. id={data._id}");
    }

    public sealed class Data
    {
        public readonly int _id;
        public readonly int _group;
        public readonly RewardType _rewardType;
        public readonly long _rewardCondition;
        public readonly List<ItemReward> _rewards;
        public readonly int _mailId;
        public readonly Color _textGradientTop;
        public readonly Color _textGradientBottom;

        public Data(RowReader r)
        {
            // Read first because each message from Check quotes _id.
            _id = r.Int("id");
            _group = r.Int("group");
            _rewardType = r.Enum<RewardType>("rewardType");
            _rewardCondition = r.Long("rewardCondition");
            var (items, values) = (r.Ints("rewardItem"), r.Ints("rewardValue"));
            Check("id", _id >= 1, "The id must be greater than zero.", "");
            // An undefined number has to stop here, or IsRewardable would treat it as a score tier
            // through its default case.
            Check("rewardType", System.Enum.IsDefined(_rewardType), "Unknown the rewardType.", $", rewardType={(int)_rewardType}");
            Check("rewardItem", items.Count > 0, "No reward item.", "");
            // Must come before the loop, which uses one index for both lists; Zip would also
            // silently drop the surplus of the longer one.
            Check("rewardValue", items.Count == values.Count, "The rewardItem and the rewardValue are not equal count.",
                $", rewardItem.Count={items.Count}, rewardValue.Count={values.Count}");
            for (var i = 0; i < items.Count; i++)
            {
                Check("rewardItem", items[i] >= 1, "The reward item must be greater than zero.", $", index={i}, rewardItem={items[i]}");
                Check("rewardValue", values[i] >= 1, "The reward value must be greater than zero.", $", index={i}, rewardValue={values[i]}");
            }

            // Pairs by position: items 3 and 7 with values 100 and 5 become 100 for item 3 and 5
            // for item 7.
            _rewards = [.. items.Zip(values, (item, value) => new ItemReward(item, value))];
            _mailId = r.Int("mailId");
            _textGradientTop = r.Color("textGradientTop");
            _textGradientBottom = r.Color("textGradientBottom");

            // Throws on the first failed check, so later lines can count on all earlier ones.
            void Check(string column, bool isValid, string problem, string details)
            {
                if (!isValid)
                {
                    throw r.Error(column, $"Failed to load RankingReward table. {problem} id={_id}{details}");
                }
            }
        }

        public enum RewardType
        {
            Rank = 1,
            RankRatio = 2,
            Score = 3,
        }

        /// <summary>
        /// Places count downwards and scores upwards, hence the opposite comparisons. Limits are
        /// inclusive: with a condition of 10, rank 10 qualifies and rank 11 does not, while a score
        /// of 10 is enough.
        /// </summary>
        public bool IsRewardable(int rank, int rankRatio, double score) => _rewardType switch
        {
            RewardType.Rank => rank <= _rewardCondition,
            RewardType.RankRatio => rankRatio <= _rewardCondition,
            _ => score >= _rewardCondition,
        };
    }
}
