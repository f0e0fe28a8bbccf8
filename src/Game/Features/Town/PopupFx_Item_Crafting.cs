namespace Brimoth;

/// <summary>Three blows of the hammer make a treasure, or the product of a facility.</summary>
public sealed class PopupFx_Item_Crafting : PopupCelebration
{
    public void InitPopupTreasure(int treasureId)
    {
        var treasure = TableManager.Require<DesignTreasure>().Require(treasureId);
        TreasureCard.Add(Subject, treasureId);
        CelebrateAndClose(Texts.Get(treasure.name));
    }

    public void InitPopupProduction(int facilityProductionId)
    {
        var itemId = TableManager.Require<DesignFacilityProduction>().Require(facilityProductionId).productItem;
        ItemCard.Add(Subject, itemId);
        CelebrateAndClose(Texts.ItemName(itemId));
    }
}
