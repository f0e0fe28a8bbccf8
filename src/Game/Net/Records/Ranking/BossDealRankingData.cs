namespace Brimoth;

/// <summary>Damage dealt in one score-deal world, and the rewards taken for it.</summary>
public sealed class BossDealRankingData
{
    public int _worldId;
    public DateTime _updateTime;

    /// <summary>In a single battle.</summary>
    public double _maxDamage;
    public double _sumDamage;

    /// <summary>One entry a reward row of the world's group.</summary>
    public List<bool> _isRewards = [];
}
