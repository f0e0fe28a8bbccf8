using Category = Brimoth.DesignAchievement.Data.CategoryType;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed partial class MissionListManager
{
    /// <summary>The reward for all seven days is taken.</summary>
    public bool _isCompleteReward;

    /// <summary>By step group.</summary>
    private readonly OrderedDictionary<int, AchievementData> _achievementProgressList = [];

    private static DesignAchievement Achievements => TableManager.Require<DesignAchievement>();

    public void SetAchievement(AchievementData record)
    {
        if (record.GetDesignAchievement() is not null)
        {
            _achievementProgressList[record._stepGroup] = record;
        }
    }

    public AchievementData? GetAchievement(int stepGroup) => _achievementProgressList.GetValueOrDefault(stepGroup);

    /// <summary>The stored record of the group; a group without one begins at its first step.</summary>
    public AchievementData GetAchievementWithStepGroup(int stepGroup) => GetAchievement(stepGroup) ?? MakeEmptyAchievement(stepGroup);

    /// <summary>The current step of each group that counts that type.</summary>
    public List<DesignAchievement.Data> GetAchievementFromCriteria(TYPE criteriaType) =>
        Achievements.GetMissionListFromCriteria((int)criteriaType)?
            .FindAll(row => row._stepGroup > 0 && row._step == (GetAchievement(row._stepGroup)?._step ?? 1)) ?? [];

    /// <summary>The record of each group of the category that the player's stages have opened. What repeats ends when nothing is left to raise.</summary>
    public List<AchievementData> GetAchievementList(Category category) =>
    [
        .. (Achievements.GetCategoryGroupList((int)category) ?? [])
            .Where(static group => MissionProgressManager.CheckOpenClearStage(Achievements.GetStep(group, 1)))
            .Select(GetAchievementWithStepGroup)
            .Where(static record => record.IsReward() || record.GetDesignAchievement() is not { _repetition: not 0, _criteriaData: var goal }
                || !GoalLimits.IsExhausted(goal)),
    ];

    /// <summary>Today's extra reward for an advertisement waits.</summary>
    public static bool IsAdsReward(AchievementData record) =>
        record.IsAdsReward(Global.Instance._adsManager.GetAdsData((int)AdsData.eType.dailyMission, record._stepGroup));

    /// <summary>The achievements that can be claimed, or claimed again for an advertisement.</summary>
    public List<AchievementData> GetAchievementRewardOpenList(Category category) =>
        [.. Unlocked(category).Where(static record => record.IsReward() || IsAdsReward(record))];

    /// <summary>Something can be claimed without watching an advertisement.</summary>
    public bool CheckAchievementRewardOpen(Category category) =>
        GetAchievementRewardOpenList(category).Exists(static record => record.IsReward() || Global.Instance._gameData.IsNoAds);

    public bool IsNewAchievementReward(Category category) => Unlocked(category).Any(static record => record.IsReward());

    /// <summary>What can be claimed there.</summary>
    public List<DesignAchievement.Data> FindRewards(Category category) =>
        [.. Unlocked(category).Where(static record => record.IsReward()).Select(static record => record.GetDesignAchievement()!)];

    /// <summary>In any category but that of the seven days.</summary>
    public bool IsNewAchievementReward() =>
        IsNewAchievementReward(Category.Day) || IsNewAchievementReward(Category.Repetition) || IsNewAchievementReward(Category.StepUp);

    public bool CheckDailyAchievementList() => _achievementProgressList.Values.Any(static record => MissionRules.IsStale(record, Now));

    /// <summary>Sets the red dots of the achievements and of the seven days by what waits now.</summary>
    public void UpdateNewMarks()
    {
        Global.Instance.SetAchievementNew(IsNewAchievementReward());
        Global.Instance.Set7dMissionNew(IsNew7dMissionReward());
        MainScene.InvokeUpdateNew();
    }

    private AchievementData MakeEmptyAchievement(int stepGroup)
    {
        var record = new AchievementData { _stepGroup = stepGroup, _step = 1, _lastProgressTime = Now };
        SetAchievement(record);
        return record;
    }

    private IEnumerable<AchievementData> Unlocked(Category category) => _achievementProgressList.Values.Where(record =>
        record.GetDesignAchievement() is { } row && row._category == (int)category && MissionProgressManager.CheckOpenClearStage(row));

    // ---- The first seven days

    public DateTime Get7DMissionStartTime() =>
        Global.Instance._gameData.GetClientSaveData(ClientSave.eType.Is7dMissionComplete)?._updateTime ?? Global.Instance._User._createTime;

    /// <summary>The midnight at which they end.</summary>
    public DateTime Get7DMissionEndTime() => Get7DMissionStartTime().Date.AddDays(DesignAchievement.NEW_7D_MISSION_PERIOD);

    /// <summary>1 on the first date. The days up to this one are open.</summary>
    public int Get7DMissionDay() => (Now.Date - Get7DMissionStartTime().Date).Days + 1;

    public bool Is7dMissionOver() => Get7DMissionEndTime() <= Now;

    public bool Is7dMissionComplete() => _isCompleteReward;

    /// <summary>The main scene has their button.</summary>
    public bool Is7dMissionShown() => FirstDay.Shows(FirstDay.SevenDays) && !Is7dMissionOver() && !Is7dMissionComplete();

    public bool IsNew7dMissionReward() => !Is7dMissionOver()
        && Unlocked(Category.New7Day).Any(record => record.IsReward() && record.GetDesignAchievement()!._day <= Get7DMissionDay());
}
