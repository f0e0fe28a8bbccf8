/*
 * Checks the counts the inventory reports: loaded and unloaded pieces, currencies with bookings
 * taken off, and tickets that refill with the clock, along with item locks and the reward lists
 * shown to the player. The tests share the one inventory in Global.Instance, so the constructor
 * sets tables, clock and user and then calls Init on it, and Dispose restores the statics. Most
 * tests feed it through Add or a WWWGetItems answer and read it back with GetCount.
 */
namespace Brimoth.Game.Tests;

public sealed class InventoryTests : IDisposable
{
    private const int Ticket = 121;
    private readonly Inventory _inventory = Global.Instance._inventory;

    public InventoryTests()
    {
        TestTables.Clear();
        TestTables.SetClock("2024-03-05 12:00");
        // Types 1, 2 and 3 are told apart by the tests: 1 is treated as a currency, 2 as a piece,
        // and 3 is left out of reward lists. For item 121 the apValue is in seconds, so 600 means
        // a charge every 10 minutes.
        TestTables.Add<DesignItem>("""
            <R id="1" type="1"/><R id="2" type="1"/><R id="12" type="1"/><R id="201" type="2"/><R id="202" type="2"/><R id="301" type="3"/>
            <R id="121" type="1" apType="1" apValue="600" apChargeValue="1" apAutomaticStackMax="5"/>
            <R id="122" type="1" apType="2" apValue="7" apChargeValue="1" apAutomaticStackMax="9"/>
            """);
        // The creation time is the start of refilling for a ticket without a stored record, 25
        // minutes before the clock.
        Global.Instance._User = new() { _id = 1, _createTime = TestTables.Time("2024-03-05 11:35") };
        _inventory.Init();
    }

    [Fact]
    public void Pieces_count_only_once_they_are_loaded_and_their_answer_counts_once()
    {
        _inventory.Add(Piece(201, 5));
        // -1 means not loaded yet, which differs from 0. Even a price of 0 cannot be paid in that
        // state.
        Assert.Equal(-1, _inventory.GetCount(201));
        Assert.False(CheckConsume.CheckConsumeResult(201, 0));

        WWWGetItems.Ack(new() { _items = [Piece(201, 3)] });
        // The second answer is ignored, so the count stays 3 and does not become 99.
        WWWGetItems.Ack(new() { _items = [Piece(201, 99)] });
        Assert.Equal(3, _inventory.GetCount(201));

        // A piece with a count of 0 is removed; a currency stays at 0.
        _inventory.Add([Piece(201, 0)]);
        _inventory.Add([Money(1, 0)]);
        Assert.False(_inventory.CheckItem(201));
        Assert.True(_inventory.CheckItem(1));
        Assert.Equal(0, _inventory.GetCount(999) + _inventory.GetCount(301));
    }

    [Fact]
    public void Two_kinds_of_a_currency_are_one_and_bookings_are_taken_off()
    {
        // Ids 2 and 12 share one total of 12, but a booking is taken off only under the id it was
        // made for: 12 - 3 = 9 for id 2, and still 12 for id 12.
        _inventory.Add([Money(2, 5), Money(12, 7)]);
        _inventory.AddConsumeTempData(new Dictionary<int, long> { [2] = 3 });
        Assert.Equal((9, 12), (_inventory.GetCount(2), _inventory.GetCount(12)));

        // The answer to a request releases what was booked before it was sent, not what came later.
        var sent = _inventory.TakeConsumeTempData();
        _inventory.AddConsumeTempData(new Dictionary<int, long> { [2] = 4 });
        Assert.Equal(5, _inventory.GetCount(2));
        _inventory.ClearConsumeTempData(sent);
        // Add sets a currency's count and does not increase it: 2 + 7 = 9, less the 4 still
        // booked, is 5.
        _inventory.Add([Money(2, 2)]);
        Assert.Equal(5, _inventory.GetCount(2));
    }

    [Theory]
    [InlineData(Ticket, 2L, "11:35", 4, 5)] // two charges in 25 minutes
    [InlineData(Ticket, 5L, "11:35", 5, 5)]
    [InlineData(Ticket, null, "", 3, 5)] // never owned: one at the start, two since
    [InlineData(122, 2L, "10:00", 4, 60)] // at each full hour, whatever the period says
    [InlineData(122, 2L, "10:40", 4, 60)] // also the first after a full stack was broken
    public void Tickets_refill_with_time(int item, long? owned, string charged, long count, int minutesLeft)
    {
        if (owned is { } stored)
        {
            var ticket = Money(item, stored);
            ticket._time = TestTables.Time($"2024-03-05 {charged}");
            _inventory.Add(ticket);
        }

        // For 121, 25 minutes hold two periods of 10 with 5 minutes left over. For 122, both 10:00
        // and 10:40 are followed by the full hours 11:00 and 12:00, so two are added.
        Assert.Equal(count, _inventory.GetCount(item));
        Assert.Equal(TimeSpan.FromMinutes(minutesLeft), Inventory.GetApRemainTime(item));
    }

    [Fact]
    public void Locks_have_a_default_for_each_purpose()
    {
        _inventory.SetItemLock(null);
        Assert.True(_inventory.IsItemLock(ItemLock.Type.GradeMerge, 201));
        Assert.False(_inventory.IsItemLock(ItemLock.Type.EquipmentUpgrade, 201));
        // The default lock is created once and kept, so both calls give the same object.
        Assert.Same(_inventory.GetItemLock(ItemLock.Type.GradeMerge, 201), _inventory.GetItemLock(ItemLock.Type.GradeMerge, 201));
    }

    [Fact]
    public void Rewards_are_shown_as_the_screen_wants_them()
    {
        List<ItemReward> lines = [new(201, 1), new(2, 5), new(999, 1), new(2, 6), new(201, 2), new(301, 1), new(5, 1, type: 1)];
        // The first argument rules currencies and the second pieces. Item 2 becomes one line of 5
        // + 6 = 11 and comes first, while the two lines of 201 stay apart. The unknown 999, the
        // type 3 item 301 and the line with type 1 are dropped.
        var shown = ItemReward.GetList(lines,
            ItemReward.GetListType(ItemReward.eRewardListType.sum, ItemReward.eRewardListType.each));
        Assert.Equal(["2,11,0", "201,1,0", "201,2,0"], shown.Select(line => line.ToString()));

        // A piece's gain is its count less the count before: 5 - 2 = 3. Item 202 fell from 4 to 1
        // and is left out. Currencies are taken as given.
        var gained = Inventory.GetReward([Piece(201, 5, before: 2), Piece(202, 1, before: 4)], [Money(2, 9)]);
        Assert.Equal(["201,3,0", "2,9,0"], gained.Select(line => line.ToString()));
    }

    [Fact]
    public void A_sum_of_rewards_stops_at_the_largest_number()
    {
        var sum = ItemReward.GetListType(ItemReward.eRewardListType.sum, ItemReward.eRewardListType.sum);

        Assert.Equal(long.MaxValue, Assert.Single(ItemReward.GetList([new(1, long.MaxValue), new(1, 2)], sum))._count);
    }

    public void Dispose() => Statics.Restore();

    private static Item Piece(int id, long count, long before = 0) =>
        new() { _idx = id, _designId = id, _count = count, _prevCount = before };

    private static ItemMoney Money(int id, long count) => new() { _idx = id, _designId = id, _count = count };
}
