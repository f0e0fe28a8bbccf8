/*
 * Lets the base build a category's cards, then sets the title.
 */
namespace Brimoth;

/// <summary>The products of a category, under its name.</summary>
public sealed class ShopFormNormal : ShopForm
{
    public static ShopForm Add(Node parent, DesignShopCategory.Data category, List<int> shopIds)
    {
        var form = Add<ShopFormNormal>(parent, "Prefab_Shop_Item_Normal", shopIds);
        // A blind date passes no end, so only a bonus event's can show.
        form.SetTitle(category._subName, shopIds, category._blindDate ? null : category._endDate);
        return form;
    }
}
