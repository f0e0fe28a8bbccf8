namespace Brimoth;

public sealed class EventAccessUserData : EventUserData
{
    /// <summary>One entry a step taken.</summary>
    public List<Reward> _list = [];

    public sealed class Reward
    {
        public int rewardId;
        public DateTime _rewardTime;
    }
}
