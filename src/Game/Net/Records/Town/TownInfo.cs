/*
 * Holds the town's level and looks up the design row for it.
 */
namespace Brimoth;

public sealed class TownInfo
{
    public int _level;

    public DesignTown.Data? GetDesignTown() => TableManager.Get<DesignTown>()?.GetLevelData(_level);
}
