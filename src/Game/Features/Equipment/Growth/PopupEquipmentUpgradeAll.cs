namespace Brimoth;

/// <summary>Lists the pieces that "Upgrade all" has made.</summary>
public sealed class PopupEquipmentUpgradeAll : PopupBase
{
    /// <param name="itemIds">Pieces that were consumed again for a higher grade are left out.</param>
    public void InitPopup(List<int> itemIds)
    {
        var grid = Node.Require<GachaResultGrid>("ItemRewardInfo");
        foreach (var itemId in itemIds.Where(itemId => Global.Instance._inventory.GetCount(itemId) > 0))
        {
            var cell = grid.Node.AddChild(Node.Require("Cell"));
            EquipmentCards.Add(cell.Require("Card"), itemId);
        }

        grid.Reposition();
        AnchoredEffect.Play(Node.Require("EffectPosition"), "Prefab_EquimentUpgrade");
    }
}
