/*
 * Works out the gem cost from the user's level and inventory counts, and hands a cost and the send
 * action to a confirm popup.
 */
namespace Brimoth;

/// <summary>Pays for missing materials with gems.</summary>
public static class RubyTopUp
{
    public static long GetCost(OrderedDictionary<int, long> price, float rubiesPerUnit) =>
        Prices.GetRubyCost(price, rubiesPerUnit, Global.Instance.GetUserLevel(), itemId => Global.Instance._inventory.GetCount(itemId));

    public static void Ask(int questionText, long rubies, Action send) => PopupBuyConfirm.Ask(questionText, ItemIds.PaidGems, rubies, send);
}
