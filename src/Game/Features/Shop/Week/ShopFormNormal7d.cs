/*
 * Builds the product list of a 7-day shop event under the given parent, titled with the event's
 * name.
 */
namespace Brimoth;

/// <summary>The products of the 7-day shop.</summary>
public sealed class ShopFormNormal7d : ShopForm
{
    public static ShopForm Add(Node parent, DesignShopDailyEvent.Data week)
    {
        var form = Add<ShopFormNormal7d>(parent, "Prefab_Shop_Item_Normal_7dShop", week.values, isDailyShop: true);
        form.SetTitle(week.name, week.values);
        return form;
    }
}
