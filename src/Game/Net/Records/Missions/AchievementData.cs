namespace Brimoth;

/// <summary>Progress in one chain of achievements.</summary>
public sealed class AchievementData
{
    public long _curValue;
    public int _stepGroup;
    public int _step;

    /// <summary>The highest step taken.</summary>
    public int _rewardStep;
    public DateTime _lastProgressTime;
    public int _isReplay;
    public int _isRepetition;

    public AchievementData Copy() => (AchievementData)MemberwiseClone();

    /// <summary>The row of the current step.</summary>
    public DesignAchievement.Data? GetDesignAchievement() => TableManager.Get<DesignAchievement>()?.GetStep(_stepGroup, _step);

    /// <summary>The goal of the current step; 0 without a row.</summary>
    public long GetMaxValue() => GetDesignAchievement()?._criteriaData._value ?? 0;

    public bool IsCondition() => _curValue >= GetMaxValue();

    /// <summary>The reward waits.</summary>
    public bool IsReward() => _rewardStep < _step && IsCondition();

    /// <summary>The current step is reached and paid.</summary>
    public bool IsComplete() => _step == _rewardStep && IsCondition();

    /// <summary>The extra reward for a watched advertisement waits.</summary>
    /// <param name="ads">What was watched for this chain.</param>
    public bool IsAdsReward(AdsData? ads) =>
        GetDesignAchievement()?._category == (int)DesignAchievement.Data.CategoryType.Day
        && IsComplete() && (ads is null || ads.GetCount() == 0);

    /// <summary>What a claim pays now: a repeating step pays for each time that its goal was reached.</summary>
    public long GetRewardCount()
    {
        if (GetDesignAchievement() is not { } row)
        {
            return 0;
        }

        var goal = row._criteriaData._value;
        if (row._repetition == 0 || _curValue < goal)
        {
            return row._rewardItemValue;
        }

        return goal == 0 ? 0 : row._rewardItemValue * (_curValue / goal);
    }
}
