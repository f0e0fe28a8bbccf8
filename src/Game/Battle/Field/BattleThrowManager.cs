namespace Brimoth;

/// <summary>Fires the projectiles of ranged hits and keeps them for the next shots.</summary>
public sealed class BattleThrowManager : Component
{
    // TODO(BattleData): the bodies
    public void Init() { }

    public ArrowData ArrowDataPool() => new();

    public void FireArrow(BattleObjectHero attacker, ArrowData arrowData) { }

    public sealed class ArrowData;
}
