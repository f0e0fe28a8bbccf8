/*
 * Draws a legend's icon with marks for not owned, new and equipped. AddWeaponCoreCard copies the
 * prefab and calls SetCard, which keeps the legend with its design and runs UpdateInfo for the
 * icon and, through UpdateSubInfo, the mark for a legend not owned. SetNew and SetEquip stand
 * outside this path.
 */
namespace Brimoth;

/// <summary>A weapon core: a legend drawn as an icon in a socket.</summary>
public sealed class WeaponCoreCard : LegendCard
{
    public static WeaponCoreCard AddWeaponCoreCard(Node parent, int legendId) => AddWeaponCoreCard(parent, OwnedOrFresh(legendId));

    public static WeaponCoreCard AddWeaponCoreCard(Node parent, Legend? legend)
    {
        var card = Create<WeaponCoreCard>(parent, "Prefab_WeaponCoreCard");
        card.SetCard(legend);
        return card;
    }

    public override void SetCard(Legend? legend)
    {
        (_legend, _designLegend) = (legend, legend?.GetDesignLegend());
        UpdateInfo();
    }

    public override void UpdateInfo()
    {
        // Without a design nothing is redrawn: the icon and the "NotHave" mark stay as they were.
        if (_designLegend is not null)
        {
            Node.SetIcon("Image", _designLegend._sprite);
            UpdateSubInfo();
        }
    }

    public override void UpdateSubInfo() => NotHave(!IsOwned);

    public override void NotHave(bool isNotHave) => Node.SetActive("NotHave", isNotHave);

    public override void SetNew(bool isNew) => Node.SetActive("New", isNew);

    public void SetEquip(bool isEquip) => Node.SetActive("Equip", isEquip);

    public override UISprite GetRenderTarget() => Node.Require<UISprite>("Image");
}
