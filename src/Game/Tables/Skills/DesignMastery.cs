/*
 * Serves the mastery nodes by id and by page, and the bonuses of a node at a given level. CalcData
 * builds the page index that GetPage reads; GetContentsFunction gets its result from the node's
 * own cache.
 */
namespace Brimoth;

/// <summary>The nodes of the mastery tree. One owned prerequisite is enough.</summary>
public sealed class DesignMastery() : KeyTable<int, DesignMastery.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _dicPageData = [];

    /// <summary>
    /// Null for a page without nodes, and for all pages until CalcData has run.
    /// </summary>
    public List<Data>? GetPage(int page) => _dicPageData.GetValueOrDefault(page);

    public override void CalcData()
    {
        base.CalcData();
        _dicPageData = GroupRows(row => row.page);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int page = r.Int("page");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly float posX = r.Float("posX");
        public readonly float posY = r.Float("posY");
        public readonly List<int> needMastery = r.Ints("needMastery");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        public readonly int levelupType = r.Int("levelupType");
        public readonly bool skillOutLine = r.Flag("skillOutLine");
        public readonly Color _backgroundColor = r.Color("backGroundColor");
        /// <summary>
        /// Private to this row and only ever given its _contentsFunctionData, so the level is all
        /// that varies between calls.
        /// </summary>
        private readonly BonusCache _contentsFunctionLevelData = new();

        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _contentsFunctionLevelData.GetGrown(_contentsFunctionData, level);
    }
}
