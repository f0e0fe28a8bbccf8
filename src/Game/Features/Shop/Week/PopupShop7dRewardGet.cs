namespace Brimoth;

/// <summary>What the days of a 7-day shop have paid into the mailbox.</summary>
public sealed class PopupShop7dRewardGet : PopupCelebration
{
    private const int EventOverText = 55768;
    private const int NowRewardText = 824002;
    private const int PastRewardText = 824003;

    /// <param name="designIds">The event of each day.</param>
    /// <param name="days">From 1.</param>
    public void InitPopup(List<int> designIds, List<int> days)
    {
        var events = TableManager.Require<DesignShopDailyEvent>();
        var paid = designIds.Zip(days, (id, day) => (Day: day, Reward: events.GetData(id)?._rewards.ElementAtOrDefault(day - 1)!))
            .Where(static line => line.Reward is not null).ToList();
        if (Global.Instance._shopDailyReward._designShopDailyEvent?.id != designIds[0])
        {
            InstanceMsg.AddMsg(EventOverText);
        }

        var isRunning = ShopDailyReward.ActiveEvent?.id == designIds[0];
        if (isRunning)
        {
            Subject.FillGrid("Days", Node.Require("Prefab_7dRewardItem"), paid, static (tile, line) =>
            {
                tile.SetText("Label", PopupShop7dPopup.DayText, line.Day);
                tile.Require<RewardStep>().Rewards.Show([line.Reward]);
            });
        }
        else
        {
            Subject.Require<RewardRow>("PastRewards").Show(ItemReward.Summed(paid.ConvertAll(static line => line.Reward)));
        }

        // A press anywhere goes on, also one on a card.
        Subject.AllBelow<ItemCard>().ForEach(static card => card.SetShopCard());
        Celebrate(Texts.Get(isRunning ? NowRewardText : PastRewardText), Texts.Get(Texts.InMailbox));
    }
}
