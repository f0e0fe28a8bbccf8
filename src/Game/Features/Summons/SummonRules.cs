namespace Brimoth;

/// <summary>What summons cost: the offer's own tickets as far as they go, its currency for the rest.</summary>
public static class SummonRules
{
    /// <summary>The summons that the tickets pay.</summary>
    public static int GetTicketSummons(GachaGroup offer, int summons, Func<int, long> owned) =>
        offer._itemId > 0 && offer._itemCount > 0 && offer._itemId != offer._saleType
            ? (int)Math.Min(summons, owned(offer._itemId) / offer._itemCount)
            : 0;

    public static List<KeyValuePair<int, long>> GetPrice(GachaGroup offer, int summons, Func<int, long> owned)
    {
        var price = new List<KeyValuePair<int, long>>();
        var tickets = GetTicketSummons(offer, summons, owned);
        if (tickets > 0)
        {
            price.Add(new(offer._itemId, Num.Multiply(offer._itemCount, tickets)));
        }

        if (tickets < summons)
        {
            price.Add(new(offer._saleType, Num.Multiply(offer._price, summons - tickets)));
        }

        return price;
    }
}
