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

    /// <summary>The step that is under way, or the last one that is reached: a claim pays all up to it.</summary>
    public DesignAchievement.Data? GetLastReached()
    {
        var row = GetDesignAchievement();
        while (GetReachedAfter(row) is { } next)
        {
            row = next;
        }

        return row;
    }

    /// <summary>What a claim pays now: all steps that are reached, and a repeating one for each time that its goal was.</summary>
    public long GetRewardCount()
    {
        var row = GetDesignAchievement();
        if (row is { _repetition: not 0, _criteriaData._value: var goal } && _curValue >= goal)
        {
            return goal == 0 ? 0 : row._rewardItemValue * (_curValue / goal);
        }

        var count = 0L;
        for (; row is not null; row = GetReachedAfter(row))
        {
            count += row._rewardItemValue;
        }

        return count;
    }

    private DesignAchievement.Data? GetReachedAfter(DesignAchievement.Data? row) =>
        row?.GetNextStep() is { } next && _curValue >= next._criteriaData._value ? next : null;
}
