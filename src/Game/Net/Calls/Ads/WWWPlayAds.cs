/*
 * Reports a played advertisement and applies the buffs that come back. Req fills in the no-ads
 * flags just before sending, Ack updates the buffs, and OnEnd removes the indicator and clears
 * _isBuffReq on the buff manager.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWPlayAds : WWWData<PlayAdsReq, PlayAdsAck>
{
    public override bool IsGuarded => false;

    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd()
    {
        removeAdsIndicator();
        Global.Instance._adsBuffManager._isBuffReq = false;
    }

    protected override void Ack(PlayAdsReq req, PlayAdsAck ack)
    {
        // An answer without buffs changes nothing here: no mission is counted and the inventory is
        // not refreshed.
        if (ack._adsBuffList.Count == 0)
        {
            return;
        }

        Global.Instance._adsBuffManager.UpdateAdsBuff(ack._adsBuffList);
        // The mission counts only for type 0, which is also what a new request starts with.
        if (req._adsType == PlayAdsReq.ForBuff)
        {
            AddMission(TYPE.AdsBuff, 1);
        }

        UpdateInventory();
    }
}

public sealed class PlayAdsReq : ReqParam
{
    public const int ForBuff = 0;

    public int _adsType = ForBuff;

    /// <summary>A row of the ad-buff table.</summary>
    public int _adsBuffType;

    /// <summary>Seconds that the advertisement's bonus ran since the last report.</summary>
    public int _adsBuffUseTimeSeconds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class PlayAdsAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
}
