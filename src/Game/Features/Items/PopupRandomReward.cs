namespace Brimoth;

/// <summary>Opens a random box: a strip of its contents scrolls by and stops at the prize. A press skips the scrolling.</summary>
public sealed class PopupRandomReward : PopupBase
{
    private const int CardCount = 32;

    /// <summary>The place in the strip at which the clips stop.</summary>
    private const int WonPlace = 27;

    /// <summary>The number of near-miss cards on either side of the prize.</summary>
    private const int NearMisses = 2;

    private Phase _phase;

    private enum Phase { Rolling, Stopping, Stopped, Closing }

    public void InitPopup(int randomBoxItemId, ItemReward rewardItem)
    {
        Node.FillGrid("RewardList/RewardAni_Group", MakeStrip(randomBoxItemId, rewardItem),
            (grid, card) => ItemCard.Add(grid, card.GetItem(), baseTouch: false, isCondtion: false));
        Node.SetText("Won/Name", rewardItem.GetName());
        Play(Phase.Rolling, "Ani_RandomReward", AnimationEnd);
    }

    public override bool Message(UIButton btn)
    {
        if (_phase == Phase.Rolling)
        {
            AnimationEnd();
        }
        else if (_phase == Phase.Stopped)
        {
            Play(Phase.Closing, "Ani_RandomReward_Close", Close);
        }

        return true;
    }

    /// <summary>Where the box's group yields too few cards, the won one fills the gaps.</summary>
    private static IEnumerable<ItemReward> MakeStrip(int groupId, ItemReward won)
    {
        List<DesignItemRewardGroup.Data> fakeRows = [], otherRows = [];
        TableManager.Require<DesignItemRewardGroup>().GetRandomList(groupId, CardCount, won._itemId, fakeRows, otherRows);
        var (fakes, others) = (new Queue<DesignItemRewardGroup.Data>(fakeRows), new Queue<DesignItemRewardGroup.Data>(otherRows));
        for (var place = 0; place < CardCount; place++)
        {
            var source = Math.Abs(place - WonPlace) <= NearMisses && fakes.Count > 0 ? fakes : others;
            yield return place != WonPlace && source.TryDequeue(out var row) ? new ItemReward(row._itemId, row._itemValue) : won;
        }
    }

    private void AnimationEnd() => Play(Phase.Stopping, "Ani_RandomReward_Fix", () => _phase = Phase.Stopped);

    private void Play(Phase phase, string clip, Action ended)
    {
        _phase = phase;
        AnimationSequence.Add(Node).PlaySequence(clip, _ => ended());
    }
}
