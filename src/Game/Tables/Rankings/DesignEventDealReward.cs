namespace Brimoth;

/// <summary>The rewards for the damage done to event bosses, in groups.</summary>
public sealed class DesignEventDealReward()
    : KeyTable<int, DesignEventDealReward.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The player's claims count through a group's lists in this order, each by rising points.</summary>
    private Dictionary<int, OrderedDictionary<Data.DealType, List<Data>>> _dicGroupData = [];

    public OrderedDictionary<Data.DealType, List<Data>>? GetDataGroup(int group) => _dicGroupData.GetValueOrDefault(group);

    public List<Data>? GetData(int group, Data.DealType dealType) => GetDataGroup(group)?.GetValueOrDefault(dealType);

    /// <summary>The highest sum that a group asks for; 0 when it asks for none.</summary>
    public double GetMaxAccumulatePoint(int group) => GetData(group, Data.DealType.Accumulate) is [.., var last] ? last.point : 0;

    public override void CalcData()
    {
        base.CalcData();
        _dicGroupData = GroupRows(row => row.group).ToDictionary(
            group => group.Key,
            group => new OrderedDictionary<Data.DealType, List<Data>>(group.Value.GroupBy(row => row.dealType)
                .Select(deal => KeyValuePair.Create(deal.Key, deal.OrderBy(row => row.point).ToList()))));
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int group = r.Int("group");
        public readonly DealType dealType = r.Enum<DealType>("dealType");
        public readonly RewardResetType rewardResetType = r.Enum<RewardResetType>("rewardResetType");
        public readonly double point = r.Double("point");
        public readonly int rewardItemType = r.Int("rewardItemType");
        public readonly long rewardItemValue = r.Long("rewardItemValue");
        public readonly int mailboxId = r.Int("mailboxId");

        public enum DealType
        {
            None = 0,

            /// <summary>The best single fight.</summary>
            Maximum = 1,

            /// <summary>The damage of all fights added up.</summary>
            Accumulate = 2,

            Max = 3,
        }

        public enum RewardResetType
        {
            EventTime = 0,
            Day = 1,
            Week = 2,
            Max = 3,
        }

        public DesignMailbox.Data? GetMailbox() => TableManager.Get<DesignMailbox>()?.GetData(mailboxId);
    }
}
