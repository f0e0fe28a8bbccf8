/*
 * Tests the rules behind the summon offers without pressing through the shop: what a purchase
 * costs, which offers are on sale, when a button is free, when a limit refuses, and how results
 * are grouped. Offers and records are built by the helpers below and handed to the manager with
 * Store and the record setters. The manager is reached through a static instance, and xUnit
 * creates this class anew for each case, so each case starts its own game and disposes it
 * afterwards.
 */
namespace Brimoth.Game.Tests;

public sealed class GachaModelTests : IDisposable
{
    private readonly HeadlessGame _game = new(SampleAccount.New);

    private static GachaManager Manager => GachaManager.Instance;

    private static DateTime Now => Util.GetCurrentTime();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(3, 5000, 0, "141:3 12:2100", 10)]
    [InlineData(0, 5000, 0, "12:3000", 10)]
    [InlineData(12, 0, 0, "141:10", 10)]
    [InlineData(3, 0, 0, "141:3 12:2100", 3)]
    [InlineData(0, 0, 0, "12:3000", 0)]
    [InlineData(0, 5000, 5, "12:3000", 5)]
    public void Tickets_pay_first_and_the_currency_is_asked_for_the_rest(long tickets, long gems, int limit, string costs, int payable)
    {
        // The button draws ten at 300 gems each. With 3 tickets the other 7 draws cost 2100, as in
        // the first row; without gems only the 3 ticket draws are payable, as in the fourth. A
        // limit of 5 lowers the payable count, but the cost shown stays that of ten.
        _game.Change(call =>
        {
            call.Purse.Set(WeaponTicket, tickets);
            call.Purse.Set(PaidGems, gems);
        });
        _game.LogInAgain();
        var offer = Offer(1);
        offer._limitCount = limit;

        var state = GachaConsumeState.UpdateState(offer, 1)!;

        Assert.Equal((costs, payable), (string.Join(' ', state.GetCosts().Select(cost => $"{cost.Key}:{cost.Value}")), state._buyCount));
        // Button index 2 lies behind the two entries of the count list, so there is no state for
        // it.
        Assert.Null(GachaConsumeState.UpdateState(offer, 2));
    }

    [Theory]
    [InlineData(-1, -1, 1)]
    [InlineData(10, 4, 2)]
    [InlineData(10, 10, 3)]
    [InlineData(-1, 10, 1)]
    public void Only_the_first_open_step_of_a_chain_is_on_sale(int first, int second, int step)
    {
        Store(Offer(1, chain: 20), Offer(2, chain: 20), Offer(3, chain: 20));
        // A count of -1 means that no record is stored for that step. In the last row the second
        // step is full but the first has no record, so step 1 is still the one on sale.
        Manager.SetGachaRecordList([.. new[] { Record(1, first), Record(2, second) }.Where(record => record._stepCount >= 0)]);

        Assert.Equal([step], OnSale());
    }

    [Fact]
    public void A_chain_waits_for_its_current_step_and_a_replaced_offer_keeps_its_place()
    {
        var early = Offer(1, chain: 20);
        early._startTime = Now.AddHours(1);
        Store(early, Offer(2, chain: 20), Offer(7), Offer(8));
        // Step 1 has not started yet, and step 2 must not slip in ahead of it, so the chain is
        // missing altogether.
        Assert.Equal([7, 8], OnSale());

        Manager.SetGachaGroupList([Offer(9), Offer(7), Offer(1, chain: 21)]);
        // Offer 1 now belongs to chain 21, which leaves step 2 as the first of chain 20, so both
        // are sold. Offer 9 comes last although it was sent first, because 7 and 1 keep their old
        // places.
        Assert.Equal([1, 2, 7, 8, 9], OnSale());
    }

    [Theory]
    [InlineData(0, 3630, false)]
    [InlineData(0, 3661, true)]
    [InlineData(1, 99_999, false)]
    public void A_button_is_free_a_minute_after_its_wait(int button, int secondsAgo, bool isFree)
    {
        Store(Offer(1));
        // The wait is 3600 seconds and a minute is added, so 3630 is too early and 3661 is enough.
        // Button 1 has no entry in the wait list and is not free however long ago the last use
        // was.
        Manager.SetGachaRecord(new() { _gachaGroupIdx = 1, _changeTime = Now.AddSeconds(-secondsAgo) });

        Assert.Equal(isFree, Manager.IsFreeGacha(1, button));
    }

    [Fact]
    public void The_limit_refuses_a_batch_that_would_exceed_it()
    {
        var offer = Offer(1);
        offer._limitCount = 10;
        Store(offer);
        Manager.SetGachaRecord(Record(1, 9));

        // Nine of ten are used: one more draw fits, but ten more would make 19 and are refused
        // with a toast.
        Assert.Equal((true, false), (Manager.IsGachaBuy(offer, 0), Manager.IsGachaBuy(offer, 1)));
        _game.Step();
        Assert.Equal(["You have reached the buying limit."], _game.Toasts);
    }

    /// <summary>
    /// Each pair of rows sits on either side of a border: 6900, 8900 and 9700 are the first rolls
    /// that give one, two and three jumps.
    /// </summary>
    [Theory]
    [InlineData(6899, 0)]
    [InlineData(6900, 1)]
    [InlineData(8899, 1)]
    [InlineData(8900, 2)]
    [InlineData(9699, 2)]
    [InlineData(9700, 3)]
    public void A_roll_jumps_by_the_weights_of_the_grade(int roll, int jumps) =>
        Assert.Equal(jumps, GachaResultCard.MakeEffectType(TableManager.Require<DesignItemGrade>().Require(4), roll));

    [Theory]
    [InlineData(49, 49, 1109)]
    [InlineData(50, 3, 1101)]
    public void From_fifty_draws_on_equal_items_share_a_card_and_the_best_comes_last(int draws, int cards, int firstId)
    {
        int[] ids = [1109, 1101, 1102];
        // The ids repeat in turn. Up to 49 draws each keeps its own card in the order drawn, so
        // 1109 is first; at 50 there are three cards, holding 17, 17 and 16 draws, and 1109 no
        // longer leads.
        List<Item> items = [.. Enumerable.Range(0, draws).Select(draw => new Item { _designId = ids[draw % ids.Length], _count = 1 })];

        var prizes = new GachaResult(Offer(1), [], items, [], 2).GetPrizes();

        Assert.Equal((cards, firstId, draws), (prizes.Count, prizes[0].Id, prizes.Sum(prize => prize.Count)));
    }

    private static IEnumerable<int> OnSale() => Manager.GetActiveGachaList(isArtifact: false, isSoulStone: false).Select(offer => offer._idx);

    private static void Store(params List<GachaGroup> offers)
    {
        // SetGachaGroupList merges into the offers already held, so Init has to come first to
        // start from an empty list.
        Manager.Init();
        Manager.SetGachaGroupList(offers);
    }

    private static GachaRecord Record(int idx, int count) => new() { _gachaGroupIdx = idx, _stepCount = count, _accumBuyCount = count };

    /// <summary>In a chain its index is its step; the third is the last.</summary>
    private static GachaGroup Offer(int idx, int chain = 0) => new()
    {
        _idx = idx,
        _startTime = Now.AddDays(-1),
        _endTime = Now.AddDays(1),
        _saleType = PaidGems,
        _price = 300,
        _itemId = WeaponTicket,
        _itemCount = 1,
        _gachaCountList = [1, 10],
        _freeSaleCoolTimeList = [3600],
        _stepGroup = chain,
        _step = idx,
        _stepCompleteValue = idx < 3 ? 10 : 0,
    };
}
