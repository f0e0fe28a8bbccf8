namespace Brimoth;

/// <summary>A killed monster whose reward is asked for.</summary>
public sealed class BattleRewardReqData
{
    public int _characterId;

    /// <summary>Its place in the battle's list.</summary>
    public int _rewardIndex;

    /// <summary>With which the client drew.</summary>
    public int _randomSeed;
}
