namespace Brimoth;

/// <summary>Lists the pieces that "Grade up all" has made.</summary>
public sealed class PopupEquipmentUpgradeAll : PopupBase
{
    /// <param name="itemIds">Pieces that were consumed again for a higher grade are left out.</param>
    public void InitPopup(List<int> itemIds)
    {
        Node.Require<RowList>("ItemRewardInfo").FillCards(
            itemIds.Where(itemId => Global.Instance._inventory.GetCount(itemId) > 0), (grid, itemId) => EquipmentCards.Add(grid, itemId));
        AnchoredEffect.Play(Node.Require("EffectPosition"), "Prefab_EquimentUpgrade");
    }
}
