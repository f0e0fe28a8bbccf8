namespace Brimoth;

/// <summary>A killed monster whose reward is asked for.</summary>
public sealed class BattleRewardReqData
{
    public int _characterId;

    /// <summary>The number under which the client keeps this kill until it is paid.</summary>
    public int _rewardIndex;

    /// <summary>The seed with which the client drew the rewards.</summary>
    public int _randomSeed;
}
