namespace Brimoth;

/// <summary>The options that automatic rolling looks for, and what it does when one comes up.</summary>
/// <param name="Grade">The lowest magic grade that will do.</param>
/// <param name="StatIds">Rows of <see cref="DesignContentsFunction"/>.</param>
/// <param name="LocksHits">Locks each hit and goes on, instead of stopping at the first.</param>
public sealed record AutoRollSettings(int Grade, IReadOnlyCollection<int> StatIds, bool LocksHits)
{
    public bool IsMetBy(RandomOption option) => option.GetDesignRandomOptionMagic() is { } magic
        && magic.magicGrade >= Grade
        && magic._contentsFunctionData.Exists(bonus => StatIds.Contains(bonus._designId));
}
