namespace Brimoth;

/// <summary>How the battle has been going. It outlives the scenes; <see cref="BattleRecord"/> shows it.</summary>
public sealed class BattleRecordManager : Manager<BattleRecordManager>
{
    public readonly BattleRewardRecord _rewardRecord = new();
    public readonly BattleDamageRecord _damageRecord = new();
    public readonly BattleKillRecord _killRecord = new();
    public bool _isShow;
    public State _state;

    public enum State
    {
        Reward = 0,
        Damage = 1,
    }
}
