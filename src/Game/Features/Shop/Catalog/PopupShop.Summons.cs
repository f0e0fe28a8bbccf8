namespace Brimoth;

/// <summary>The summon tab, which lies in the node "GachaRoot".</summary>
public sealed partial class PopupShop
{
    /// <summary>The guide finds these cards by name. By the text number of the offer's name.</summary>
    private static readonly Dictionary<string, string> GachaCardNames = new()
    {
        ["400201"] = "weapon",
        ["400202"] = "armor",
        ["400203"] = "belt",
        ["400204"] = "ring",
        ["400205"] = "skill",
    };

    private bool _seeksHeroes;

    private static IEnumerable<GachaGroup> GachaOffers =>
        GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false).OrderBy(offer => offer._order);

    /// <summary>The battle goes on behind the shop, and may open an offer.</summary>
    public override void UpdateNew() => Node.AllBelow<GachaCard>().ForEach(static card => card.CheckOpen());

    public void UpdateGachaCardList() => Node.AllBelow<GachaCard>().ForEach(static card => card.UpdateUI());

    /// <summary>Each card counts its own tickets: the bar has no room for all.</summary>
    private static IEnumerable<int> GetGachaCurrencies() =>
        GachaOffers.Where(offer => offer._saleType != offer._itemId).Select(offer => offer._saleType);

    /// <summary>Opens at the offer that brings heroes.</summary>
    public void InitPopupForHeroes()
    {
        _seeksHeroes = true;
        InitPopup();
    }

    private void InitGachaList()
    {
        var (list, offers) = (Node.Require<RowList>("GachaRoot"), GachaOffers.ToList());
        list.Fill(offers, static (card, offer) =>
        {
            var name = offer._name.FirstOrDefault("");
            card.Name = GachaCardNames.GetValueOrDefault(name, name);
            card.Add<GachaCard>().Init(offer._idx);
        });
        if (_seeksHeroes)
        {
            _seeksHeroes = false;
            list.Focus(offers.FindIndex(GachaManager.BringsHeroes));
        }
    }
}
