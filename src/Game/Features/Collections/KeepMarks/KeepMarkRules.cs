namespace Brimoth;

/// <summary>Shared by game and server.</summary>
public static class KeepMarkRules
{
    public static bool IsOpen(DesignKeepMark.Data row, int teamLevel, Func<int, KeepMark?> find) =>
        (row.needCharacterLevel <= 1 || teamLevel >= row.needCharacterLevel)
        && (row.needkeepMark is not [var id, var level, ..] || find(id)?._level >= level);

    /// <summary>One attempt at the next level.</summary>
    /// <param name="position">In the random number table.</param>
    public static bool Enchant(KeepMark mark, DesignKeepMarkEnchant.Data next, int position)
    {
        var isSuccess = SeededDraws.Enchants(next, mark._failCount, position);
        (mark._level, mark._failCount) = isSuccess ? (mark._level + 1, 0) : (mark._level, mark._failCount + 1);
        return isSuccess;
    }
}
