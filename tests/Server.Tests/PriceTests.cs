/*
 * Checks the prices of the content in two ways. Shop products, summons and gem top-ups all become
 * an Offer, and each is held against the cheapest way to get the same goods for the same currency.
 * The dearest level prices are held against what a player earns in a day. The tables come from
 * TableManager, which the static constructor of RichServer fills, while the summons are asked of
 * the running server.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>No press takes for a thing what buys it several times over elsewhere, and what is earned stays of use.</summary>
public sealed class PriceTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>Sales and bundles are cheaper than the usual price, but none of them so much.</summary>
    private const double MostTimes = 5;
    private const int DailyApple = 222;

    [Fact]
    public void Nothing_costs_many_times_what_it_costs_elsewhere()
    {
        var summons = rich.Server.Login().Call<GetGachaListAck>(new GetGachaListReq())._list;
        // The comparison is repeated for each level that some product asks for; a needed level
        // below 1 counts as 1.
        var levels = TableManager.Require<DesignShop>()._data.Select(product => Math.Max(1, product._needLevel)).Distinct();
        var overpriced = levels.SelectMany(level => Overpriced([.. Products(level), .. Summons(summons)], level)).ToList();
        Assert.True(overpriced.Count == 0, string.Join('\n', overpriced));
    }

    /// <summary>Whoever has won the last stage still wants to buy something for his finds a month later.</summary>
    /// <param name="perDay">What 25 minutes a day bring him.</param>
    [Theory]
    [InlineData(RelicDust, 85_000_000)]
    [InlineData(TraitPoints, 5_000)]
    [InlineData(MasteryPoints, 1_200)]
    [InlineData(TownCoin, 240_000)]
    [InlineData(Feathers, 3_000)]
    [InlineData(Herbs, 2_200)]
    [InlineData(DailyApple, 1_500)]
    public void The_last_levels_take_days_to_earn(int item, long perDay)
    {
        // All prices are brought to one form, item id to count, so that one query can find the
        // dearest for any item.
        IEnumerable<OrderedDictionary<int, long>> prices =
        [
            .. TableManager.Require<DesignRelicLevel>()._data.Select(row => row._needItem),
            .. TableManager.Require<DesignCharacteristicLevel>()._data.Select(row => row._needItem),
            .. TableManager.Require<DesignMasteryLevel>()._data.Select(row => row._needItem),
            .. TableManager.Require<DesignFacilityFunction>()._data.Select(row => row._needItem),
            .. TableManager.Require<DesignTreasureLevel>()._data.Select(row => row._needItem),
            .. TableManager.Require<DesignKeepMarkEnchant>()._data.Select(row => row._needItem),
            .. TableManager.Require<DesignCharacterEnchant>()._data.Select(row => new OrderedDictionary<int, long>([row.GetPrice(1)])),
        ];
        // The dearest single price must take 2 to 10 days: at 5,000 trait points a day, between
        // 10,000 and 50,000. An item that no price asks for gives 0 and fails.
        Assert.InRange(prices.Max(price => price.GetValueOrDefault(item)), 2 * perDay, 10 * perDay);
    }

    private static IEnumerable<string> Overpriced(List<Offer> offers, int level)
    {
        // Top-ups are judged but are not in the list of offers, so nothing is measured against
        // them.
        foreach (var offer in offers.Concat(TopUps(level)))
        {
            // Without the check of the name an offer would be compared with itself.
            var others = offers.FindAll(other => other.Name != offer.Name && other.Currency == offer.Currency);
            // Each good counts at its lowest unit price among the others, where a bundle's whole
            // price is laid on that one good. If 5 cost 50 elsewhere, 10 are worth 100, and this
            // offer may cost up to 500. A good that nobody else sells makes the sum infinite, so
            // the offer passes.
            var elsewhere = offer.Goods.Sum(good => good.Count * others.Select(other => other.Price / other.Count(good.Item)).Append(double.PositiveInfinity).Min());
            // Rounding up keeps tiny sums from forbidding small prices: goods worth 0.2 elsewhere
            // count as 1 and may cost 5.
            if (offer.Price > MostTimes * Math.Ceiling(elsewhere))
            {
                yield return $"{offer.Name}, level {level}: {offer.Price:N0} of item {offer.Currency}, elsewhere {elsewhere:N1}";
            }
        }
    }

    /// <summary>
    /// Leaves out products without a sell type, those limited per account and those with a
    /// function, as they are no usual way to buy goods. Items and counts are paired by position.
    /// </summary>
    private static IEnumerable<Offer> Products(int level) =>
        from product in TableManager.Require<DesignShop>()._data
        where product._sellType > 0 && product._limitedType != DesignShop.Data.LimitedType.Account && product._functionType == 0 && product.IsSoldAt(level)
        select new Offer($"product {product._id}", product._sellType, product._price,
            [.. product._itemType.Zip(product._itemValue, (item, count) => (item, (double)count))]);

    private static IEnumerable<Offer> Summons(List<GachaGroup> summons) =>
        from summon in summons
        where summon._saleType > 0 && summon._itemId > 0
        select new Offer($"summon {summon._idx}", summon._saleType, summon._price, [(summon._itemId, summon._itemCount)]);

    /// <summary>Gems for what is missing of a price.</summary>
    private static IEnumerable<Offer> TopUps(int level) =>
        from price in (IEnumerable<(string Name, OrderedDictionary<int, long> Items, float Rubies)>)
        [
            .. TableManager.Require<DesignRelic>()._data.Select(row => ($"relic {row._id}", row._needItem, row._needItemRubyValue)),
            .. TableManager.Require<DesignRelicLevel>()._data.Select(row => ($"level {row._level} of relic {row._relicId}", row._needItem, row._needItemRubyValue)),
            .. TableManager.Require<DesignTreasureLevel>()._data.Select(row => ($"level {row.level} of treasures", row._needItem, row.needItemRubyValue)),
        ]
        where price.Items.Count > 0
        select new Offer(price.Name, PaidGems, Prices.GetRubyCost(price.Items, price.Rubies, level, _ => 0),
            [.. price.Items.Select(need => (need.Key, (double)need.Value))]);

    private sealed record Offer(string Name, int Currency, double Price, List<(int Item, double Count)> Goods)
    {
        /// <summary>
        /// Takes the place of the property that the record would generate, so currencies that
        /// SoldAs maps to the same id are compared with each other.
        /// </summary>
        public int Currency { get; } = ShopRules.SoldAs(Currency);

        /// <summary>
        /// An item may stand in a bundle more than once. One that is missing gives 0, and dividing
        /// a positive price by that gives infinity, which never is the minimum.
        /// </summary>
        public double Count(int item) => Goods.Where(good => good.Item == item).Sum(good => good.Count);
    }
}
