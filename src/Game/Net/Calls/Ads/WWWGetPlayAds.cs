/*
 * Loads the ad buffs and the ads from one answer into their two managers. The static Ack does the
 * work, so an answer obtained elsewhere can be applied the same way.
 */
namespace Brimoth;

public sealed class WWWGetPlayAds : WWWData<GetPlayAdsReq, GetPlayAdsAck>
{
    public static void Ack(GetPlayAdsAck ack)
    {
        Global.Instance._adsBuffManager.Init(ack._adsBuffList, contentsFunctionDataUpdate: false);
        Global.Instance._adsManager.Init(ack._adsList);
    }

    protected override void Ack(GetPlayAdsReq req, GetPlayAdsAck ack) => Ack(ack);
}

public sealed class GetPlayAdsReq : ReqParam;

public sealed class GetPlayAdsAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
    public List<AdsData> _adsList = [];
}
