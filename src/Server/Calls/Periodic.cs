/*
 * Answers the small requests a client makes alongside play: starting the offline count, fetching
 * notices, the daily mail and timed settings, reporting power and ad buff time, and saving
 * equipment presets. The rules do not call one another; what they remember lies in the account,
 * mostly in its notes. Those marks are what make a notice or the daily mail go out once.
 */
namespace Brimoth.GameServer;

/// <summary>The time away is counted from here.</summary>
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
    /// Adding the index to _noticesSeen is itself the last filter: it lets a notice through only
    /// when the index was new. It must stay behind the date checks, or a notice that has not begun
    /// would be marked as seen and not be shown later.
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
        // The mark holds a date without a time, so the next mail is due from midnight of the
        // server's day, however late the last one came.
        if (notes._connectMail >= call.Now.Date)
        {
            return new();
        }

        // Set before the mails are looked up, so a day without any mail counts as done too and
        // later calls return early.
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
        // The range pattern also rejects NaN, which fails each comparison. A rejected value leaves
        // the old power in place and the rest of the request still runs.
        if (request.IsUpdateBattlePoint && request.BattlePoint_DECIMAL is >= 0 and < double.PositiveInfinity)
        {
            call.Account.Notes._power = request.BattlePoint_DECIMAL;
        }

        // Must come before the answer is built, so that the buff list is read after the used
        // seconds are booked.
        call.Ads.UseBuffs(request._adsBuffUseTimeSeconds);
        return new() { _adsBuffList = call.Account.Get<GetPlayAdsAck>()._adsBuffList };
    }
}

/// <summary>Which presets of patterns, pets and upgrades the player uses where.</summary>
public sealed class SetEquip : Rule<SetEquipReq, SetEquipAck>
{
    private const int Slots = 10;

    protected override SetEquipAck Answer(Call call, SetEquipReq request)
    {
        // Types, slots, sizes and worlds are checked for the whole request before the first entry
        // is stored.
        if (!request._datas.TrueForAll(IsValid) || !request._presetDatas.TrueForAll(IsValid))
        {
            throw Refusal.OutOfStep;
        }

        var stored = call.Account.Get<GetEquipAck>();
        foreach (var data in request._datas)
        {
            // An empty name is allowed and skips the name check.
            if (data._name.Length > 0 && !NameRules.IsPresetName(data._name))
            {
                throw new Refusal(WWWData.STATE.STATE_SKILLPRESETNAME_PROHIBITION);
            }

            // Type and slot form the key: the old entry is removed first, so each pair has at most
            // one loadout.
            stored._datas.RemoveAll(old => old._type == data._type && old._slot == data._slot);
            stored._datas.Add(data);
        }

        foreach (var preset in request._presetDatas)
        {
            // Here the slot is the value, not part of the key: each type has one chosen slot per
            // world type and world id, and a new choice replaces the old.
            stored._presetDatas.RemoveAll(old =>
                old._type == preset._type && old._worldType == preset._worldType && old._worldId == preset._worldId);
            stored._presetDatas.Add(preset);
        }

        return new();
    }

    private static bool IsValid(Equip loadout) => IsSlot(loadout._type, loadout._slot) && loadout._equips.Count <= Equip._dbCount;

    /// <summary>
    /// World id 0 passes without a lookup; another id must exist in the world table.
    /// </summary>
    private static bool IsValid(EquipPreset preset) =>
        IsSlot(preset._type, preset._slot) && Enum.IsDefined((EquipManager.SaveWorldType)preset._worldType)
        && (preset._worldId == 0 || Call.Table<DesignWorld>().GetData(preset._worldId) is not null);

    /// <summary>
    /// None and Max are only bounds and are not valid types themselves. Slots count from 1 to 10.
    /// </summary>
    private static bool IsSlot(int type, int slot) =>
        (Equip.eType)type is > Equip.eType.None and < Equip.eType.Max && slot is >= 1 and <= Slots;
}
