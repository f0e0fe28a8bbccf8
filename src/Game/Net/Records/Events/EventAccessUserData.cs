namespace Brimoth;

public sealed class EventAccessUserData : EventUserData
{
    /// <summary>One entry a step taken.</summary>
    public List<Reward> _list = [];

    /// <summary>One entry a step in whose window the player was there, claimed or not.</summary>
    public List<Reward> _visits = [];

    public sealed class Reward
    {
        public int rewardId;
        public DateTime _rewardTime;
    }
}
