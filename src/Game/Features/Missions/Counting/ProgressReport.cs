namespace Brimoth;

/// <summary>Something that the missions may count.</summary>
/// <param name="Condition1">As a rule the id of the thing counted.</param>
/// <param name="IsFix">The value is a state that the player has reached, not an amount to add.</param>
public readonly record struct ProgressReport(DesignCriteria.Data.TYPE Type, long Value, int Condition1, int Condition2, bool IsFix)
{
    /// <summary>A state never lowers progress.</summary>
    public bool Raises(long progress) => !IsFix || Value > progress;

    public long Apply(long progress) => IsFix ? Math.Max(progress, Value) : Num.Add(progress, Value);
}
