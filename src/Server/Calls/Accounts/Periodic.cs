/*
 * Answers the small requests that a client repeats while it runs: the heartbeat, notices, the
 * daily mail, timed config and combat power. The rules do not call each other; what they must
 * remember between calls, such as notices seen and the day of the last mail, is in the account's
 * Notes.
 */
namespace Brimoth.GameServer;

/// <summary>The heartbeat from which the time away is counted.</summary>
public sealed class UpdateOfflineRewardTime : Rule<UpdateOfflineRewardTimeReq, UpdateOfflineRewardTimeAck>
{
    protected override UpdateOfflineRewardTimeAck Answer(Call call, UpdateOfflineRewardTimeReq request)
    {
        TimeAway.End(call);
        return new();
    }
}

/// <summary>The running notices that the player has not got since the login.</summary>
public sealed class GetNotice : Rule<GetNoticeReq, GetNoticeAck>
{
    /// <summary>
    /// The dates are tested before Add, because Add marks the notice as seen; in the other order
    /// one that has not started yet would be lost to the player.
    /// </summary>
    protected override GetNoticeAck Answer(Call call, GetNoticeReq request) => new()
    {
        _list =
        [
            .. call.Definitions.Lists.Notices
                .Where(notice => notice.start <= call.Now && call.Now <= notice.end
                    && call.Account.Notes._noticesSeen.Add(notice._idx))
                .Select(notice => new NoticeInfo { _idx = notice._idx, _msg = notice.In(request._nLangType) }),
        ],
    };
}

/// <summary>The mail of the day, once.</summary>
public sealed class GetConnectReward : Rule<GetConnectRewardReq, GetConnectRewardAck>
{
    protected override GetConnectRewardAck Answer(Call call, GetConnectRewardReq request)
    {
        var notes = call.Account.Notes;
        if (notes._connectMail >= call.Now.Date)
        {
            return new();
        }

        // The day is noted even when no mail is on, so one that is added later that day has to
        // wait for the next.
        notes._connectMail = call.Now.Date;
        var mails = call.Definitions.Lists.ConnectMail.FindAll(mail => mail.IsOn(call.Now));
        mails.ForEach(call.Mail);
        return new() { _isReward = mails.Count > 0 };
    }
}

public sealed class GetDBGameConfig : Rule<GetDBGameConfigReq, GetDBGameConfigAck>
{
    protected override GetDBGameConfigAck Answer(Call call, GetDBGameConfigReq request) =>
        new() { _list = call.Definitions.Lists.TimedConfig };
}

/// <summary>Combat power, only to be shown to others, and the time that the ad buffs have run.</summary>
public sealed class UpdateUserData : Rule<UpdateUserDataReq, UpdateUserDataAck>
{
    protected override UpdateUserDataAck Answer(Call call, UpdateUserDataReq request)
    {
        // The range also keeps out NaN, which fails both comparisons.
        if (request.IsUpdateBattlePoint && request.BattlePoint_DECIMAL is >= 0 and < double.PositiveInfinity)
        {
            call.Account.Notes._power = request.BattlePoint_DECIMAL;
        }

        // Comes before the answer, so that the list shows the time left.
        call.Ads.UseBuffs(request._adsBuffUseTimeSeconds);
        return new() { _adsBuffList = call.Account.Get<GetPlayAdsAck>()._adsBuffList };
    }
}
