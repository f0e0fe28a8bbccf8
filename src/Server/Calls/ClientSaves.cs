/*
 * Keeps small text values for an account under numbered types, in the one list held by
 * ClientSaveGetAck. Find and Set reach an entry by its type, and ClientSaveGet returns all entries
 * or a selection. StoreClientSaves filters what a client sends and stores the rest through Set.
 * Types above GuideContents first pass GuideContents.Accepts, which may also pay a reward.
 */
namespace Brimoth.GameServer;

/// <summary>Numbers of client saves that mean something to the server.</summary>
public static class SaveType
{
    public const int NoAutoAds = 3;
    public const int NoAds = 4;
    public const int ContentReset = 5;
    public const int StageRandomRewardDouble = 6;
    public const int LastPlayStage = 7;
    public const int OpenUpgradeSlot = 9;
    public const int SevenDayMission = 37;
    public const int RetentionPush = 506;
    public const int PresetNames = 50000;
    /// <summary>
    /// Exclusive end: 50299 is the last type whose value is checked as a preset name.
    /// </summary>
    public const int PresetNamesEnd = 50300;
    public const int GuideContents = 300000;
    /// <summary>
    /// Inclusive end: type 400000 itself still passes the range check in StoreClientSaves.
    /// </summary>
    public const int Max = 400000;

    /// <summary>They carry rights: what a client sends under them is dropped.</summary>
    public static readonly int[] OnlyServer =
        [NoAutoAds, NoAds, ContentReset, StageRandomRewardDouble, OpenUpgradeSlot, SevenDayMission, RetentionPush];
}

public static class ClientSaves
{
    public static ClientSave? Find(this Account account, int type) =>
        account.Get<ClientSaveGetAck>()._clientSaves.Find(save => save._type == type);

    /// <summary>
    /// Creates the entry on first use and moves the old value and time to the _prev fields before
    /// overwriting them, so one earlier state is kept. It checks nothing itself; client input is
    /// filtered in StoreClientSaves.
    /// </summary>
    public static void Set(this Account account, int type, string value, DateTime now)
    {
        var save = account.Find(type);
        if (save is null)
        {
            save = new() { _userId = account.Id, _type = type };
            account.Get<ClientSaveGetAck>()._clientSaves.Add(save);
        }

        (save._prevValue, save._prevUpdateTime) = (save._value, save._updateTime);
        (save._value, save._updateTime) = (value, now);
    }
}

public sealed class ClientSaveGet : Rule<ClientSaveGetReq, ClientSaveGetAck>
{
    protected override ClientSaveGetAck Answer(Call call, ClientSaveGetReq request)
    {
        var all = call.Account.Get<ClientSaveGetAck>();
        // No types in the request means all of them. A type without a save is simply missing from
        // the answer.
        return request._types.Count == 0
            ? all
            : new() { _clientSaves = all._clientSaves.FindAll(save => request._types.Contains(save._type)) };
    }
}

/// <summary>Stores small values that the client decides; the last one of a type wins.</summary>
public sealed class StoreClientSaves : Rule<ClientSaveReq, ClientSaveAck>
{
    private const int MaxLength = 2000;

    protected override ClientSaveAck Answer(Call call, ClientSaveReq request)
    {
        var answer = new ClientSaveAck();
        foreach (var save in request._clientSaves)
        {
            // A save that fails here is dropped and the loop goes on, whereas a prohibited preset
            // name below refuses the whole request.
            if (save._type is <= 0 or > SaveType.Max || SaveType.OnlyServer.Contains(save._type) || save._value.Length > MaxLength)
            {
                continue;
            }

            if (save._type is >= SaveType.PresetNames and < SaveType.PresetNamesEnd && !NameRules.IsPresetName(save._value))
            {
                throw new Refusal(WWWData.STATE.STATE_SKILLPRESETNAME_PROHIBITION);
            }

            // Has to run before Set, because Accepts reads the stored value to see whether the
            // reward was taken.
            if (save._type > SaveType.GuideContents && !GuideContents.Accepts(call, save, answer._rewardList))
            {
                continue;
            }

            // Stored inside the loop, so a second "1" for the same guide type in one request
            // already meets the first and is not paid again.
            call.Account.Set(save._type, save._value, call.Now);
        }

        return answer;
    }
}

/// <summary>Side contents of the guide: the save says "0" once one is done and "1", for good, once its reward is taken.</summary>
public static class GuideContents
{
    private const string Taken = "1";

    public static bool Accepts(Call call, ClientSave save, List<ItemReward> rewards)
    {
        // The row id is the distance from GuideContents: type 300012 reads row 12. A stored "1"
        // ends here, so it is neither paid again nor overwritten by the client.
        if (Call.Table<DesignGuideContents>().GetData(save._type - SaveType.GuideContents) is not { } row
            || call.Account.Find(save._type)?._value == Taken || !IsOpen(call, row))
        {
            return false;
        }

        // A row with a reward type of zero or less pays nothing, but its save is still accepted.
        if (save._value == Taken && row.rewardType > 0)
        {
            call.Purse.Gain(row.rewardType, row.rewardValue);
            rewards.Add(new(row.rewardType, row.rewardValue));
        }

        return true;
    }

    /// <summary>
    /// Compares the order of the missions, not their ids: a current mission of order 8 opens a row
    /// that waits for order 7, while order 7 does not. A condition without a mission row counts as
    /// order 0. An unknown current mission opens nothing unless _isReward is set.
    /// </summary>
    private static bool IsOpen(Call call, DesignGuideContents.Data row)
    {
        var guide = call.Missions.Records._guideMission;
        var missions = Call.Table<DesignGuideMission>();
        return guide._isReward
            || missions.GetData(guide._missionId)?._order > (missions.GetData(row.openCondition)?._order ?? 0);
    }
}
