/*
 * Lists the round yield of each profit facility with their sum, and offers bought hours of profit
 * at a price. InitPopup fills the list and totals once, while UpdateItem redraws only the price.
 * The buy button sends nothing itself but opens the confirm popup, where the number of portions is
 * chosen.
 */
namespace Brimoth;

/// <summary>What each facility earns in a round, and the offer to buy hours of it.</summary>
public sealed class PopupTown_ProfitInfo : PopupBase
{
    private const int PortionText = 22653;

    public void InitPopup()
    {
        var info = Node.Require("TownProfitInfo");
        var facilities = TownManager.Instance.GetFacilityProfitList();
        info.Require<RowList>("List").Fill(facilities, FillRow);
        info.SetText("ProfitSum/SumLabel", Texts.Count(facilities.Sum(YieldOf)));
        info.SetText("BuyCoin/BuyLabel", PortionText, TownRules.ProfitHours);
        // Computed for exactly one portion, to match the price for one portion that UpdateItem
        // puts on the button.
        var portion = TownRules.GetBoughtProfit(facilities, 1).Sum(static line => line._count);
        info.SetText("BuyCoin/SumProfitLabel", Texts.Brings, Texts.Count(portion));
        Node.Require<CurrencyBar>("Moneypositon").Show(TownRules.ProfitCurrency, ItemIds.TownCoin);
        UpdateItem();
    }

    /// <summary>
    /// The price follows the summed levels of the profit facilities: a base price of 10 with levels
    /// 3 and 4 costs 70.
    /// </summary>
    public override void UpdateItem() =>
        Node.SetButtonCost("TownProfitInfo/BuyCoin/BuyBtn", TownRules.ProfitCurrency, TownManager.Instance.ProfitPrice);

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "BuyBtn":
                PopupManager.Open<PopupTown_ProfitBuyConfirm>().InitPopup();
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Gives 0 for a facility without a profit row, so a sum or a row never meets a null.
    /// </summary>
    private static long YieldOf(TownFacility facility) => TownRules.GetProfit(facility)?.profitItemValue ?? 0;

    private static void FillRow(Node row, TownFacility facility)
    {
        var design = TableManager.Require<DesignFacility>().Require(facility._designId);
        // The row node takes the facility's design id as its name, which tells rows apart.
        row.Name = $"{design.id}";
        row.SetIcon("FacilityIcon", design._sprite);
        row.SetText("NameLabel", PopupFacilityBase.TitleText, facility._level, Texts.Get(design.name));
        row.SetText("SumLabel", Texts.Count(YieldOf(facility)));
    }
}
