namespace Brimoth;

/// <summary>Paying with gems for the materials that are missing.</summary>
public static class RubyTopUp
{
    private const int NotEnoughText = 55711;

    public static long GetCost(OrderedDictionary<int, long> price, float rubiesPerUnit) =>
        Prices.GetRubyCost(price, rubiesPerUnit, itemId => Global.Instance._inventory.GetCount(itemId));

    /// <summary>Asks the question, and sends when the player agrees and has the gems.</summary>
    public static void Ask(int questionText, long rubies, UIButton button, Action send) =>
        PopupManager.Open<PopupBuyConfirm>().InitPopup(questionText, DesignItem._cashId, rubies, (isOk, _) =>
        {
            if (isOk && CheckConsume.CheckConsumeResult(DesignItem._cashId, rubies))
            {
                send();
            }
            else if (isOk)
            {
                InstanceMsg.AddMsg(NotEnoughText);
            }
        }, button);
}
