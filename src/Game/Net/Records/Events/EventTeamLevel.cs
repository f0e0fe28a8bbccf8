/*
 * Offers rewards at team levels and derives the state of each from the player's level and claims.
 * The first row alone decides whether the event is active, while the search for a claimable reward
 * covers all rows. Rewards are identified by their position in the row's list, so reordering it
 * would shift the claims.
 */
namespace Brimoth;

/// <summary>Rewards for reaching team levels in time.</summary>
public sealed class EventTeamLevel : EventList
{
    /// <summary>The event is over as soon as every reward was claimed.</summary>
    public override bool IsActive() =>
        base.IsActive() && GetEventData() is Data row && _userData is EventTeamLevelUserData record && !row.IsClear(record);

    protected override bool HasNews() =>
        _userData is EventTeamLevelUserData record && _dataList.OfType<Data>().Any(row => row.IsRewardState(record));

    public sealed class Data : EventListData
    {
        public int _idx;
        public DateTime _startTime;
        public DateTime _endTime;
        public DateTime _joinEndTime;
        public int _levelMin;
        public int _levelMax;
        public List<rewardData> _rewardList = [];

        /// <summary>
        /// The count test comes first because All is true for an empty list: a row without rewards
        /// is not clear while the record has no entry.
        /// </summary>
        public bool IsClear(EventTeamLevelUserData userData) =>
            userData._rewardList.Count > 0 && Enumerable.Range(0, _rewardList.Count).All(userData.IsTaken);

        public bool IsRewardState(EventTeamLevelUserData userData) =>
            Enumerable.Range(0, _rewardList.Count).Any(index => GetState(userData, index) == RewardState.Ready);

        /// <summary>
        /// A claim outranks the level. For a reward at level 50, level 49 gives Waiting and 50
        /// Ready; without a team level the comparison with null is false, so it stays Waiting.
        /// </summary>
        public RewardState GetState(EventTeamLevelUserData userData, int index) => userData.IsTaken(index) ? RewardState.Taken
            : _rewardList[index]._rewardLevel <= CUser.GetTeamLevel()?._teamLevel ? RewardState.Ready
            : RewardState.Waiting;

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
