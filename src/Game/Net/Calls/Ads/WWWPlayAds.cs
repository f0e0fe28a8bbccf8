namespace Brimoth;

public sealed class WWWPlayAds : WWWData<PlayAdsReq, PlayAdsAck>
{
    public override bool IsGuarded => false;

    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd() => removeAdsIndicator();
}

public sealed class PlayAdsReq : ReqParam
{
    /// <summary>0, an ad buff.</summary>
    public int _adsType;

    /// <summary>A row of the ad-buff table.</summary>
    public int _adsBuffType;

    /// <summary>Since the last report.</summary>
    public int _adsBuffUseTimeSeconds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class PlayAdsAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
}
