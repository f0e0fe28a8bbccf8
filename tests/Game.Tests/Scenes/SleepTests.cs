/*
 * Checks what the sleep cover holds back and what the game makes good on waking. Each test turns
 * sleep mode on, lets something happen that would otherwise show a story, an offer, a toast or a
 * greeting, and then wakes the game. One test wakes it by dragging the slider through the input
 * queue, the others by SetSleepMode(false). Stages are either played by the harness or reported as
 * won by a bare WWWBattleStage request.
 */
namespace Brimoth.Game.Tests;

/// <summary>A game that plays on by itself under the sleep cover.</summary>
public sealed class SleepTests
{
    /// <summary>
    /// The stage that begins with Scenario_TreasureRoom. Added to ClientSave.eType.StageScenario it
    /// also gives the type under which that story is saved as told.
    /// </summary>
    private const int StoryStage = 10;

    [Fact]
    public void Stories_and_offers_wait_for_the_player_to_wake_the_game()
    {
        using var game = SampleBattle.Start(StoryStage - 1, prepare: call => call.SetLevel(50));
        Option.SetOption(Option.OptionType.ShopProductPopupTime, "");
        SleepMode.Instance.SetSleepMode(true);
        game.EnterStage(StoryStage);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins without a story");
        // Ten seconds more, so that a story or an offer that comes late is caught as well.
        game.Wait(10);
        Assert.False(PopupManager.Instance.IsAnyScreenOpen());

        SleepMode.Instance.SetSleepMode(false);
        game.Press("Scenario_TreasureRoom/Skip");
        game.Popup<PopupShopProductPopup>();
        game.Until(() => game.Battle!.IsPlaying, "the fight goes on");
        // Skipping counts as having seen the story: the server's account now holds "1" for it.
        Assert.True(game.OnServer(call => call.Account.Find((int)ClientSave.eType.StageScenario + StoryStage)?._value == "1"));
    }

    /// <summary>The story opens the treasure room, so that whoever slept through its stage needs it too.</summary>
    [Fact]
    public void The_story_of_a_stage_that_was_won_asleep_is_told_on_waking()
    {
        using var game = SampleBattle.Start(StoryStage - 1);
        SleepMode.Instance.SetSleepMode(true);
        // Stages 9 and 10 are reported as won without a fight. The game then enters 11, so the
        // story of 10 no longer belongs to the stage at hand, and waking has to look back for it.
        foreach (var stage in new[] { StoryStage - 1, StoryStage }.Select(TableManager.Require<DesignStage>().Require))
        {
            game.Succeed(WebConnector.Add<WWWBattleStage>(), req => (req._worldId, req._stage, req._isWin) = (stage._worldId, stage._stage, true));
        }

        game.EnterStage(StoryStage + 1);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins without a story");
        SleepMode.Instance.SetSleepMode(false);
        game.Press("Scenario_TreasureRoom/Skip");
        game.Until(() => game.Battle!.IsPlaying, "the fight goes on");
        Assert.True(StageManager.Instance.IsOpenTreasure());
    }

    [Fact]
    public void What_was_announced_while_the_game_slept_is_told_on_waking()
    {
        using var game = SampleBattle.Start(1);
        SleepMode.Instance.SetSleepMode(true);
        // Of five toasts the last three are expected, in their order. The earlier "two" must not
        // keep the later one from being shown.
        foreach (var toast in new[] { "one", "two", "three", "four", "two" })
        {
            InstanceMsg.AddMsg(toast);
        }

        OpeningGreeter.Instance.Add(TownStage);
        game.Wait(10);
        Assert.Equal((0, false), (InstanceMsg.Instance.Node.ChildCount, game.IsOpen<PopupOpening>()));

        // Emptied just before waking, so that the list compared below holds what came after it.
        game.Toasts.Clear();
        SleepMode.Instance.SetSleepMode(false);
        game.Popup<PopupOpening>();
        game.Wait(5);
        Assert.Equal(["three", "four", "two"], game.Toasts);
    }

    [Fact]
    public void The_slider_wakes_the_game_however_quickly_it_is_pulled()
    {
        using var game = new HeadlessGame();
        SleepMode.Instance.SetSleepMode(true);
        game.Step(2);
        var thumb = game.Find("SleepMode/Slider/Thumb").Require<Collider>();
        // The centre of the thumb in the coordinates of the frame, which is what input events
        // carry.
        var point = game.App.Cameras.For(thumb.Node.Layer).ToFrame(thumb.WorldBounds().Center);

        // The hand is far from the thumb before the next frame.
        Push(InputKind.Down);
        // No step lies between the press and this move, so both reach the game in the same frame,
        // with the pointer already 300 to the right of where it went down.
        point.X += 300;
        Push(InputKind.Move);
        game.Step();
        point.X += 200;
        Push(InputKind.Move);
        game.Step();
        Push(InputKind.Up);
        game.Step(2);

        Assert.False(SleepMode.IsAsleep);

        // Reads the captured point at the moment of the call, so each change of X has to come
        // before its push.
        void Push(InputKind kind) => game.App.Input.Push(new InputEvent(kind, Position: point));
    }

    [Fact]
    public void An_offer_of_two_hours_begins_when_the_player_wakes_the_game()
    {
        const int stageWithOffer = 4;
        using var game = new HeadlessGame(SampleAccount.New, static call => call.OpenWayTo(stageWithOffer));
        SleepMode.Instance.SetSleepMode(true);
        game.Succeed(WebConnector.Add<WWWBattleStage>(), req => (req._worldId, req._stage, req._isWin) = (1, stageWithOffer, true));
        game.EnterStage(stageWithOffer + 1);
        game.Fights = false;
        // Four times as long as the offer lasts. Had its two hours begun with the win, it would be
        // gone by now.
        game.Now += TimeSpan.FromHours(8);
        game.Wait(10);

        SleepMode.Instance.SetSleepMode(false);
        game.Popup<PopupFxShopNowOnly>();
        // The popup closes by itself, but the offer has to stay for sale in the menu, where it is
        // bought below.
        game.Until(() => !game.IsOpen<PopupFxShopNowOnly>(), "it passes");
        var tickets = game.Count(WeaponTicket);
        game.CloseAll();
        game.Press("SubMenu/ShopNowOnly", $"{ShopDriver.FirstClearOffer}/Bg_Button");
        ShopDriver.Buy(game, "BuyInfo/Buy");
        Assert.Equal(tickets + 10, game.Count(WeaponTicket));
    }

    /// <summary>The hero may have beaten a region in the night. The offers pass by themselves, and would do so behind the story.</summary>
    [Fact]
    public void Stories_that_were_missed_are_told_before_the_offers()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.ClearStages(1);
            call.ClearStages(2);
        });
        // The story at the end of world 1 and the one of stage 10. Both stages are won on this
        // account, so that these stories are due once their saves are gone.
        var types = new[] { (int)ClientSave.eType.ClearWorldScenario + 1, (int)ClientSave.eType.StageScenario + 10 };
        SleepMode.Instance.SetSleepMode(true);
        // Removes the saves on the server. The request that follows fetches them again, since the
        // client would otherwise go by the copy it already has.
        game.Change(call => call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(save => types.Contains(save._type)));
        game.Succeed(WebConnector.Add<WWWClientSaveGet>());
        Assert.DoesNotContain(types, Global.Instance._gameData.IsClientSave);
        // The offer is put in by hand and its notice called while the game sleeps, so that it is
        // already waiting when the stories become due.
        Global.Instance._instantShopInventory.Add([.. InstantShop.CreateInstantShop_FirstClear(1, 4)]);
        MainScene.AddNotice(MainScene.Notice.ShopNowOnly);
        MainScene.MainNextNotice();
        game.Fights = true;
        game.Wait(1);

        SleepMode.Instance.SetSleepMode(false);
        // One round for each missed story. Their order is not checked, but that each plays for
        // three seconds with no offer open.
        foreach (var _ in types)
        {
            game.Until(() => ScenarioManager.IsPlaying, "the story begins");
            game.Wait(3);
            Assert.False(game.IsOpen<PopupFxShopNowOnly>());
            game.Press("Skip");
        }

        game.Popup<PopupFxShopNowOnly>();
    }
}
