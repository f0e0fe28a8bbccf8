/*
 * Checks where an item can be had and whether the links lead there. The tests start from the bag,
 * the item window or ItemSources.Find itself, and follow a link to a stage, a screen or a scene. A
 * source whose Visit is null is named but offers no link. The account is shaped through prepare
 * when the game is built, so the tests need no second login.
 */
namespace Brimoth.Game.Tests;

public sealed class ItemBagTests
{
    private const int PlainSword = 1106;
    private const int FestivalCrown = 1502;
    private const int SoulStone = 3001;

    [Fact]
    public void The_bag_lists_what_is_owned_and_leads_to_where_more_of_it_drops()
    {
        const int firstStage = 7;
        using var game = new HeadlessGame(prepare: call =>
        {
            // An item with a count of 0 must be missing from the bag, so both cases are set here
            // instead of relying on the sample account.
            call.Purse.Set(Herbs, 0);
            call.Purse.Set(LuckyPig, 1);
        });
        game.Press("TopMenu/Menu", "MenuList/Grid/Bag");
        Assert.Equal((false, true), (game.Shows($"Grid/{Herbs}"), game.Shows($"Grid/{LuckyPig}")));

        // Raises the team to the least battle points of the stage, so that strength does not keep
        // it out.
        SampleBattle.Strengthen(TableManager.Require<DesignStage>().Require(firstStage)._minBattlePoint);
        game.Press($"Grid/{LuckyPig}");
        Assert.Contains("monsters", game.Text("TopInfo/Source"));
        game.Press("StageMove");
        game.Until(() => game.Battle?._designStage._id == firstStage, "the stage is entered");
    }

    [Theory]
    [InlineData(SkillDust, "WorldDungeonSelect")]
    [InlineData(RedStone, "WorldBossSelect")]
    [InlineData(RelicDust, "WorldBossSelect")]
    [InlineData(MasteryPoints, "WorldTrialTowerSelect")]
    [InlineData(FestivalCoin, "WorldEvent")]
    [InlineData(NightLight, "Town")]
    [InlineData(BossTicket, "ShopNeedProduct")]
    [InlineData(Lanterns, "Achievement")]
    [InlineData(ArtifactTicket, "WorldBossSelect")]
    [InlineData(FestivalCrown, "Event")]
    [InlineData(PlainSword, "Shop")]
    [InlineData(SoulStone, "Collection")]
    public void An_item_that_drops_at_no_stage_leads_to_its_first_other_source(int itemId, string screen)
    {
        using var game = new HeadlessGame();
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new ItemReward(itemId, 1).GetItem()!));
        game.Press("WithPlace/Visit");
        // The screen is waited for by its popup name, as some of them open only after a change of
        // place.
        game.Until(() => PopupManager.Instance.IsOpenPopup(screen), "its screen opens");
        // The item window must not stay open above the screen that it led to.
        Assert.False(game.IsOpen<PopupItemInfoNormal>());
    }

    [Fact]
    public void The_prize_of_an_event_leads_to_that_event()
    {
        using var game = new HeadlessGame(prepare: static call => call.Purse.Set(FestivalCrown, 1));
        game.Press("TopMenu/Menu", "MenuList/Grid/Bag", $"Grid/{FestivalCrown}", "WithPlace/Visit");
        game.Until(() => game.Shows("Position_Banner/Prefab_FestivalBoard"), "its board opens");
        Assert.True(game.Shows("FestivalBoard1/On"));
    }

    [Fact]
    public void Every_item_that_can_still_be_had_names_a_place()
    {
        using var game = new HeadlessGame();
        var scrolls = TableManager.Require<DesignGameConfig>()._exchangeExpItem.Select(static scroll => scroll.Item);
        // Items without a source must be exactly the scrolls of the experience exchange. Sequences
        // are compared in order, so the config has to list them in the order of the item table.
        Assert.Equal(scrolls, TableManager.Require<DesignItem>()._data.Select(static item => item._id).Where(id => ItemSources.Find(id).Count == 0));
    }

    [Fact]
    public void A_trial_that_drops_an_item_is_reached_on_the_map_of_trials()
    {
        using var game = new HeadlessGame();
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new ItemReward(SkillEssence, 1).GetItem()!));
        game.Press("WithPlace/Visit");
        // The map is a scene and not a popup, so the current scene is asked for.
        game.Until(static () => SceneDirector.GetCurScene() is WorldScene, "the map of trials opens");
    }

    /// <summary>Trials pay first wins, a scarecrow the best fight, the dungeon its deepest floor, and Icicle Keep three wins of each.</summary>
    [Fact]
    public void A_place_that_pays_no_more_of_an_item_is_no_source_of_it()
    {
        // The orbs have consecutive ids, one for each floor, beginning with firstOrb for floor 1.
        const int scarecrowField = 51, dungeon = 131, firstOrb = 2101, deepestFloor = 3;
        using var game = new HeadlessGame(prepare: static call =>
        {
            // With each trial won, no first win is left to pay.
            Call.Table<DesignWorld>()._data.FindAll(static world => world._worldMapType == DesignWorld.Data.WorldMapType.Trial)
                .ForEach(trial => call.ClearStages(trial._id));
            // Older records go first, as a deeper floor already won by the account would move the
            // deepest one past 3.
            call.Account.Get<GetStageAck>()._list.RemoveAll(static record => record._worldId == dungeon);
            call.ClearStages(dungeon, upTo: deepestFloor);
            // A record with the highest possible damage and each reward marked as taken leaves the
            // scarecrow nothing to pay.
            call.Account.Get<DealBook.Deals>()._list = [new()
            {
                _worldId = scarecrowField,
                _maxDamage = double.MaxValue,
                _updateTime = call.Now,
                _isRewards = [.. DealRules.GetRewards(scarecrowField).Select(static _ => true)],
            }];
            call.ClearStages(IcicleKeepWorld);
            // Works on the records that ClearStages has just made, so it has to come after that
            // call.
            call.Account.Get<GetStageAck>()._list.FindAll(static record => record._worldId == IcicleKeepWorld).ForEach(static record => record._playCount = 3);
        });

        Assert.DoesNotContain("Trial", SourcesOf(SkillEssence), StringComparison.Ordinal);
        Assert.DoesNotContain("Scarecrow", SourcesOf(Gems), StringComparison.Ordinal);
        Assert.DoesNotContain("Icicle", SourcesOf(Feathers), StringComparison.Ordinal);
        // Floor 3 asks for item 2103, floor 12 for 2112. Only the orb of the deepest floor won may
        // still name the dungeon.
        Assert.Equal([deepestFloor], Enumerable.Range(1, 12)
            .Where(static floor => SourcesOf(firstOrb - 1 + floor).Contains("Dungeon", StringComparison.Ordinal)));

        // Joins the found sources into the text that a player would read, which the checks above
        // search by name.
        static string SourcesOf(int itemId) => ItemSources.Describe(ItemSources.Find(itemId));
    }

    /// <summary>The trial tower, the shop, the summons and a stage.</summary>
    [Theory]
    [InlineData(SampleAccount.New, false)]
    [InlineData(SampleAccount.Advanced, true)]
    public void The_name_of_a_source_is_a_link_once_it_is_open(SampleAccount account, bool isOpen)
    {
        using var game = new HeadlessGame(account);
        // Each of the four items must have a source with a link for the advanced account, and none
        // for the new one.
        Assert.All([MasteryPoints, BossTicket, FirstBook, DragonScale], item =>
            Assert.Equal(isOpen, ItemSources.Find(item).Exists(static source => source.Visit is not null)));
    }

    [Fact]
    public void The_name_of_a_source_leads_there()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new ItemReward(FestivalLantern, 1).GetItem()!));
        // Here the name of the source is pressed, not the visit button.
        game.Press("TopInfo/Source");
        Assert.True(game.IsOpen<PopupShopNeedProduct>());
    }

    [Fact]
    public void What_drops_only_on_the_hard_road_leads_there_too()
    {
        const int starInJar = 228, firstStage = 33;
        // Opens the way to the stage by clearing the first two of its world; the strength is
        // raised separately in the next step.
        using var game = new HeadlessGame(prepare: static call => call.ClearStages(6, upTo: 2));
        SampleBattle.Strengthen(TableManager.Require<DesignStage>().Require(firstStage)._minBattlePoint);
        game.Open<PopupItemInfoNormal>(static popup => popup.InitPopupNormal(new ItemReward(starInJar, 1).GetItem()!));
        game.Press("WithPlace/Visit");
        game.Until(() => game.Battle?._designStage._id == firstStage, "the stage is entered");
    }
}
