/*
 * Plain record of one treasure: its id, level and creation time.
 */
namespace Brimoth;

/// <summary>An owned treasure.</summary>
public sealed class TreasureData
{
    public int _treasureId;
    public int _level;
    public DateTime _createTime;
}
