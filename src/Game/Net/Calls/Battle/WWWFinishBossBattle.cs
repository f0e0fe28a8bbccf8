/*
 * Settles a boss battle that was played or swept. Req fills in the no-ads flags before sending.
 * Ack stores the stage and counts clears, logs the outcome and updates the ads; for a played
 * battle it also returns from the fight and notes the ranks.
 */
namespace Brimoth;

public sealed class WWWFinishBossBattle : WWWData<FinishBossBattleReq, FinishBossBattleAck>
{
    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd() => removeAdsIndicator();

    protected override void Ack(FinishBossBattleReq req, FinishBossBattleAck ack)
    {
        var stage = FindStage(req.WorldID, req.Stage);
        if (req.sweepCount == 0)
        {
            ReturnTo(stage);
        }

        // StoreStage has to stand first: it runs for a loss too, and only the clears depend on the
        // win. With the operands swapped, the stage of a lost fight would not be stored.
        if (StoreStage(ack._stage, contentsFunctionDataUpdate: false) && req.IsWin)
        {
            AddClears(stage, req.sweepCount);
        }

        // Notes a rank change only if it is an improvement in a ranked world: 8 to 5 counts, and
        // so does 0 to 5 as a first rank, but 5 to 8 does not. A missing stage makes the
        // comparison false, so stage is not null inside.
        if (req.sweepCount == 0 && stage?.GetDesignWorld()?._isRanking > 0 && IsBetter(ack.NewBossRank, ack.OldBossRank))
        {
            var global = Global.Instance;
            (global._changeRankingWorldId, global._oldBossRank, global._newBossRank) =
                (stage._worldId, ack.OldBossRank, ack.NewBossRank);
        }

        // Takes over a worse rank as well, unlike the change noted above; only 0 is left out.
        if (req.sweepCount == 0 && ack.NewBossRank > 0 && req.WorldID == MyWorldBossRank.GetWorldId())
        {
            MyWorldBossRank.Instance.SetBossRank(ack.NewBossRank);
        }

        AnalyticsIntegration.Instance.Battle(req.IsWin, req.WorldID, req.Stage);
        // Every loss is logged, but a win only while _isFirstClear is set.
        if (!req.IsWin || StageManager.Instance._isFirstClear)
        {
            LogStage(req.IsWin, stage);
        }

        Global.Instance._adsManager.UpdateAds(ack._adsList);
    }

    /// <summary>0 is no rank.</summary>
    private static bool IsBetter(int rank, int before) => rank > 0 && (before == 0 || rank < before);
}

public sealed class FinishBossBattleReq : ReqParam
{
    public int WorldID;
    public int Stage;
    public bool IsWin;
    public double Score_DECIMAL;

    /// <summary>0 for a played battle.</summary>
    public int sweepCount;
    public bool IsLeft;
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class FinishBossBattleAck : AckParam
{
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
    public List<ItemReward> FirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedRandomItemReward = [];
    public Stage? _stage;

    /// <summary>0 for none.</summary>
    public int OldBossRank;
    public int NewBossRank;
    public List<AdsData> _adsList = [];
}
