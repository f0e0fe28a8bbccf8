namespace Brimoth;

/// <summary>A kill reward that the server accepted.</summary>
public sealed class BattleRewardAckData
{
    public int _characterId;
    public int _rewardIndex;
}
