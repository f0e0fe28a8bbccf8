namespace Brimoth;

/// <summary>The names of the animations that the code relies on.</summary>
public static class UnitAnimation
{
    public const string Idle = "idle";
    public const string Run = "run";
    public const string Attack = "attack";
    public const string Attack2 = "attack2";
    public const string Attack3 = "attack3";
    public const string Victory = "victory";
    public const string Death = "death";
}
