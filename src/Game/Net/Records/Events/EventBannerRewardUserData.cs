/*
 * Records the claims of a reward banner; a single entry already ends the event.
 */
namespace Brimoth;

public sealed class EventBannerRewardUserData : EventUserData
{
    /// <summary>One entry a claim.</summary>
    public List<Reward> _list = [];

    public sealed class Reward
    {
        public DateTime _rewardTime;
    }
}
