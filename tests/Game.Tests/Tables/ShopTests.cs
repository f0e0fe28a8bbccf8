/*
 * Checks which shop tabs, products, notices and offers come up, and how a product describes
 * itself. The test class is itself the IShopState that the tables ask about the player: a test
 * sets TeamLevel, _soldOut or _event, adds its rows and passes itself in. The constructor sets the
 * clock and the names of items before that, since sale dates and descriptions depend on them.
 */
namespace Brimoth.Game.Tests;

public sealed class ShopTests : IShopState, IDisposable
{
    private readonly HashSet<int> _soldOut = [];
    private DesignPurchaseAdditionalEvent.Data? _event;

    public int TeamLevel { get; private set; } = 1;

    public ShopTests()
    {
        TestTables.Clear();
        TestTables.SetClock("2024-05-01 12:00");
        // The name of an item is the id of a row in the language table below, so item 12 reads as
        // paid gems.
        TestTables.Add<DesignItem>("""<R id="2" name="1"/><R id="12" name="2"/><R id="1" name="3"/>""");
        TestTables.Add<DesignLanguage>("""
            <R id="1" english="Gems"/><R id="2" english="Paid gems"/><R id="3" english="Gold"/>
            <R id="56000" english="{0} x {1}"/><R id="56001" english="{1} {0}"/>
            """);
    }

    /// <summary>
    /// Rows without an id give product 2 a period that is over and product 1 one that runs. Product
    /// 2 leaves tab 7, and the rest keep the order of the cell.
    /// </summary>
    [Fact]
    public void A_row_without_id_shows_its_products_for_a_time()
    {
        var shops = TestTables.Add<DesignShop>("""<R id="1"/><R id="2"/><R id="3" soldOutHide="1"/><R id="4"/>""");
        var tabs = TestTables.Add<DesignShopCategory>("""
            <R id="7" group="3" subGroup="1" order="5" value="4,2,1,3"/>
            <R group="3" subGroup="1" value="2" endDate="2024-05-01 11:59"/>
            <R group="3" subGroup="1" value="1" startDate="2024-05-01 11:59"/>
            <R id="8" group="2" subGroup="1" order="9"/>
            <R id="9" subGroup="1"/>
            """);
        // Looked up before Finish. No cell holds this id; it lies above 100000000, the bound for
        // ids written in a row.
        Assert.NotNull(tabs.GetData(100000009));
        TestTables.Finish();
        Assert.Equal([4, 1, 3], tabs.GetData(7)!.GetShopIdList(this));
        _soldOut.UnionWith([3, 4]);
        // Both are sold out now: product 3 goes because of soldOutHide, while 4 stays but moves
        // behind those still on sale.
        Assert.Equal([1, 4], tabs.GetData(7)!.GetShopIdList(this));
        // A period that has ended still marks the product as one with sale dates, but none is
        // active.
        Assert.True(shops.GetData(2)!.IsSpecificSaleDate());
        Assert.Null(shops.GetData(2)!.GetActiveSpecificSaleDate());
        Assert.NotNull(shops.GetData(1)!.GetActiveSpecificSaleDate());
        // Tabs 7 and 8 follow their order cells, 5 before 9, and not their groups. The tab 10000
        // in front has no row here.
        Assert.Equal([10000, 7, 8], tabs.GetActiveCategoryGroup(0, isPopupShop: true, this).Select(tab => tab._id));
        Assert.Equal(7, tabs.GetActiveCategoryGroupByShopId(1, this)!._id);
    }

    /// <summary>
    /// A maxLevel hides a product outside its span, so 2 gives way to 3 at level 30. Product 1 has
    /// just a needLevel and stays listed below it.
    /// </summary>
    [Theory]
    [InlineData(29, 2)]
    [InlineData(30, 3)]
    public void Of_products_for_spans_of_levels_the_tab_shows_the_one_that_fits(int level, int product)
    {
        TeamLevel = level;
        TestTables.Add<DesignShop>("""<R id="1" needLevel="50"/><R id="2" maxLevel="29"/><R id="3" needLevel="30" maxLevel="64"/>""");
        var tabs = TestTables.Add<DesignShopCategory>("""<R id="7" group="3" subGroup="1" value="1,2,3"/>""");
        Assert.Equal([1, product], tabs.GetData(7)!.GetShopIdList(this));
    }

    /// <summary>
    /// The two answers are gathered over all products of the tab: the mailbox comes from product 2
    /// and the notice from product 1, which the missing notice of 2 must not reset to 0.
    /// </summary>
    [Fact]
    public void A_refund_notice_stays_when_the_next_product_has_none()
    {
        TestTables.Add<DesignShop>("""<R id="1" detail="1" refundNotice="5"/><R id="2" detail="1" mailboxId="3"/>""");
        var tabs = TestTables.Add<DesignShopCategory>("""<R id="7" group="1" subGroup="1" value="1,2"/>""");
        tabs.IsPopupWarningLabel(0, 1, this, out var isStorage, out var refund);
        Assert.Equal((true, 5), (isStorage, refund));
    }

    /// <summary>
    /// Items 12 and 2 add up under one name after doubling: a target of 2 alone gives 100 + 50 * 2
    /// = 200. Where there is a blacklist it decides and the whitelist is passed over, so product 1
    /// doubles in the third case and doesn't in the fourth.
    /// </summary>
    [Theory]
    [InlineData("""targetItemId="12,2" shopIdWhitelist="1" """, "Gems x 300\nGold x 7")]
    [InlineData("""targetItemId="2" shopIdWhitelist="1" """, "Gems x 200\nGold x 7")]
    [InlineData("""targetItemId="1" shopIdBlacklist="9" shopIdWhitelist="8" """, "Gems x 150\nGold x 14")]
    [InlineData("""targetItemId="2" shopIdBlacklist="1" shopIdWhitelist="1" """, "Gems x 150\nGold x 7")]
    public void Paid_gems_count_with_the_free_ones_and_events_double(string cells, string text)
    {
        _event = TestTables.Add<DesignPurchaseAdditionalEvent>($"""<R id="1" {cells}/>""").GetActiveList()[0];
        var shop = TestTables.Add<DesignShop>("""
            <R id="1" name="56001" description="56000" itemType="12,1,2" itemValue="100,7,50"/>
            """).GetData(1)!;
        Assert.Equal(text, shop.GetDescription(this));
        // The name takes the first item alone, under its own name and with the count before any
        // event.
        Assert.Equal("100 Paid gems", shop.GetShopItemName());
    }

    /// <summary>
    /// A missing value sets no condition, so offer 4 comes each time. The values that are there are
    /// compared from the world on: offer 3 holds just a 5, which is met by world 5 and not by stage
    /// 5.
    /// </summary>
    [Theory]
    [InlineData(3, 5, "1,2,4")]
    [InlineData(3, 6, "2,4")]
    [InlineData(5, 1, "3,4")]
    public void Instant_offers_come_when_their_values_are_met(int world, int stage, string offers)
    {
        var table = TestTables.Add<DesignInstantShopCategory>("""
            <R id="1" condition="2" conditionValue1="3" conditionValue2="5"/>
            <R id="2" condition="2" conditionValue1="3"/>
            <R id="3" condition="2" conditionValue2="5"/>
            <R id="4" condition="2"/>
            """);
        var found = table.CreateShop(DesignInstantShopCategory.eCondition.StageFirstClear, [world, stage]);
        Assert.Equal(offers, string.Join(',', found.Select(row => row._id)));
    }

    public void Dispose() => Statics.Restore();

    bool IShopState.IsActiveWorld(int worldId) => false;

    bool IShopState.IsSoldOut(DesignShop.Data shop) => _soldOut.Contains(shop._id);

    bool IShopState.IsBuySkillBonusLevel(DesignShop.Data shop) => true;

    int IShopState.GetBuyCount(int shopId) => 0;

    bool IShopState.IsGachaActive() => true;

    /// <summary>
    /// The same event for each product, so its white and black lists are left to the code that
    /// asks.
    /// </summary>
    DesignPurchaseAdditionalEvent.Data? IShopState.GetAdditionalEvent(DesignShop.Data shop) => _event;

    string IShopState.GetSkillDescription(int skillId) => "";
}
