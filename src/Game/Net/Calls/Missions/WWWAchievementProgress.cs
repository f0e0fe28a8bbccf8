/*
 * Uploads achievement counts and, once they are answered, sends the claim that waited for them.
 * The request holds groups and counts in two parallel lists, filled through its own methods.
 */
namespace Brimoth;

public sealed class WWWAchievementProgress : WWWData<AchievementProgressReq, AchievementProgressAck>
{
    public override bool IsGuarded => false;

    public override short Tries => PersistentTries;

    protected override void Ack(AchievementProgressReq req, AchievementProgressAck ack)
    {
        MainScene.InvokeUpdateNew();
        // A null or empty list claims nothing, and a claim already under way keeps a second one
        // from being sent.
        if (req.rewardSyncList is { Count: > 0 } claims && !WebConnector.IsReq<WWWAchievementReward>())
        {
            WebConnector.Add<WWWAchievementReward>().Send(reward => reward._stepGroupList = claims);
        }

        MissionProgressManager.Instance.ForceIfUrgent();
    }
}

public sealed class AchievementProgressReq : ReqParam
{
    public List<int> _groupList = [];
    public List<long> _curValueList = [];

    /// <summary>Claimed right after this upload.</summary>
    public List<int>? rewardSyncList;

    /// <summary>Reports these, and nothing else.</summary>
    public void SplitMissionProgressData(IEnumerable<AchievementData> list)
    {
        // Both lists are cleared together, since their entries belong together by position.
        _groupList.Clear();
        _curValueList.Clear();
        foreach (var data in list)
        {
            AddMissionProgressData(data);
        }
    }

    /// <summary>
    /// Adds one pair: group 7 at count 30 puts 7 and 30 at the same position of the two lists.
    /// </summary>
    public void AddMissionProgressData(AchievementData data)
    {
        _groupList.Add(data._stepGroup);
        _curValueList.Add(data._curValue);
    }
}

public sealed class AchievementProgressAck : AckParam
{
    public List<AchievementData> _achievementDataList = [];
}
