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
}
