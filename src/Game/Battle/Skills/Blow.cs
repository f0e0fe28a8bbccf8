namespace Brimoth;

/// <summary>The blow of a counter or a dash.</summary>
internal readonly record struct Blow
{
    public required DesignSkill.Data Skill { get; init; }

    public DesignSkillFunction.Data? Function { get; init; }

    /// <summary>The skill's share of the attack.</summary>
    public required double SkillOffset { get; init; }

    /// <summary>On the final damage; 0 for none.</summary>
    public float Factor { get; init; }

    /// <summary>On the target.</summary>
    public int Effect { get; init; }

    /// <summary>On the one who strikes.</summary>
    public int CastEffect { get; init; }
}
