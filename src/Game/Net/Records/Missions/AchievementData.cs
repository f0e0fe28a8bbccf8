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

    /// <summary>What a claim pays now: all steps that are reached, and a repeating one for each time that its goal was.</summary>
    public long GetRewardCount()
    {
        if (GetDesignAchievement() is not { } row)
        {
            return 0;
        }

        var (count, goal) = (row._rewardItemValue, row._criteriaData._value);
        if (row._repetition != 0)
        {
            return _curValue < goal ? count : goal == 0 ? 0 : count * (_curValue / goal);
        }

        while (_curValue >= row._criteriaData._value && row.GetNextStep() is { } next && _curValue >= next._criteriaData._value)
        {
            row = next;
            count += row._rewardItemValue;
        }

        return count;
    }
}
