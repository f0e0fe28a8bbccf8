/*
 * Keeps the level rows of heroes under their id and, through CalcData, under type, grade and level
 * together, so that one lookup finds a level's stat gain and cost.
 */
namespace Brimoth;

/// <summary>What each level of a hero adds and what the next one costs, by type, grade and level.</summary>
public sealed class DesignCharacterLevel() : KeyTable<int, DesignCharacterLevel.Data>(r => new Data(r), row => row._id)
{
    private Dictionary<(int Type, int Grade, int Level), Data> _levelData = [];

    public Data? GetData(int type, int grade, int level) => _levelData.GetValueOrDefault((type, grade, level));

    /// <summary>
    /// The base call stays first, because the second index is built from the base table's Indexed
    /// rows.
    /// </summary>
    public override void CalcData()
    {
        base.CalcData();
        _levelData = IndexBy(row => (row._type, row._grade, row._level), rows: Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _type = r.Int("type");
        public readonly int _level = r.Int("level");
        public readonly int _grade = r.Int("grade");
        public readonly int _plusStat = r.Int("plusStat");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();
    }
}
