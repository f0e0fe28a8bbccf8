/*
 * Opens the shop only if some open offer is free, covered by tickets or affordable as a batch of
 * ten. Tickets are used before gems are spent, and once more afterwards. SpendGems buys one batch
 * at a time from the chain with the lowest tally in _gemsSpent, which lives as long as this object
 * and so balances the offers across runs.
 */
namespace Brimoth.Harness;

/// <summary>Uses free summons and tickets, then spreads the gems evenly over the offers of the shop.</summary>
internal sealed class Summons(Hands hands) : Errand(hands)
{
    private const int Single = 0;
    private const int Ten = 1;
    private const int MostBatches = 12;

    /// <summary>By chain of offers.</summary>
    private readonly Dictionary<int, long> _gemsSpent = [];

    private static GachaManager Manager => GachaManager.Instance;

    public override void Run()
    {
        var offers = Manager.GetActiveGachaList(isArtifact: false, isSoulStone: false).ConvertAll(Manager.GetOfferOnSale);
        if (offers.Exists(offer => IsOpen(offer) && (CostsNoGems(offer, Single) || GachaPurchase.IsAffordable(offer, Ten)))
            && Hands.Open("Menu/Shop"))
        {
            UseTickets(Hands);
            Hands.Repeat(SpendGems, MostBatches);
            UseTickets(Hands);
        }
    }

    /// <summary>On all summon cards of the open screen.</summary>
    public static void UseTickets(Hands hands) => Hands.Repeat(() => OpenCards().Exists(card =>
        hands.Visit(card.Node.Path("LvUpRewardButton/On"))
        || (CostsNoGems(card.Offer!, Ten) && Buy(hands, card, Ten))
        || (CostsNoGems(card.Offer!, Single) && Buy(hands, card, Single))));

    private static bool IsOpen(GachaGroup offer) => offer.IsOpenTo(Global.Instance.GetUserLevel(), Stages);

    /// <summary>
    /// Read from the screen anew for each decision, as a purchase can change the offers that the
    /// cards show.
    /// </summary>
    private static List<GachaCard> OpenCards() => Hands.All<GachaCard>().FindAll(card => card.Offer is { } offer && IsOpen(offer));

    /// <summary>
    /// The items must cover the whole batch: with an _itemCount of 1 and a _gachaCountList entry of
    /// 10, it takes 10 of them.
    /// </summary>
    private static bool CostsNoGems(GachaGroup offer, int button) =>
        Manager.IsFreeGacha(offer._idx, button) || Count(offer._itemId) >= offer._itemCount * offer._gachaCountList[button];

    private static bool Buy(Hands hands, GachaCard card, int button) => hands.Visit(card.Node.Path($"ButtonGrid/Buy{button + 1}Button"));

    /// <summary>
    /// The tally grows by the square of the price: offers at 10 and 20 add 100 and 400, so the
    /// cheaper chain gets about four batches for each one of the other. While ShelfToSaveFor is
    /// set, nothing is bought.
    /// </summary>
    private bool SpendGems()
    {
        // Leaves out offers whose sale type is the summon item itself; UseTickets deals with
        // those.
        var forGems = OpenCards().Where(card => card.Offer!._saleType != card.Offer._itemId);
        if (ShelfToSaveFor is not null
            || forGems.MinBy(card => _gemsSpent.GetValueOrDefault(card.Offer!._stepGroup)) is not { Offer: { } offer } next
            || !Buy(Hands, next, Ten))
        {
            return false;
        }

        // Dear offers get their turn less often than their price alone would say.
        _gemsSpent[offer._stepGroup] = _gemsSpent.GetValueOrDefault(offer._stepGroup) + (offer._price * offer._price);
        return true;
    }
}
