namespace Brimoth;

public sealed class EventRandomBoxUserData : EventUserData
{
    /// <summary>One entry a box bought.</summary>
    public List<Reward> _list = [];

    public sealed class Reward
    {
        public int _boxId;
        public DateTime _buyTime;
    }
}
