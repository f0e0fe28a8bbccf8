namespace Brimoth;

public sealed class WWWAchievementProgress : WWWData<AchievementProgressReq, AchievementProgressAck>
{
    public override bool IsGuarded => false;

    public override short Tries => 255;
}

public sealed class AchievementProgressReq : ReqParam
{
    public List<int> _groupList = [];
    public List<long> _curValueList = [];

    /// <summary>Claimed right after this upload.</summary>
    public List<int>? rewardSyncList;
}

public sealed class AchievementProgressAck : AckParam
{
    public List<AchievementData> _achievementDataList = [];
}
