/*
 * Models a banner that leaves the active events once its reward is claimed. The claim is read from
 * the player's record, and both the active and the new check depend on it, so a claimed banner is
 * not new even if its page was never opened.
 */
namespace Brimoth;

/// <summary>A banner with a reward for everybody, once.</summary>
public sealed class EventBannerReward : EventList
{
    public override bool IsActive() => base.IsActive() && !IsTaken();

    public override bool CheckNew() => IsActive() && !GetRead();

    /// <summary>
    /// False as well while the record is still the plain base one, which the type pattern does not
    /// match.
    /// </summary>
    public bool IsTaken() => _userData is EventBannerRewardUserData { _list.Count: > 0 };

    public sealed class Data : EventListData
    {
        public int _idx;
        public List<rewardData> _rewardList = [];
        public DateTime _bannerStartTime;
        public int _openStage;
        public List<buttonData> _buttonList = [];

        public sealed class rewardData
        {
            public int _itemId;
            public long _itemCount;
            public int _mailboxId;
        }

        public sealed class buttonData
        {
            public int _buttonLangId;
        }
    }
}
