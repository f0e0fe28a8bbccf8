/*
 * Shows one row per mark with its attempts and its level before and after. InitPopup must be given
 * the finished results, as nothing here is computed or read from the player's records.
 */
namespace Brimoth;

/// <summary>Lists the results of "Enchant all" for the keep marks.</summary>
public sealed class PopupCollection_KeepMarkUpgradeAll : PopupBase
{
    private const int AttemptsText = 821012;

    public void InitPopup(List<KeepMarkLevelUpAllData> results)
    {
        var list = Node.Require<RowList>("List");
        list.Fill(results, FillRow);
        list.ShrinkWindow();
    }

    private static void FillRow(Node row, KeepMarkLevelUpAllData result)
    {
        var material = TableManager.Require<DesignItem>().Require(result.ItemId);
        row.Name = $"{result.DesignId}";
        ItemCard.Add(row.Require("ItemCardPosition"), material.MakeItem(), baseTouch: true, isCondtion: false);
        row.SetText("NameLabel", material._name);
        row.SetText("Attempts", AttemptsText, result.Attempts);
        row.SetText("BeforeLv", $"Lv. {result.BeforeLevel}");
        // Lit only if a level was gained. Three failures at level 4 leave "Lv. 4" on both sides,
        // and this one off.
        row.SetOn("AfterLv", result.IsSuccess).SetText("", $"Lv. {result.AfterLevel}");
    }
}
