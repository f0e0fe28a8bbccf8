namespace Brimoth.GameServer;

/// <summary>Combat power, only to be shown to others, and the time that the ad buffs have run.</summary>
public sealed class UpdateUserData : Rule<UpdateUserDataReq, UpdateUserDataAck>
{
    protected override UpdateUserDataAck Answer(Call call, UpdateUserDataReq request)
    {
        if (request.IsUpdateBattlePoint && request.BattlePoint_DECIMAL is >= 0 and < double.PositiveInfinity)
        {
            call.Account.Notes._power = request.BattlePoint_DECIMAL;
        }

        call.Ads.UseBuffs(request._adsBuffUseTimeSeconds);
        return new() { _adsBuffList = call.Account.Get<GetPlayAdsAck>()._adsBuffList };
    }
}
