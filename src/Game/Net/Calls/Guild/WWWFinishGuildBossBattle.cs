/*
 * Reports the end of a guild boss fight: Req adds the no-ads flags to the request, and Ack counts
 * the fight, logs the stage and takes over the ad state.
 */
namespace Brimoth;

public sealed class WWWFinishGuildBossBattle : GuildBossCall<FinishGuildBossBattleReq, FinishGuildBossBattleAck>
{
    public override bool Req()
    {
        // Set before base.Req, so that the flags are in the request when it goes out.
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_GUILD_RANKING_NOT_STARTED ? Handled(ack) : base.GetAckState(ack);

    /// <summary>The goods are left to the sender, who shows them.</summary>
    protected override void Ack(FinishGuildBossBattleReq req, FinishGuildBossBattleAck ack)
    {
        // The server counts no fight without a score either.
        if (!req.IsLeft && req.Score_DECIMAL > 0)
        {
            // A fight that was left or ended on score 0 is not counted.
            CountFights(req.Stage, 1);
        }

        // Runs for uncounted fights too: a finished fight with score 0 still logs true, one that
        // was left logs false.
        LogStage(!req.IsLeft, FindStage(GuildFight.BossWorld._id, req.Stage));
        Global.Instance._adsManager.UpdateAds(ack._adsList);
    }
}

public sealed class FinishGuildBossBattleReq : ReqParam
{
    public int Stage;
    public double Score_DECIMAL;
    public bool IsLeft;
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class FinishGuildBossBattleAck : AckParam
{
    public List<ItemReward> ItemRewards = [];
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
    public List<AdsData> _adsList = [];
}
