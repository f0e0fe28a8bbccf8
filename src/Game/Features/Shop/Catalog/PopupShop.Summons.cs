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

    private static IEnumerable<GachaGroup> GachaOffers =>
        GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false).OrderBy(offer => offer._order);

    public void UpdateGachaCardList() => Node.AllBelow<GachaCard>().ForEach(static card => card.UpdateUI());

    /// <summary>Each card counts its own tickets: the bar has no room for all.</summary>
    private static IEnumerable<int> GetGachaCurrencies() =>
        GachaOffers.Where(offer => offer._saleType != offer._itemId).Select(offer => offer._saleType);

    private void InitGachaList() => Node.Require<RowList>("GachaRoot").Fill(GachaOffers, static (card, offer) =>
    {
        var name = offer._name.FirstOrDefault("");
        card.Name = GachaCardNames.GetValueOrDefault(name, name);
        card.Add<GachaCard>().Init(offer._idx);
    });
}
