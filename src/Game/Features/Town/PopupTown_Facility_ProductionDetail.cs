/*
 * Shows one recipe with its owned count, bonus and cost, and sends the request that crafts it.
 * InitPopup stores the facility and the recipe, draws the parts that stay fixed, and leaves the
 * rest to UpdateInfo, which can be repeated through UpdateItem whenever the inventory changes.
 * What is visible depends on two questions: whether the recipe is unlocked and whether its maximum
 * count is reached.
 */
namespace Brimoth;

/// <summary>Crafts one of a facility's goods.</summary>
public sealed class PopupTown_Facility_ProductionDetail : PopupBase
{
    private const int ConditionText = 22639;

    private static readonly Color GrowingColor = Util.GetColor(49, 140, 0);
    private static readonly Color FullColor = Util.GetColor(140, 0, 140);

    private TownFacility _townFacility = null!;
    private DesignFacilityProduction.Data _recipe = null!;

    private Node Detail => Node.Require("ProductionDetail");

    /// <summary>
    /// Reads _recipe, so it can be asked only after InitPopup has set it. It is worked out afresh
    /// from the inventory on each call.
    /// </summary>
    private bool IsOpen => TownManager.Instance.PossibleFacilityProduction(_recipe.id);

    public void InitPopup(TownFacility townFacility, int facilityProductionId)
    {
        _townFacility = townFacility;
        _recipe = TableManager.Require<DesignFacilityProduction>().Require(facilityProductionId);
        ItemCard.Add(Detail.Require("ItemCardPosition"), _recipe.productItem);
        Detail.SetText("Name", Texts.ItemName(_recipe.productItem));
        // The bar shows what is held of the first cost item only, while the cards in UpdateInfo
        // list the whole cost.
        Detail.Require<CurrencyBar>("NeedItem/MoneyPosition").Show(_recipe._needItem.Keys.Take(1));
        Detail.Require<PriceButton>("CraftBtn").OnPay(Craft);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        var count = Global.Instance._inventory.GetCount(_recipe.productItem);
        // With a maxCount of 10, 9 owned is still growing and 10 is maxed. A maxCount of 0 is
        // never maxed.
        var isMaxed = TownRules.IsMaxed(_recipe, Global.Instance._inventory.GetCount);
        Detail.SetText("Count/CountLabel", $"{count} / {_recipe.maxCount}");
        Detail.SetGauge("Count/Slider", count, _recipe.maxCount);
        Detail.SetColor("Count/Slider/Foreground", isMaxed ? FullColor : GrowingColor);
        ShowBonus(count, isMaxed);
        Detail.SetActive("Complete", isMaxed);
        Detail.SetActive("NeedItem", !isMaxed);
        CostCards.Show(Detail.Require("NeedItem/ItemCardPosition"), _recipe._needItem);
        ShowButton(isMaxed);
    }

    public override void UpdateItem() => UpdateInfo();

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    private void ShowBonus(long count, bool isMaxed)
    {
        var description = Detail.Require("Description");
        // A bonus is looked up for at least one copy, so an item not yet owned previews what the
        // first would grant.
        var now = TownRules.GetBonuses(_recipe, Math.Max(1, count))[0];
        description.SetText("BeforeLabel", TableManager.GetContentsFunctionDesc(now, isStep: count > 0));
        description.SetActive("NotHave", count < 1 && IsOpen);
        // The step to the next copy appears only when there is one to compare from and one left to
        // craft.
        if (description.SetActive("AfterLabel", count >= 1 && !isMaxed))
        {
            // With 4 owned this compares the bonus for 4 with the bonus for 5. The step's own
            // description then replaces the BeforeLabel text set above.
            var step = TableManager.GetContentsFunctionStep(now, TownRules.GetBonuses(_recipe, count + 1)[0]);
            description.SetText("BeforeLabel", step.Description);
            description.SetText("AfterLabel", step.Next);
        }

        // Labels have just been switched on or off, so the grid is laid out last.
        description.Require<UIGrid>().Reposition();
    }

    private void ShowButton(bool isMaxed)
    {
        Detail.SetActive("CraftBtn", IsOpen);
        // The lock is tested before the maximum: a locked recipe shows its condition in place of
        // the button, even when the goods are already maxed.
        if (Detail.SetActive("ConditionLabel", !IsOpen))
        {
            Detail.SetText("ConditionLabel", ConditionText, Texts.ItemName(_recipe.conditionItemType), _recipe.conditionItemCount);
        }
        else if (isMaxed)
        {
            Detail.Require<PriceButton>("CraftBtn").ShowMax();
        }
        else
        {
            Detail.Require<PriceButton>("CraftBtn").Show(_recipe._needItem);
        }
    }

    /// <summary>
    /// Only sends the facility and the recipe id. No count is changed here, so the display stays as
    /// it is until UpdateItem runs.
    /// </summary>
    private void Craft(UIButton button) =>
        WebConnector.Add<WWWProduceTownFacility>().Send(req => (req._facility, req._designId) = (_townFacility, _recipe.id), button);
}
