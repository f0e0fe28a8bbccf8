namespace Brimoth;

/// <summary>What is sold out, gathered at the end of a tab.</summary>
public sealed class ShopFormSoldOut : ShopForm
{
    private const int SoldOutText = 70200;

    public static ShopForm Add(Node parent, List<int> shopIds)
    {
        var form = Add<ShopFormSoldOut>(parent, "Prefab_Shop_Item_Normal", shopIds);
        form.Node.SetText("Title/Label", SoldOutText);
        return form;
    }
}
