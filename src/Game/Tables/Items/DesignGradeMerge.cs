/*
 * Keeps the merge rules by id: the item count needed, and result grades with their chances.
 */
namespace Brimoth;

/// <summary>What a merge of items takes and, by weight, gives.</summary>
public sealed class DesignGradeMerge() : KeyTable<int, DesignGradeMerge.Data>(r => new Data(r), row => row.id)
{
    public override void CalcData() => _dicData = IndexByUnique(row => row.id);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int needItemCount = r.Int("needItemCount");
        public readonly List<int> resultGrade = r.Ints("resultGrade");
        public readonly List<int> resultGradeChance = r.Ints("resultGradeChance");
        /// <summary>
        /// The total of the weights: 70, 25 and 5 give 100. It reads the column again because
        /// initializers can't use resultGradeChance.
        /// </summary>
        public readonly int sumSeed = r.Ints("resultGradeChance").Sum();
    }
}
