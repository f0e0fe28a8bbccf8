namespace Brimoth;

/// <summary>Marks a unit as the short-lived copy that a skill made to carry its effect.</summary>
public sealed class SkillSummonData(float summonTime)
{
    /// <summary>Seconds of life left.</summary>
    public float _summonTime = summonTime;
}
