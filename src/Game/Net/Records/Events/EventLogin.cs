/*
 * Decides from the player's day records whether a login event still runs and whether a reward
 * waits. An empty record keeps the event active. So does a day that was missed, because only the
 * claim flag and the presence of a reward for that day count. The static helpers work on the
 * record alone, without the event's rows.
 */
namespace Brimoth;

/// <summary>Rewards for days on which the player came.</summary>
public sealed class EventLogin : EventList
{
    /// <summary>Until the reward of every day is taken.</summary>
    public override bool IsActive() => base.IsActive() && GetEventData() is Data row && _userData is EventLoginUserData record
        && (record._listData.Count == 0
            || record._listData.Exists(day => !day._checkDayReward && row._rewardData.Exists(reward => reward._day == day._day)));

    protected override bool HasNews() => Data.IsRewardState(_userData as EventLoginUserData);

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

        /// <summary>
        /// A day counts only if the player came and has not claimed: present on day 3 without a
        /// claim gives true, a missed day does not. No record gives false.
        /// </summary>
        public static bool IsRewardState(EventLoginUserData? userData) =>
            userData is not null && userData._listData.Exists(day => day._checkDay && !day._checkDayReward);

        /// <summary>
        /// Entries with day 0 are left out, and no record counts as 0.
        /// </summary>
        public static int GetLoginEventSuccessCount(EventLoginUserData? userData) =>
            userData?._listData.Count(day => day._day != 0 && day._checkDay) ?? 0;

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
