namespace Brimoth;

/// <summary>Rewards for reaching team levels in time.</summary>
public sealed class EventTeamLevel : EventList
{
    public sealed class Data : EventListData
    {
        public int _idx;
        public DateTime _startTime;
        public DateTime _endTime;
        public DateTime _joinEndTime;
        public int _levelMin;
        public int _levelMax;
        public List<rewardData> _rewardList = [];

        public sealed class rewardData
        {
            /// <summary>The team level that opens it.</summary>
            public int _rewardLevel;
            public int _rewardType;
            public int _rewardValue;
            public int _mailId;
        }
    }
}
