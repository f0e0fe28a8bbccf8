/*
 * Shows what a profit facility earns per round and when full, and how long it takes to fill, for
 * the current level and the next. The base supplies both rows, and a null next row leaves the
 * second column blank.
 */
namespace Brimoth;

/// <summary>A facility that fills up with a currency.</summary>
public sealed class PopupTown_Facility_Profit : PopupFacilityLevelBase<DesignFacilityProfit.Data>
{
    private const int FullAfterText = 22628;
    private const int EachRoundText = 828003;
    private const int WhenFullText = 828004;

    protected override DesignFacilityProfit.Data? GetRow(int level) => Facility.GetProfit(level);

    /// <summary>
    /// A round of 10 minutes and 36 rounds give 360 minutes, or 6 hours. The cast comes first, so
    /// the product is computed as a double.
    /// </summary>
    private static double HoursToFill(DesignFacilityProfit.Data row) => TimeSpan.FromMinutes((double)row.profitTime * row.profitMaxCount).TotalHours;

    protected override void ShowLevels(DesignFacilityProfit.Data now, DesignFacilityProfit.Data? next)
    {
        var contents = Node.Require("AniRoot/Contents");
        var cardPosition = contents.Require("ProfitItem/ItemCardPosition");
        // Clears the previous card, so that showing the levels again does not stack a second one.
        cardPosition.RemoveChildren();
        ItemCard.Add(cardPosition, now.profitItemType);

        Lines.Show(
            Line(Texts.Format(EachRoundText, now.profitTime), static row => row.profitItemValue),
            Line(Texts.Get(WhenFullText), static row => Num.Multiply(row.profitItemValue, row.profitMaxCount)));

        contents.SetText("TimeLabel/BeforeLabel_Time", FullAfterText, HoursToFill(now));
        // Blank at the last level, and also when the next level takes equally long to fill.
        contents.SetText("TimeLabel/AfterLabel_Time",
            next is null || HoursToFill(next) == HoursToFill(now) ? "" : Texts.Format(FullAfterText, HoursToFill(next)));

        // Applies the same amount formula to both rows, so the two columns of a line cannot drift
        // apart.
        BonusLines.Line Line(string name, Func<DesignFacilityProfit.Data, long> amount) =>
            new(name, Texts.Count(amount(now)), next is null ? "" : Texts.Count(amount(next)));
    }
}
