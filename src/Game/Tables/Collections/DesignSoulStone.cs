/*
 * Finds soul stones by id or by grade. The grade index is built in CalcData, and until then
 * GetDataForGrade and Next find nothing.
 */
namespace Brimoth;

/// <summary>Soul stones, one of each grade. A row's id is that of its item.</summary>
public sealed class DesignSoulStone() : KeyTable<int, DesignSoulStone.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, Data> _dicDataForGrade = [];

    public Data? GetDataForGrade(int grade) => _dicDataForGrade.GetValueOrDefault(grade);

    public int GetCount() => _data.Count;

    public override void CalcData()
    {
        base.CalcData();
        _dicDataForGrade = IndexBy(row => row.grade);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int grade = r.Int("grade");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
        public readonly int plusMaxSlot = r.Int("plusMaxSlot");

        /// <summary>
        /// Looks for exactly grade + 1, so grade 3 leads to grade 4; the top grade or a gap in the
        /// grades gives null.
        /// </summary>
        public Data? Next() => TableManager.Get<DesignSoulStone>()?.GetDataForGrade(grade + 1);
    }
}
