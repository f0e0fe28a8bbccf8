/*
 * Changes a new developer account while a popup or event screen is open and checks that the screen
 * follows without being opened again. Apart from the help test, which opens one popup from
 * another, a test reads the screen, moves the account on through Earn, LevelUp, ClearUpTo or
 * SampleBattle, and reads the screen once more. The helpers let the game settle after the answer,
 * so the second reading sees the updated screen.
 */
namespace Brimoth.Game.Tests;

/// <summary>The fight goes on behind an open screen, which shows what that brings.</summary>
public sealed class OpenScreenTests : IDisposable
{
    private readonly HeadlessGame _game = new(new HarnessOptions { Account = SampleAccount.New, IsDev = true });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Help_opens_from_the_first_moment()
    {
        PopupManager.Open<PopupEquipment>().InitPopup(isPattern: false);
        _game.Tap("Equipment/Help");
        Assert.IsType<PopupGuide>(_game.App.Root.AllBelow<PopupBase>()[^1]);
    }

    [Fact]
    public void A_shelf_of_relics_opens_with_its_region()
    {
        // Picks a group by its gate world, not by a fixed id: with gate world 1 it is still closed
        // to a new account, and clearing up to 6 opens it.
        var group = TableManager.Require<DesignRelicGroup>()._data.Find(static row => RelicRules.GetGateWorld(row) == 1)!;
        _game.Open<PopupCollection>(static popup => popup.InitPopup(PopupCollection.Filter.Relic));
        // The node is looked up once and read both before and after, which proves that the open
        // shelf itself changed.
        var shelf = _game.Find("RelicRoot").RequireBelow($"{group._id}");
        Assert.True(shelf.Require("NotOpen").ActiveSelf);
        _game.ClearUpTo(6);
        Assert.False(shelf.Require("NotOpen").ActiveSelf);
    }

    [Fact]
    public void An_artifact_from_elsewhere_is_on_its_shelf()
    {
        _game.ClearUpTo(TableManager.Require<DesignGameConfig>()._openMenuDungeon);
        var artifact = TableManager.Require<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Artifact)![0];
        _game.Open<PopupCollection>(static popup => popup.InitPopup(PopupCollection.Filter.Artifact));
        var card = _game.Find("ArtifactRoot/Shelf").RequireBelow($"{artifact._id}");
        var before = Look();
        Earn(artifact._itemId, 3);
        Assert.NotEqual(before, Look());

        // Joins the names of the active widgets, so it notices parts of the card being switched on
        // or off, but not a changed text or number.
        string Look() => string.Join(',', card.AllBelow<UIWidget>(activeOnly: true).Select(static widget => widget.Node.Name));
    }

    [Fact]
    public void The_rewards_for_team_levels_count_on()
    {
        _game.LogInAgain(TimeSpan.FromDays(1));
        EventSamples.Open(_game, EventSamples.Levels);
        var gauge = _game.Find("ItemList").Require<RowList>().Rows[^1].Require<UISlider>("Gauge");
        var before = gauge.Value;
        LevelUp(3);
        Assert.True(gauge.Value > before);
    }

    [Fact]
    public void A_potentials_price_counts_what_has_come()
    {
        _game.Open<PopupPotential>(static popup => popup.InitPopup(HeroBanner.GetHero()));
        var before = _game.Text("Resource/Grid");
        Earn(RedStone, 500);
        Assert.NotEqual(before, _game.Text("Resource/Grid"));
    }

    [Fact]
    public void A_slot_of_an_enchant_is_marked_once_its_item_has_come()
    {
        _game.Open<PopupCharacterEnchant>(static popup => popup.InitPopup(HeroBanner.GetHero()));
        Assert.False(_game.Shows("Grid/1/ItemPotion/Prefab_ItemCard/On/EnchantCharacter"));
        // The item comes from the hero's own next enchant, so the test follows the tables.
        Earn(HeroBanner.GetHero().GetDesignCharacterEnchantNext()!._needItemType[0], 1000);
        Assert.True(_game.Shows("Grid/1/ItemPotion/Prefab_ItemCard/On/EnchantCharacter"));
    }

    [Fact]
    public void The_chat_takes_words_from_its_level_on()
    {
        _game.Open<PopupChatting>(static popup => popup.InitPopup(ChatRules.NormalTab));
        Assert.True(_game.Shows("Chatting/InputLock"));
        LevelUp(ChatRules.InputLevel);
        Assert.True(_game.Shows("Chatting/Send"));
    }

    [Fact]
    public void A_stage_is_no_longer_barred_once_the_party_is_strong_enough()
    {
        _game.ClearUpTo(9);
        _game.Open<PopupWorld>(static popup => popup.InitPopup(10));
        var condition = _game.Find("Normal/List").Require<RowList>().Rows[^1].Require("Condition");
        Assert.True(condition.Require("ConditionNotOpen").ActiveSelf);
        SampleBattle.Strengthen(1e6);
        // Strengthen goes through no request, so the screens are told of the change by hand here.
        MainScene.InvokeUpdateNew();
        _game.Settle();
        Assert.True(condition.Require("ConditionOpen").ActiveSelf);
    }

    private void Earn(int itemId, int count)
    {
        // The lambda fills in the request's fields before the call is made to succeed.
        _game.Succeed(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (itemId, count));
        _game.Settle();
    }

    private void LevelUp(int level)
    {
        // With _isLevel set, _exp carries a level instead of experience.
        _game.Succeed(WebConnector.Add<WWWTestTeamLevelUp>(), req => (req._isLevel, req._exp) = (true, level));
        _game.Settle();
    }
}
