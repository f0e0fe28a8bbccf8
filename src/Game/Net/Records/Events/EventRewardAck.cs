namespace Brimoth;

public abstract class EventRewardAck : AckParam
{
    /// <summary>For display; the goods come by mail.</summary>
    public List<ItemReward> _rewardList = [];

    /// <summary>The whole new user record of the event, as JSON text.</summary>
    public string _strEventUserData = "";
}
