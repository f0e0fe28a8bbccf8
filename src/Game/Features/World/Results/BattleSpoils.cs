/*
 * Brings the differing answers of the battle calls into one record that result screens can show.
 * Book picks the overload by the type of the call, and that overload first stores the goods and
 * then builds the record. Booking thus changes the player's goods and is no mere conversion: check
 * that the answer is applied, book it once, and pass the record on.
 */
namespace Brimoth;

/// <summary>The rewards in the answer to a battle, a sweep or a claim, in one form for all those calls.</summary>
/// <param name="Exp">The experience as decimal digits; it may exceed a long.</param>
public sealed record BattleSpoils(
    bool IsWin, List<ItemReward> Rewards, List<ItemReward> RandomRewards, List<ItemReward> FirstClear, string Exp = "0")
{
    /// <summary>Stores the goods of an applied answer, which these calls leave to their sender.</summary>
    public static BattleSpoils Book(WWWData call) => call switch
    {
        WWWBattleStage stage => Book(stage.GetAck()),
        WWWFinishBossBattle boss => Book(boss.GetAck(), boss.GetReq().IsWin),
        WWWFinishBossDealBattle deal => Book(deal.GetAck()),
        WWWFinishBattle finish => Book(finish.GetAck(), finish.GetReq()._isWin),
        WWWFinishBattleReward claim => Book(claim.GetAck()),
        WWWFinishGuildBossBattle guildBoss => Book(guildBoss.GetAck()),
        _ => Empty(isWin: false),
    };

    /// <summary>
    /// Exp keeps its default "0", for which PopupBattleResult leaves the experience label blank.
    /// </summary>
    public static BattleSpoils Empty(bool isWin) => new(isWin, [], [], []);

    /// <summary>Shows the rewards of a sweep or claim, summed by item.</summary>
    public void Announce()
    {
        // Each list is summed on its own, so an item that is in both still appears once in each.
        var popup = PopupManager.Open<PopupMailGetAll>();
        popup.InitPopupBossSweep(ItemReward.Summed(Rewards), ItemReward.Summed(RandomRewards));
        popup.SetExp(Exp);
    }

    private static BattleSpoils Book(BattleStageAck ack)
    {
        WWWData.Gain(ack._items, ack._itemMoneys);
        // Event buff rewards are merged into the normal ones: 10 of an item plus 5 from the buff
        // show as a single 15.
        return new(ack._isWin, ItemReward.Summed([.. ack._rewardList, .. ack._getEventBuffRewardList]), [], ack._firstRewards, ack._exp);
    }

    /// <summary>
    /// The win is the one sent in the request, handed in by the caller.
    /// </summary>
    private static BattleSpoils Book(FinishBossBattleAck ack, bool isWin)
    {
        WWWData.Gain(ack.RemainingItems, ack.RemainingItemMonies);
        return new(isWin, ack.ItemRewardsWithoutFirstClearedItemReward, ack.ItemRewardsWithoutFirstClearedRandomItemReward,
            ack.FirstClearedItemReward);
    }

    private static BattleSpoils Book(FinishGuildBossBattleAck ack)
    {
        WWWData.Gain(ack.RemainingItems, ack.RemainingItemMonies);
        // Counts as a win whatever the battle's result was, with no random or first-clear rewards.
        return new(IsWin: true, ack.ItemRewards, [], []);
    }

    private static BattleSpoils Book(FinishBossDealBattleAck ack)
    {
        WWWData.Gain(ack._items, ack._itemMoneys);
        // PopupBattleResult reads the old best from this data before it books; in the other order
        // a new record would be compared with itself.
        Global.Instance._dealRankingData.Add(ack._data);
        return new(IsWin: true, ack.ItemRewardsWithoutFirstClearedItemReward, ack.ItemRewardsWithoutFirstClearedRandomItemReward,
            ack.FirstClearedItemReward);
    }

    private static BattleSpoils Book(FinishBattleAck ack, bool isWin)
    {
        WWWData.Gain(ack._items, ack._itemMoneys);
        PatternManager.Instance.Gain(ack._patterns);
        return new(isWin, ack.ItemRewardsWithoutFirstClearedItemReward, ack.ItemRewardsWithoutFirstClearedRandomItemReward,
            ack.FirstClearedItemReward, ack._exp);
    }

    private static BattleSpoils Book(FinishBattleRewardAck ack)
    {
        PatternManager.Instance.Gain(ack._patterns);
        WWWData.Gain(ack._items, ack._itemMoneys);
        // Ranking rewards are appended unsummed, so an item may occur twice here until Announce
        // sums the list.
        return new(IsWin: true, [.. ack.ItemRewardsWithoutFirstClearedItemReward, .. ack._rankingReward],
            ack.ItemRewardsWithoutFirstClearedRandomItemReward, ack.FirstClearedItemReward, ack._exp);
    }
}
