/*
 * Looks up package rewards by shop id and then by day, through the keys handed to IdTrackTable.
 */
namespace Brimoth;

/// <summary>What a monthly package gives on each day.</summary>
public sealed class DesignShopReward() : IdTrackTable<DesignShopReward.Data>(
    r => new Data(r), row => row._id, row => row._shopId, row => row._rewardDay, unique: true)
{
    public Dictionary<int, Data>? GetShopReward(int shopId) => GetTrack(shopId);

    public Data? GetShopReward(int shopId, int rewardDay) => GetData(shopId, rewardDay);

    /// <summary>
    /// Takes the highest day, not the number of days: rewards on days 1, 2 and 30 give 30. A shop
    /// id without a track gives 0.
    /// </summary>
    public int GetMaxRewardDay(int shopId) => GetTrack(shopId)?.Keys.Max() ?? 0;

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _shopId = r.Int("shopId");
        public readonly int _rewardDay = r.Int("rewardDay");
        public readonly int _mailId = r.Int("mailId");
        public readonly List<ItemReward> _rewards = r.Rewards("rewardItemType", "rewardItemValue");
    }
}
