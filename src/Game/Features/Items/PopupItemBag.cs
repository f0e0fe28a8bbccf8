using Kind = Brimoth.DesignItemDetailType;

namespace Brimoth;

/// <summary>All that the player owns and that has no screen of its own: what it is for, and a press away where to get more.</summary>
public sealed class PopupItemBag : PopupBase
{
    /// <summary>The detail types that each tab lists.</summary>
    private static readonly Dictionary<string, int[]> Tabs = new()
    {
        ["Materials"] = [Kind.Materials, Kind.Boxes],
        ["Currency"] = [Kind.Currency],
        ["Tickets"] = [Kind.Tickets, Kind.SummonTickets],
        ["Books"] = [Kind.SkillBooks],
        ["Friends"] = [Kind.Friends],
    };

    private string _tab = "";

    private RowList List => Node.Require<RowList>("List");

    public void InitPopup()
    {
        Node.ShowCurrencies();
        Node.Require<TabBar>("Filter").Init(SelectTab);
    }

    public override void UpdateItem() => Show();

    private void SelectTab(string name)
    {
        _tab = name;
        Show();
        List.ScrollToTop();
    }

    private void Show()
    {
        if (Tabs.TryGetValue(_tab, out var types))
        {
            List.Fill(TableManager.Require<DesignItem>()._data.Where(row => types.Contains(row._detailType) && IsListed(row)), ShowRow);
        }
    }

    /// <summary>Owned, and of a currency's paid and free kind only one.</summary>
    private static bool IsListed(DesignItem.Data row) =>
        Global.Instance._inventory.GetCount(row._id) > 0 && !(DesignItem.GetPartner(row._id) > row._id);

    private static void ShowRow(Node row, DesignItem.Data design)
    {
        var item = new ItemReward(design._id, Global.Instance._inventory.GetCount(design._id)).GetItem()!;
        ItemCard.Add(row.Require("Card"), item, baseTouch: false, isCondtion: true).SetShopCard();
        row.Name = $"{design._id}";
        row.SetText("Name", item.GetName());
        row.SetText("Use", design._description);
        row.OnClick("", () => PopupManager.Open<PopupItemInfoNormal>().InitPopupSummon(item));
    }
}
