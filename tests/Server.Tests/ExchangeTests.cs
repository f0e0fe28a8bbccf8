/*
 * Looks for trades that can be repeated at will and would make a player richer from nothing.
 * Trades gathers sales, products, boxes, summons, merges and crafts as what one trade takes and
 * what it gives, with chances turned into averages. Measure then carries the worth of one unit
 * backwards through these trades until nothing rises any more, and fails when a trade pays more of
 * the unit than it takes. Boxes and summons are asked from the server, the others are read from
 * the tables.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>Everything that players can trade as often as they like: no chain of trades may end with more than it began with.</summary>
public sealed class ExchangeTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>More than the longest chain of merges and splits.</summary>
    private const int MostSteps = 200;

    /// <summary>
    /// The share of its cost that a trade may seem to gain by rounding alone, as fractions such as
    /// 1 / 3 are not exact.
    /// </summary>
    private const double Tolerance = 1e-6;

    private readonly Player _player = rich.Server.Login();

    [Fact]
    public void No_chain_of_trades_returns_more_than_it_takes()
    {
        var trades = Trades();
        // Each item that a trade takes serves as the unit once; an item that none takes can't
        // begin a chain.
        Assert.All(trades.SelectMany(trade => trade.Takes).Select(take => take.Item).Distinct(), item => Measure(trades, item));
    }

    /// <summary>Battles pay ever more of these, so without a limit the gems would have no end.</summary>
    [Fact]
    public void What_grows_with_the_world_buys_gems_only_within_limits()
    {
        var worth = Measure(Trades(), Gems);
        // An item that no chain turns into gems gets no entry, so its worth reads as 0.
        Assert.All([Gold, SkillDust, RelicDust, TownCoin], item => Assert.Equal(0, worth.GetValueOrDefault(item)));
    }

    /// <summary>
    /// What each item is worth in one of them, by the best trades. Once that one is worth more than itself, whoever trades on gets ever
    /// richer.
    /// </summary>
    private static Dictionary<int, double> Measure(List<Trade> trades, int unit)
    {
        var worth = new Dictionary<int, double> { [unit] = 1 };
        for (var step = 0; step < MostSteps; step++)
        {
            var isSettled = true;
            foreach (var trade in trades)
            {
                var gain = trade.Gives.Sum(Worth) - trade.Takes.Sum(Worth);
                if (gain <= Tolerance * (1 + trade.Takes.Sum(Worth)))
                {
                    continue;
                }

                // When 10 of an item buy 20 gems, the item becomes worth 2. If 5 gems then buy 3
                // of it, that trade gains 1, and as it takes nothing but the unit, Find returns
                // the default with a count of 0 and the check fails.
                var (item, count) = trade.Takes.Find(take => take.Item != unit);
                Assert.True(count > 0, $"{trade.Name} pays {gain:G3} of item {unit} too much");
                // Dividing by the count lifts the cost to just what the trade gives; where several
                // items are taken, the first that isn't the unit bears the whole gain.
                worth[item] = worth.GetValueOrDefault(item) + (gain / count);
                isSettled = false;
            }

            if (isSettled)
            {
                break;
            }
        }

        return worth;

        double Worth((int Item, double Count) line) => worth.GetValueOrDefault(line.Item) * line.Count;
    }

    private List<Trade> Trades() => [.. Sales(), .. Products(), .. Boxes(), .. Summons(), .. Merges(), .. Crafts()];

    private static IEnumerable<Trade> Sales() =>
        from item in TableManager.Require<DesignItem>()._data
        where item._sellItemType > 0
        select new Trade($"the sale of item {item._id}", [(item._id, 1)], [(item._sellItemType, item._sellItemValue)]);

    private static IEnumerable<Trade> Products() =>
        from product in TableManager.Require<DesignShop>()._data
        where product._sellType > 0 && !product.IsLimit()
        select new Trade($"product {product._id}", [(product._sellType, product._price)],
            [.. product._itemType.Zip(product._itemValue, (item, count) => (item, (double)count))]);

    private static IEnumerable<Trade> Merges() =>
        from row in TableManager.Require<DesignEquipment>()._data
        where row._needUpgradeCount > 0 && row.GetNext(1) is not null
        select new Trade($"the merge of item {row._itemId}", [(row._itemId, row._needUpgradeCount)], [(row.GetNext(1)!._itemId, 1)]);

    private static IEnumerable<Trade> Crafts() =>
        from row in TableManager.Require<DesignFacilityProduction>()._data
        select new Trade($"craft {row.id}", [.. row._needItem.Select(need => (need.Key, (double)need.Value))], [(row.productItem, 1)]);

    /// <summary>
    /// A box gives the average of its draws: with seeds 1 and 3 and counts 10 and 2, that is 10 * 1
    /// / 4 of the first and 2 * 3 / 4 of the second. Each price makes a trade of its own.
    /// </summary>
    private IEnumerable<Trade> Boxes() =>
        from box in WireJson.Read<GetEventListAck.ConvertJsonData>(_player.Call<GetEventListAck>(new GetEventListReq())._strList)
            ._listEventRandomBoxData
        where box._limitedType == EventRandomBox.Data.LIMITED_TYPE.Unlimited
        let draws = box._itemTypeList.Sum(content => (double)content._seed)
        from price in box._needItemTypeList
        select new Trade($"box {box._idx}", [(price._itemId, price._itemCount)],
            [.. box._itemTypeList.Select(content => (content._itemId, content._itemCount * content._seed / draws))]);

    /// <summary>
    /// Characters are left out of what is drawn, but their seeds stay in the divisor, so that the
    /// chances of the other contents aren't overrated. The gifts come in full with each summon.
    /// </summary>
    private IEnumerable<Trade> Summons() =>
        from offer in _player.Call<GetGachaListAck>(new GetGachaListReq())._list
        let draws = offer._gachaDataList.Sum(content => (double)content._characterSeed)
        let drawn = offer._gachaDataList.Where(content => content._type != (short)GachaData.eType.character)
            .Select(content => (content._characterId, content._count * content._characterSeed / draws))
        let gifts = offer._eventRewardItemIdList.Zip(offer._eventRewardItemCountList, (item, count) => (item, (double)count))
        from price in (IEnumerable<(int Item, int Count)>)[(offer._saleType, offer._price), (offer._itemId, offer._itemCount)]
        where price.Item > 0
        select new Trade($"summon {offer._idx}", [(price.Item, price.Count)], [.. drawn, .. gifts]);

    /// <summary>
    /// Both properties are declared by hand in place of those the record would make, so the lists
    /// are unified before anything reads them.
    /// </summary>
    private sealed record Trade(string Name, List<(int Item, double Count)> Takes, List<(int Item, double Count)> Gives)
    {
        /// <summary>Free and paid gems are one currency, and so are lanterns.</summary>
        public List<(int Item, double Count)> Takes { get; } = Takes.ConvertAll(Unify);

        public List<(int Item, double Count)> Gives { get; } = Gives.ConvertAll(Unify);

        private static (int Item, double Count) Unify((int Item, double Count) line) => (ShopRules.SoldAs(line.Item), line.Count);
    }
}
