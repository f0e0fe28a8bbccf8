namespace Brimoth;

/// <summary>The score grades from the highest down, with the points that each takes and what it pays.</summary>
public sealed class PopupGuildBossRewardList : PopupBase
{
    private const int FromPointsText = 51652;

    public void InitPopup()
    {
        var grades = TableManager.Require<DesignGuildBossRank>();
        Node.Require<RowList>("Grades").Fill(grades._dataByDescendingPoint, (row, grade) =>
        {
            var lowerBound = UnitNumberLabel.ConvertUnitText(grades.GetData(grade._id - 1)?._point_DECIMAL ?? 0);
            ScoreGrade.UpdateRankLabel(row.Require("Grade"), grade._point_DECIMAL, Texts.Format(FromPointsText, lowerBound));
            row.Require<RewardRow>("ItemCardPosition").Show(grade._rewardItem);
        });
    }
}
