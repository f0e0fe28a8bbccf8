using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>Rewards for being in the game at a time, or for staying.</summary>
public sealed class EventAccess : EventList
{
    /// <summary>The steps in the order in which they open, each with its computed fields up to date.</summary>
    public List<Data> CalcSteps()
    {
        var isKeep = _eventType == eventType.accessKeep;
        var rows = _dataList.OfType<Data>();
        List<Data> steps = [.. isKeep ? rows.OrderBy(row => row._idx) : rows.OrderBy(row => (row._day, row._startTime, row._endTime))];
        if (_userData is EventAccessUserData record)
        {
            foreach (var (index, step) in steps.Index())
            {
                if (isKeep)
                {
                    step.CalcAccessKeep(index, record);
                }
                else
                {
                    step.CalcAccess(record);
                }
            }
        }

        return steps;
    }

    protected override bool HasNews() => CalcSteps().Exists(step => step.GetState() == RewardState.Ready);

    public sealed class Data : EventListData
    {
        public int _idx;
        public DateTime _startTime;
        public DateTime _endTime;

        /// <summary>Minutes to stay since the last claim of the day.</summary>
        public int _value1;
        public int _mailboxId;
        public byte _day;
        public string _itemIds = "";
        public string _itemCounts = "";

        /// <summary>What a missed step costs.</summary>
        public long _buyPrice;

        // ---- Computed by the client

        [JsonIgnore]
        public bool _isReward;

        [JsonIgnore]
        public bool _isComplete;

        [JsonIgnore]
        public bool _isPrevComplete;

        /// <summary>Of a step for staying, the seconds still to stay. Of any other, -1 once it was missed.</summary>
        [JsonIgnore]
        public double _remainSeconds;

        /// <summary>Its window had closed before the player came.</summary>
        [JsonIgnore]
        public bool IsMissed => !_isComplete && _remainSeconds < 0;

        public RewardState GetState() => _isReward ? RewardState.Taken : _isComplete ? RewardState.Ready : RewardState.Waiting;

        /// <summary>None when the two lists differ in length; a pair that is no numbers is left out.</summary>
        public List<ItemReward> GetRewards()
        {
            var ids = _itemIds.Split(',', StringSplitOptions.RemoveEmptyEntries);
            var counts = _itemCounts.Split(',', StringSplitOptions.RemoveEmptyEntries);
            return ids.Length == counts.Length ? [.. ids.Zip(counts, ReadReward).OfType<ItemReward>()] : [];

            static ItemReward? ReadReward(string id, string count) =>
                int.TryParse(id, out var itemId) && long.TryParse(count, out var amount) ? new(itemId, amount) : null;
        }

        /// <summary>Complete when the player was there in the step's window: since his arrival, or before an earlier logout.</summary>
        public void CalcAccess(EventAccessUserData userData)
        {
            var now = Util.GetCurrentTime();
            var arrival = (SceneDirector.GetCurScene() as MainScene)?._enterTime ?? now;
            _isReward = userData._list.Exists(claim => claim.rewardId == _idx);
            var isMissed = _endTime < arrival && !userData._visits.Exists(visit => visit.rewardId == _idx);
            _isComplete = _isReward || (_startTime <= now && !isMissed);
            _remainSeconds = !_isComplete && isMissed ? -1 : 1;
        }

        /// <summary>Complete once the step before was claimed today, and this one's minutes have passed since the last claim.</summary>
        /// <param name="rowCount">The steps before this one.</param>
        public void CalcAccessKeep(int rowCount, EventAccessUserData userData)
        {
            var now = Util.GetCurrentTime();
            var today = userData._list.FindAll(claim => claim._rewardTime.Date == now.Date);
            var lastClaim = today.Count > 0 ? today.Max(claim => claim._rewardTime) : DateTime.MinValue;
            _isReward = today.Exists(claim => claim.rewardId == _idx);
            _isPrevComplete = today.Count >= rowCount;
            _remainSeconds = _isReward ? 0 : (lastClaim.AddMinutes(_value1) - now).TotalSeconds;
            _isComplete = _isReward || (_isPrevComplete && _remainSeconds <= 0);
        }
    }
}
