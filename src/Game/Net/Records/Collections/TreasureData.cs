/*
 * Ties an owned treasure to its design rows by id and level. The bonuses come from the level row,
 * which is itself reached through the treasure's own row.
 */
namespace Brimoth;

/// <summary>An owned treasure.</summary>
public sealed class TreasureData
{
    public int _treasureId;
    public int _level;
    public DateTime _createTime;

    public DesignTreasure.Data? GetDesignTreasure() => TableManager.Get<DesignTreasure>()?.GetData(_treasureId);

    /// <summary>
    /// Level rows are keyed by the design's levelUpType, not by treasure id, so treasures of one
    /// type share them.
    /// </summary>
    public DesignTreasureLevel.Data? GetDesignTreasureLevel() =>
        GetDesignTreasure() is { } row ? TableManager.Get<DesignTreasureLevel>()?.GetData(row.levelUpType, _level) : null;

    /// <summary>The bonuses of its level; null without a row.</summary>
    public List<ContentsFunctionData>? GetContentsFunction() => GetDesignTreasureLevel()?._contentsFunctionData;
}
