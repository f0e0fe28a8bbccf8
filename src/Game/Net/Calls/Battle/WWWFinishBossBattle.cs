namespace Brimoth;

public sealed class WWWFinishBossBattle : WWWData<FinishBossBattleReq, FinishBossBattleAck>
{
    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd() => removeAdsIndicator();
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
