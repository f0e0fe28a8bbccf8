/*
 * Compares the town's current level with the next and offers the upgrade. Without a next row only
 * the maximum view is filled and the method ends there, so the rest can rely on a next level.
 * Paying sends the level-up request, and this popup does not redraw itself afterwards.
 */
namespace Brimoth;

/// <summary>The town's next level: its look, the facilities that it opens, and its price.</summary>
public sealed class PopupTown_LvUp : PopupBase
{
    public void InitPopup()
    {
        // Throws when the player has no town, so open this popup only once a town is loaded.
        var town = TownManager.Instance.RequireLevel();
        if (town.Next() is not { } next)
        {
            ShowLevel(Node.ShowOnly("TownLvDetail/LvMax"), "Before", town);
            return;
        }

        var root = Node.ShowOnly("TownLvDetail/LvUpRoot");
        ShowLevel(root.Require("TownIcon"), "Before", town);
        ShowLevel(root.Require("TownIcon"), "After", next);
        // Lists what the next level opens, not what is open already; a missing list becomes an
        // empty grid.
        root.FillGrid("NewFacility/FacilityPosition", TableManager.Require<DesignFacility>().GetOpenFacility(next.level) ?? [],
            static (grid, row) => CompFacility.Add(grid, row.id, CompFacility.DisplayType.TownLvUp));
        CostCards.Show(root.Require("NeedItem/ItemCardPosition"), next._needItem);
        root.Require<CurrencyBar>("MoneyPosition").Show(next._needItem.Keys.Take(1));

        var levelUp = root.Require<PriceButton>("LvUpBtn");
        levelUp.Show(next._needItem);
        levelUp.OnPay(static button => WebConnector.Add<WWWLevelUpTown>().Send(button: button));
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    /// <summary>
    /// The prefix picks the nodes: "Before" fills BeforeLv, BeforeName and BeforeIcon, which lets
    /// both levels share the TownIcon root.
    /// </summary>
    private static void ShowLevel(Node root, string prefix, DesignTown.Data town)
    {
        root.SetText($"{prefix}Lv", Texts.Level, town.level);
        root.SetText($"{prefix}Name", town.name);
        root.SetIcon($"{prefix}Icon", town._sprite);
    }
}
