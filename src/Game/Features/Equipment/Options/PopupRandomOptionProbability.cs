/*
 * Fills two lists from the pool, taking each row's seed as its weight: the share of each grade in
 * the total, and the values of each stat across its rows.
 */
using System.Globalization;
using Magic = Brimoth.DesignRandomOptionMagic.Data;

namespace Brimoth;

/// <summary>The chance of each grade in a pool of random options, and each stat's value at each grade.</summary>
public sealed class PopupRandomOptionProbability : PopupBase
{
    public void InitPopup(List<Magic> pool)
    {
        // Added up as long, so that many large seeds can't overflow an int.
        var total = pool.Sum(magic => (long)magic.seed);
        Node.Require<RowList>("GradeProbability").Fill(pool.GroupBy(magic => magic.magicGrade), (row, grade) =>
        {
            var weight = grade.Sum(magic => (long)magic.seed);
            row.SetText("GradeLabel", MagicGrades.ColoredName(grade.Key));
            // Seeds of 10 and 30 in a pool of 100 give 40 / 100, shown as 40.0%. The cast comes
            // before the division, which would otherwise cut every share below 1 to 0.
            row.SetText("ProbabilityLabel", ((float)weight / total).ToString("0.0%", CultureInfo.InvariantCulture));
            row.Require<UISlider>("Share").Value = (float)weight / total;
        });

        // Rows without a bonus have no stat to show, though their seeds still count in the total
        // above.
        var stats = pool.Where(magic => magic._contentsFunctionData.Count > 0).GroupBy(magic => magic._contentsFunctionData[0]._designId);
        Node.Require<RowList>("OptionProbability").Fill(stats, (row, stat) =>
        {
            row.SetText("NameLabel", TableManager.GetContentsFunctionName(stat.First()._contentsFunctionData[0]));
            row.SetText("ProbabilityLabel", string.Join(" / ", stat.Select((magic, i) => ValueOf(magic, isStep: i > 0))));
        });
    }

    private static string ValueOf(Magic magic, bool isStep) =>
        MagicGrades.InColor(magic.magicGrade, TableManager.GetContentsFunctionValue(magic._contentsFunctionData[0], isStep));
}
