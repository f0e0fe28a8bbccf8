/*
 * Decides whether a save for side content of the guide is accepted, and pays the reward when the
 * save turns to "1". Accepts compares with the stored value but does not store the new one itself.
 */
namespace Brimoth.GameServer;

/// <summary>Side contents of the guide: the save says "0" once one is done and "1", for good, once its reward is taken.</summary>
public static class GuideContents
{
    private const string Taken = "1";

    public static bool Accepts(Call call, ClientSave save, List<ItemReward> rewards)
    {
        if (Call.Table<DesignGuideContents>().GetData(save._type - SaveType.GuideContents) is not { } row
            || call.Account.Find(save._type)?._value == Taken || !IsOpen(call, row))
        {
            return false;
        }

        if (save._value == Taken && row.rewardType > 0)
        {
            call.Purse.Gain(row.rewardType, row.rewardValue);
            rewards.Add(new(row.rewardType, row.rewardValue));
        }

        return true;
    }

    /// <summary>
    /// The guide must be past the condition's mission, not just on it: an order of 12 opens at 13.
    /// A condition missing from the table counts as 0, and a finished guide opens everything.
    /// </summary>
    private static bool IsOpen(Call call, DesignGuideContents.Data row)
    {
        var guide = call.Missions.Records._guideMission;
        var missions = Call.Table<DesignGuideMission>();
        return guide._isReward
            || missions.GetData(guide._missionId)?._order > (missions.GetData(row.openCondition)?._order ?? 0);
    }
}
