namespace Brimoth;

/// <summary>What automatic rolling looks for.</summary>
/// <param name="Grade">The lowest magic grade that will do.</param>
/// <param name="StatIds">Rows of <see cref="DesignContentsFunction"/>.</param>
/// <param name="LocksHits">Locks each hit and goes on, in place of stopping at the first.</param>
public sealed record AutoRollSettings(int Grade, IReadOnlyCollection<int> StatIds, bool LocksHits)
{
    public bool IsMetBy(RandomOption option) => option.GetDesignRandomOptionMagic() is { } magic
        && magic.magicGrade >= Grade
        && magic._contentsFunctionData.Exists(bonus => StatIds.Contains(bonus._designId));
}
