/*
 * Lets the player pick a number of portions with a slider and sends the purchase. Each slider
 * change goes through UpdateCount, which redraws the cost and the gain, and OK reads the count
 * back from the slider.
 */
namespace Brimoth;

/// <summary>Chooses how many portions of profit to buy.</summary>
public sealed class PopupTown_ProfitBuyConfirm : PopupBase
{
    private const int PortionText = 22654;
    private const int MostPortions = 1000;

    private static bool CanPayOne => CheckConsume.CheckConsumeResult(TownRules.ProfitCurrency, TownManager.Instance.ProfitPrice);

    private CountSlider Slider => Node.Require<CountSlider>("CountSlider");

    public void InitPopup()
    {
        var owned = Global.Instance._inventory.GetCount(TownRules.ProfitCurrency);
        Node.SetText("TopInfo/Msg", PortionText, TownRules.ProfitHours);
        // The top is a whole number of payable portions: 250 owned at a price of 100 gives 2, and
        // 200,000 gives the cap of 1000. The price is at least 1, so the division cannot hit zero.
        Slider.Init(owned < 1 ? 1 : Math.Min(owned / TownManager.Instance.ProfitPrice, MostPortions), UpdateCount, first: 1);
    }

    public void UpdateCount(long count)
    {
        var profit = TownRules.GetBoughtProfit(TownManager.Instance.GetFacilityProfitList(), (int)count);
        Node.SetButtonCost("Btn/OK", TownRules.ProfitCurrency, count * TownManager.Instance.ProfitPrice);
        Node.SetText("Gain", Texts.Brings, Texts.Count(profit.Sum(static line => line._count)));
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            // Tests the price of a single portion at the moment of the press. On failure the popup
            // stays open with a message, and the plain OK case below is not reached.
            case "OK" when !CanPayOne:
                InstanceMsg.AddMsg(Texts.NotEnoughToPay);
                return true;
            case "OK":
                WebConnector.Add<WWWBuyProfitTownFacility>().Send(req => req._count = (int)Slider.Count);
                Close();
                return true;
            default:
                return false;
        }
    }
}
