namespace Brimoth;

public sealed class EventTeamLevelUserData : EventUserData
{
    public DateTime _startTime;
    public DateTime _progressTime;
    public int _startLevel;

    /// <summary>By the places of the row's rewards.</summary>
    public List<Reward> _rewardList = [];

    public bool IsTaken(int index) => index < _rewardList.Count && _rewardList[index]._result;

    public sealed class Reward
    {
        /// <summary>The reward was claimed.</summary>
        public bool _result;
    }
}
