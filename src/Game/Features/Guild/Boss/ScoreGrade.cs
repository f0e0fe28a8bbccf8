namespace Brimoth;

/// <summary>The grade that a score has earned, at the guild boss as in the league ("League/ScoreGrade").</summary>
public static class ScoreGrade
{
    private const int BestScoreText = 51586;

    /// <summary>A score below 0 has none, and changes nothing.</summary>
    /// <param name="caption">Stands above the grade's name, in place of the word "Grade".</param>
    public static void UpdateRankLabel(Node node, double point, string? caption = null)
    {
        if (TableManager.Require<DesignGuildBossRank>().GetDataByPointBounded(point) is not { } grade)
        {
            return;
        }

        node.SetIcon("Emblem", $"grade-{grade._id}");
        var (above, name) = (node.Require<UILabel>("RankStaticLabel"), node.SetText("RankLabel", grade._name));
        above.Text = caption ?? above.Text;
        above.TopColor = name.TopColor = grade._textGradientTop;
        above.BottomColor = name.BottomColor = grade._textGradientBottom;
    }

    /// <summary>With the score itself as the caption.</summary>
    public static void ShowBest(Node node, double point) =>
        UpdateRankLabel(node, point, Texts.Format(BestScoreText, UnitNumberLabel.ConvertUnitText(point)));
}
