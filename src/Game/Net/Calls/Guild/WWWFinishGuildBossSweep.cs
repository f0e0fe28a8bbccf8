/*
 * Sends a guild boss sweep and books its results. On success the goods are gained, the sweep popup
 * gives way to the reward popup and, for a guild member, the guild's state is updated. When the
 * boss ranking is out of date, a box leads to WWWGetMyGuildBossRanking instead.
 */
namespace Brimoth;

public sealed class WWWFinishGuildBossSweep : GuildBossCall<FinishGuildBossSweepReq, FinishGuildBossSweepAck>
{
    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd() => removeAdsIndicator();

    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result is not (STATE.STATE_GUILD_RANKING_NOT_STARTED or STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD))
        {
            return base.GetAckState(ack);
        }

        CloseSweep();
        // AskRanking is the box's button handler: it requests the ranking anew and then closes the
        // box.
        return HandledWithBox(ack, Texts.OutOfDate, AskRanking);
    }

    protected override void Ack(FinishGuildBossSweepReq req, FinishGuildBossSweepAck ack)
    {
        Gain(ack.RemainingItems, ack.RemainingItemMonies);
        CloseSweep();
        PopupManager.Open<PopupMailGetAll>().InitPopup(ack.ItemRewards);
        // The goods are gained and shown before this test, so a player who has lost the guild
        // meanwhile still receives them.
        if (Global.Instance._isJoinedGuild)
        {
            Global.Instance._adsManager.UpdateAds(ack._adsList);
            // One answer covers the whole sweep: a Count of 3 is passed on as 3 fights at once.
            CountFights(req.Stage, req.Count);
            UpdateScreens();
        }
    }

    private static void CloseSweep() => PopupManager.Find<PopupGuildBossSweep>()?.Close();

    private static void AskRanking(Node box, UIButton button)
    {
        WebConnector.Add<WWWGetMyGuildBossRanking>().Req();
        MsgBox.Instance.Close(box);
    }
}

public sealed class FinishGuildBossSweepReq : ReqParam
{
    public int Stage;
    public int Count;
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class FinishGuildBossSweepAck : AckParam
{
    public List<ItemReward> ItemRewards = [];
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
    public List<AdsData> _adsList = [];
}
