namespace Brimoth;

/// <summary>The animations by which a unit tells what it is doing. Skills name further ones.</summary>
public static class UnitAnimation
{
    public const string Idle = "idle";
    public const string Run = "run";
    public const string Attack = "attack";
}
