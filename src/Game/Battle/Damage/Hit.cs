namespace Brimoth;

/// <summary>What a unit is hit with.</summary>
internal readonly record struct Hit
{
    public int SkillId { get; init; }

    public DesignSkillFunction.Data? Function { get; init; }

    /// <summary>Null for reflections and damage over time, which get none of the attacker's bonuses.</summary>
    public BattleObjectBase? Attacker { get; init; }

    /// <summary>The damage varies a little from hit to hit.</summary>
    public bool HasSpread { get; init; }

    /// <summary>Dealt by another player's copy: shown, but without damage.</summary>
    public bool IsFromShadow { get; init; }

    public required double Attack { get; init; }

    public BattleObjectBase.CriticalType Critical { get; init; }

    /// <summary>A row of <see cref="DesignSkillEffect"/>.</summary>
    public int Effect { get; init; }

    /// <summary>The side on which the effect and the labels appear.</summary>
    public bool IsLeft { get; init; }

    /// <summary>The effect is turned towards the attacker.</summary>
    public bool IsAngleEffect { get; init; }
}
