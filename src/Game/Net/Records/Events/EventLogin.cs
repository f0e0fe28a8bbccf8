namespace Brimoth;

/// <summary>Rewards for days on which the player came.</summary>
public sealed class EventLogin : EventList
{
    public sealed class Data : EventListData
    {
        public const int LOGIN_EVENT_DATA = 25;

        public int _idx;
        public int _conditionType;
        public int _conditionValue;
        public DateTime _startTime;
        public DateTime _endTime;
        public DateTime _allEndTime;
        public EVENT_TYPE _type;
        public int _eventDay;
        public int _successCount;
        public List<LoginEventDataNew> _rewardData = [];
        public List<LoginEventDataNew> _successRewardData = [];

        public enum EVENT_TYPE
        {
            SuccessiveDay = 1,
            AccrueDay = 2,
            TargetDay = 3,
        }

        public sealed class LoginEventDataNew
        {
            public byte _day;
            public int _rewardType;
            public int _rewardValue;
            public int _mailId;
        }

        public sealed class EventLoginDayInfo
        {
            public byte _day;

            /// <summary>The player came on that day.</summary>
            public bool _checkDay;

            /// <summary>The day's reward was taken.</summary>
            public bool _checkDayReward;
        }
    }
}
