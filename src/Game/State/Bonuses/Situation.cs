namespace Brimoth;

/// <summary>What a condition is compared with: the item, skill or upgrade in question, the hero, the stage, and the other unit.</summary>
internal readonly record struct Situation(int CompareValue, Character? Character, DesignStage.Data? Stage, Character? Target)
{
    public int World => Stage?._worldId ?? 0;

    /// <summary>All that a condition can ask about the other unit follows from its design.</summary>
    public int TargetId => Target?._designId ?? int.MinValue;
}
