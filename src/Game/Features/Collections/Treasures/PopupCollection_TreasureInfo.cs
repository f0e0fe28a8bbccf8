/*
 * Lists each treasure of the design table, owned or not, and asks TreasureManager only whether the
 * player has it.
 */
namespace Brimoth;

/// <summary>The catalogue of treasures, with their bonuses at level 1.</summary>
public sealed class PopupCollection_TreasureInfo : PopupBase
{
    public void InitPopup() => Node.Require<RowList>("List").Fill(TableManager.Require<DesignTreasure>()._data, (row, treasure) =>
    {
        // Without a row for level 1 this is null, and the description is made from an empty list.
        var bonuses = TableManager.Require<DesignTreasureLevel>().GetData(treasure.levelUpType, 1)?._contentsFunctionData;
        var isOwned = row.SetActive("Have", TreasureManager.Instance.GetTreasure(treasure.id) is not null);
        row.Name = $"{treasure.id}";
        row.SetText("NameLabel", treasure.name);
        row.SetText("DescLabel", TableManager.GetContentsFunctionDesc(bonuses ?? []));
        TreasureCard.Add(row.Require("TreasureCardPosition"), treasure.id, level: 1).SetOwned(isOwned);
    });
}
