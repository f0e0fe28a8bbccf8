/*
 * Brings the buffs up to date, then lets AdsBuffRules.Watch apply the advertisement if the buff
 * has no waiting time left. An unknown buff type is refused.
 */
namespace Brimoth.GameServer;

public sealed class PlayAds : Rule<PlayAdsReq, PlayAdsAck>
{
    protected override PlayAdsAck Answer(Call call, PlayAdsReq request)
    {
        call.Ads.UseBuffs(request._adsBuffUseTimeSeconds);
        var buffs = call.Account.Get<GetPlayAdsAck>()._adsBuffList;
        if (Call.Table<DesignAdsBuff>().GetData(request._adsBuffType) is not { } row)
        {
            throw new Refusal(Texts.Closed);
        }

        // A new record starts at the current time, so that UseBuffs counts from now.
        var buff = buffs.FindOrAdd(other => other._buffType == row._id, () => new() { _buffType = row._id, _lastUpdateTime = call.Now });
        if (AdsBuffRules.GetWaitMinutes(row, buff) > 0)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        AdsBuffRules.Watch(row, buff, call.Now);
        return new() { _adsBuffList = buffs };
    }
}
