namespace Brimoth;

public sealed class WWWFinishGuildBossSweep : WWWData<FinishGuildBossSweepReq, FinishGuildBossSweepAck>
{
    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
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
