/*
 * Puts the card of the made thing on Subject, then passes its name to CelebrateAndClose, which
 * comes last in both entry points. A caller uses one of the two: a treasure fills a card template
 * here, while a production id is first resolved to its item.
 */
namespace Brimoth;

/// <summary>Three blows of the hammer make a treasure, or the product of a facility.</summary>
public sealed class PopupFx_Item_Crafting : PopupCelebration
{
    public void InitPopupTreasure(int treasureId)
    {
        var treasure = TableManager.Require<DesignTreasure>().Require(treasureId);
        var card = Subject.AddTemplate("Prefab/Card/", "Prefab_TreasureCard");
        card.RequireBelow("Icon").SetIcon("", treasure._sprite);
        card.RequireBelow("Background").SetIcon("", treasure._background);
        card.RequireBelow("Lv").SetActive(false);
        CelebrateAndClose(Texts.Get(treasure.name));
    }

    public void InitPopupProduction(int facilityProductionId)
    {
        var itemId = TableManager.Require<DesignFacilityProduction>().Require(facilityProductionId).productItem;
        ItemCard.Add(Subject, itemId);
        CelebrateAndClose(Texts.ItemName(itemId));
    }
}
