namespace Brimoth;

/// <summary>Creates and refreshes equipment cards with the player's level or enchantment and the equipped mark.</summary>
public static class EquipmentCards
{
    public static EquipmentCard Add(Node parent, int itemId) => Update(EquipmentCard.Add(parent, itemId), itemId);

    public static EquipmentCard Update(EquipmentCard card, int itemId)
    {
        var manager = EquipmentManager.Instance;
        var isCharm = EquipmentCard.Set(card, itemId).GetDesignEquipment()?.IsCharm() == true;
        card.SetEnchant(isCharm ? manager.GetEquipmentEnchant(itemId) : 0);
        card.SetLevel(isCharm ? 0 : manager.GetEquipmentLevel(itemId));
        card.Equip(manager.IsEquip(itemId));
        return card;
    }
}
