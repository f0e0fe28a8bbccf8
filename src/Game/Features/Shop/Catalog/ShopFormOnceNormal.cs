namespace Brimoth;

/// <summary>The only category of a popup shop. It has no title, since its screen names it.</summary>
public sealed class ShopFormOnceNormal : ShopForm
{
    public static ShopForm Add(Node parent, List<int> shopIds) => Add<ShopFormOnceNormal>(parent, "Prefab_Shop_Item_Normal_Once", shopIds);
}
