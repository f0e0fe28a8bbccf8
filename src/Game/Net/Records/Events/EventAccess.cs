using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>Rewards for being in the game at a time, or for staying.</summary>
public sealed class EventAccess : EventList
{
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

        [JsonIgnore]
        public double _remainSeconds;
    }
}
