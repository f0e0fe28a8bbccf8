/*
 * Groups spawn points by _respawnPositionType, so that a stage, which names only such a number,
 * gets all points of a group at once. Find gives null until CalcData has run.
 */
namespace Brimoth;

/// <summary>Where stages let monsters and bosses appear, in groups.</summary>
public sealed class DesignRespawnPosition()
    : KeyTable<int, DesignRespawnPosition.Data>(r => new Data(r), row => row._id)
{
    private Dictionary<int, List<Data>> _dicDataType = [];

    /// <summary>
    /// Returns the index's own list, so callers must not change it.
    /// </summary>
    public List<Data>? Find(int respawnPositionType) => _dicDataType.GetValueOrDefault(respawnPositionType);

    public override void CalcData()
    {
        base.CalcData();
        _dicDataType = GroupRows(row => row._respawnPositionType, Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _respawnPositionType = r.Int("respawnPositionType");
        public readonly float _positionX = r.Float("positionX");
        public readonly float _positionY = r.Float("positionY");
    }
}
