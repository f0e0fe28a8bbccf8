namespace Brimoth;

/// <summary>What grading up a whole slot has made.</summary>
public sealed class PopupEquipmentUpgradeAll : PopupBase
{
    /// <param name="itemIds">Pieces that were used up again for a higher grade are left out.</param>
    public void InitPopup(List<int> itemIds)
    {
        Node.Require<RowList>("ItemRewardInfo").FillCards(
            itemIds.Where(itemId => Global.Instance._inventory.GetCount(itemId) > 0), (grid, itemId) => EquipmentCards.Add(grid, itemId));
        AnchoredEffect.Play(Node.Require("EffectPosition"), "Prefab_EquimentUpgrade");
    }
}
