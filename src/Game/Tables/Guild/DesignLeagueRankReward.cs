/*
 * Finds the rewards for an exact pair of place and reward type. A place without its own row gives
 * null, and so does each lookup before CalcData has filled the index.
 */
namespace Brimoth;

/// <summary>What each place pays in each set of rewards.</summary>
public sealed class DesignLeagueRankReward : Table<DesignLeagueRankReward.Data>
{
    private Dictionary<(int Rank, int RewardType), Data> _dicData = [];

    public Data? GetData(int rank, int rewardType) => _dicData.GetValueOrDefault((rank, rewardType));

    public override void CalcData() => _dicData = IndexBy(row => (row.rank, row.rewardType));

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int rewardType = r.Int("rewardType");
        public readonly int rank = r.Int("rank");
        /// <summary>
        /// The message reads the rank from the row again because a field initializer can't use
        /// another field of the object.
        /// </summary>
        public readonly List<ItemReward> _rewards = r.Rewards("rewardItemType", "rewardItemValue", (items, counts) =>
            $"rewardItemType.Count != rewardItemValue.Count - {r.Int("rank")},{items},{counts}");

        public readonly int mailId = r.Int("mailId");
    }
}
