/*
 * Drives the world screens through a HeadlessGame the way a player would, by pressing nodes that
 * are named by their paths. Most tests first shape the account in the prepare callback, then visit
 * a world and check the texts, toasts, open popups, item counts or requests that follow. The
 * screens work on shared managers such as SkillManager and EquipManager, so presets set in a test
 * must be set after its game was created. Time is moved by setting the game's clock, which lets a
 * world close or a ticket recharge under an open screen.
 */
using static Brimoth.Harness.WorldSamples;

namespace Brimoth.Game.Tests;

public sealed class WorldScreenTests
{
    /// <summary>
    /// The toast for an upgrade preset slot that is still locked.
    /// </summary>
    private const int LockedUpgradesText = 822022;

    [Fact]
    public void The_far_arrows_stop_at_the_player_s_stage_first()
    {
        // Two cleared stages make stage 3 the player's own, and the screen opens there.
        using var game = new HeadlessGame(prepare: call => call.ClearStages(BossWorld, upTo: 2));
        Visit(game, BossWorld);

        // From 3 the right arrow has nothing nearer to stop at and goes to 8. On the way back it
        // is 3 before 1, and from 1 it is 3 again before the last.
        foreach (var (arrow, stage) in new[] { ("SelectRightAll", 8), ("SelectLeftAll", 3), ("SelectLeftAll", 1), ("SelectRightAll", 3) })
        {
            game.Press(arrow);
            Assert.Equal($"Stage {stage}", game.Text("StageSelect"));
        }
    }

    [Fact]
    public void A_closed_floor_starts_neither_for_a_ticket_nor_for_an_ad()
    {
        // With the tickets spent and nothing cleared, floor 1 can still be started for an ad,
        // which is what the first check confirms.
        using var game = new HeadlessGame(prepare: call => SpendAll(call, TowerWorld, cleared: 0));
        Visit(game, TowerWorld);
        Assert.True(game.Shows("StartBtn/Ads"));

        // Floor 2 is closed while floor 1 is not won, so choosing it must take the offer of the ad
        // away.
        game.Press("Grid/2/Bg");
        Assert.False(game.Shows("StartBtn/Ads"));
        // The disabled button is pressed as well, because hiding the ad alone would not prove that
        // the press leads nowhere.
        game.Driver.Press(game.Find("StartBtn/Off"));
        game.Settle();
        Assert.False(game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    [Fact]
    public void A_ticket_that_recharges_under_the_screen_can_be_used_at_once()
    {
        using var game = new HeadlessGame(prepare: call => SpendAll(call, TrainingWorld, cleared: 0));
        Visit(game, TrainingWorld);
        Assert.True(game.Shows("StartBtn_NolimitItem/Off"));

        // Only the clock moves; the screen is not opened again. It has to notice the recharged
        // ticket by itself and swap its Off button for the On button.
        game.Now += TimeSpan.FromHours(9);
        game.Press("StartBtn_NolimitItem/On");
        Assert.True(game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    [Fact]
    public void A_tower_that_closes_under_its_screen_leads_back_to_the_list()
    {
        using var game = new HeadlessGame();
        Visit(game, EmberKeepWorld);
        // Ember Keep is closed on the day the game starts, so visiting it gives only a toast and
        // leaves the list open for the next press.
        Assert.Equal([Texts.Get(Texts.Closed)], game.Toasts);
        game.Press($"Grid/{FrostSpireWorld}/Bg");

        // A day later the two towers have changed places: Frost Spire is closed and Ember Keep is
        // open. The open screen learns of it when its start button is pressed.
        game.Now += TimeSpan.FromDays(1);
        game.Press("StartBtn/On");
        Assert.Equal(Texts.Get(Texts.OutOfDate), game.Box);
        // Leaving the message must close the tower's screen too, down to a list that already shows
        // the new state of both towers.
        game.Back();

        Assert.False(game.IsOpen<PopupWorldTowerSelect>());
        Assert.True(game.Shows($"{FrostSpireWorld}/CloseLabel") && game.Shows($"{EmberKeepWorld}/OpenLabel"));
    }

    [Theory]
    [InlineData(BossWorld)]
    [InlineData(TrainingWorld)]
    [InlineData(FestivalTowerWorld)]
    [InlineData(FestivalScarecrowWorld)]
    public void Each_kind_of_world_is_swept_with_all_tickets(int worldId)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            // Stage 1 has to be cleared before it can be swept. Its first reward is taken in
            // advance, so that the count below rests on the rewards of repeated clears. The
            // scarecrow gets a damage record in every case, though the other worlds do not need
            // it.
            call.ClearStages(worldId, upTo: 1);
            call.Stages.TakeFirstReward(Call.Table<DesignStage>().GetStage(worldId, 1)!, call.Now);
            call.Deals.Record(FestivalScarecrowWorld)._maxDamage = 1;
        });
        // The expected amount is worked out for as many clears as there are tickets, and the first
        // item stands for the whole reward.
        var reward = StageRewards.OfClears(WorldEntry.RequireStage(worldId, 1), (int)AdvancedPlayer.Tickets).First();
        var owned = game.Count(reward._itemId);
        Visit(game, worldId);
        game.Press("SweepBtn", "Btn/SweepBtn");

        // The sweep takes the full number of tickets without the count being touched: none is
        // left, and the item has grown by the whole reward. The sweep's own popup has made way for
        // the rewards.
        Assert.Equal((0, owned + reward._count), (game.Count(WorldPlay.TicketOf(worldId)), game.Count(reward._itemId)));
        Assert.True(game.IsOpen<PopupMailGetAll>());
        Assert.False(game.IsOpen<PopupWorldSweep>());
    }

    /// <summary>Both go out with the same call, and neither is a second press of the other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sweep_and_a_win_on_the_road_at_the_same_moment_both_count(bool isWonFirst)
    {
        const int stage = 61;
        using var game = new HeadlessGame(prepare: call =>
        {
            // The road needs a stage that can be won, and the tower one cleared floor without
            // tickets, so that its sweep has to be paid with an ad.
            call.OpenWayTo(stage);
            SpendAll(call, TowerWorld, cleared: 1);
        });
        game.EnterStage(stage);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        Visit(game, TowerWorld);
        game.Press("SweepBtn");
        game.Tap("Btn/Ads");
        // Waits until the ad has run its time, so that only the tap on Continue is missing to set
        // off the sweep.
        game.Wait(AdBreak.Seconds + 1);

        // The two acts follow each other with no waiting in between. Settling after the first
        // would send it alone, and the test would no longer cover both at once.
        var acts = new Action[] { () => game.Tap("Continue"), () => game.Battle!.GameEndPrev(isWin: true) };
        foreach (var act in isWonFirst ? acts.Reverse() : acts)
        {
            act();
        }

        game.Settle();
        Assert.True(game.IsOpen<PopupMailGetAll>());
        // The sweep has shown its rewards; now the win has to count as well. The road must play
        // on, and the server must know stage 61 as cleared.
        game.Until(() => game.Battle is { IsPlaying: true }, "the fight goes on");
        Assert.True(game.OnServer(static call => call.Stages.IsClearStage(stage)));
    }

    [Fact]
    public void Without_tickets_an_ad_sweeps_once_a_day()
    {
        using var game = new HeadlessGame(prepare: call => SpendAll(call, TowerWorld, cleared: 1));
        Visit(game, TowerWorld);
        // Without tickets the sweep popup offers its ad button, which stands in for one ticket.
        game.Press("SweepBtn", "Btn/Ads");
        game.WatchAd();
        Assert.True(game.IsOpen<PopupMailGetAll>());

        game.Back();
        // With the ad used and no ticket left, neither way to start remains.
        Assert.True(game.Shows("StartBtn/Off"));
        game.Press("SweepBtn", "Btn/SweepBtn");
        Assert.Equal(Texts.Get(Texts.NotEnoughTickets), game.Toasts[^1]);
        // The second sweep is turned down on the client with a toast, so the one request is still
        // that of the ad.
        Assert.Equal(1, game.Network.Count<WWWBattleStage>());
    }

    [Fact]
    public void A_player_without_ads_gets_the_day_s_sweep_on_top()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.ClearStages(BossWorld, upTo: 1);
            // Three tickets and the free daily sweep make four.
            call.Purse.Set(WorldPlay.TicketOf(BossWorld), 3);
            call.RemoveAds();
        });
        Visit(game, BossWorld);
        game.Press("SweepBtn");
        Assert.Equal("x3 + 1 free", game.Text("CountLabel"));

        game.Press("Btn/SweepBtn");
        // Both sweeps travel in a single request: a count of 4, flagged as containing the ad's
        // share. Only three tickets are paid, which leaves 0.
        Assert.Equal([(4, true)], game.Network.Sent<FinishBossBattleReq>().Select(req => (req.sweepCount, req._isAds)));
        Assert.Equal(0, game.Count(WorldPlay.TicketOf(BossWorld)));
    }

    [Theory]
    [InlineData(BossWorld, "SweepBtn", "Btn/SweepBtn")]
    [InlineData(DungeonWorld, "RewardBtn/On", "RewardGetBtn")]
    public void A_refused_sweep_or_claim_shows_no_rewards(int worldId, string open, string confirm)
    {
        using var game = new HeadlessGame(prepare: call => call.ClearStages(worldId, upTo: 1));
        Visit(game, worldId);
        // Both kinds of request are refused, so that one body serves the boss's sweep and the
        // dungeon's claim.
        game.Network.Refuse<WWWFinishBossBattle>();
        game.Network.Refuse<WWWFinishBattleReward>();
        game.Press(open, confirm);

        // The refusal must be told in a box, and the tickets must stand where they stood. A client
        // that paid before the answer came would show fewer.
        Assert.NotNull(game.Box);
        Assert.False(game.IsOpen<PopupMailGetAll>());
        Assert.Equal(AdvancedPlayer.Tickets, game.Count(WorldPlay.TicketOf(worldId)));
    }

    [Fact]
    public void A_sweep_whose_screen_was_closed_is_stored_all_the_same()
    {
        using var game = new HeadlessGame(prepare: call => call.ClearStages(TowerWorld, upTo: 1));
        Visit(game, TowerWorld);
        game.Press("SweepBtn");
        // The delayed answer leaves time to close the sweep popup while the request is still under
        // way.
        game.Network.Delay<WWWBattleStage>(seconds: 2);
        // Taps are used here because the next step must come before the answer does.
        game.Tap("Btn/SweepBtn");
        game.Tap("WorldSweep/Close");
        // The rewards must appear although the popup that asked for them is gone, and the tickets
        // must be paid.
        game.Popup<PopupMailGetAll>();

        Assert.Equal(0, game.Count(WorldPlay.TicketOf(TowerWorld)));
    }

    [Fact]
    public void The_last_key_too_is_paid_only_after_a_look_at_the_floor_that_is_swept()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            // Three cleared floors open the screen on floor 4, which cannot be claimed yet. The
            // claim popup therefore has to show floor 3, the highest that was won.
            call.ClearStages(DungeonWorld, upTo: 3);
            call.Purse.Set(WorldPlay.TicketOf(DungeonWorld), 1);
        });
        Visit(game, DungeonWorld);
        Assert.Equal("Floor 4", game.Text("StageSelect"));
        game.Press("RewardBtn/On");
        Assert.EndsWith("Floor 3", game.Text("Picture/StageName"), StringComparison.Ordinal);
        // The cards and the owned amounts are read before the claim, since the popup that shows
        // them closes with it.
        var shown = game.Find("StageMultiRewardSelect/Reward").AllBelow<ItemCard>().ConvertAll(card => card.GetData()!);
        var owned = shown.ConvertAll(item => game.Count(item._designId));

        game.Press("RewardGetBtn");
        Assert.True(game.IsOpen<PopupMailGetAll>());
        // Each card's item must have grown by the amount on that card. The lists are matched by
        // index, which needs a different item on each card.
        Assert.Equal(shown.Select((item, index) => owned[index] + item._count), shown.Select(item => game.Count(item._designId)));

        game.Back();
        game.Press("RewardBtn/Off");
        // The only key is spent, so the next try ends in a toast.
        Assert.Equal(Texts.Get(Texts.NotEnoughTickets), game.Toasts[^1]);
    }

    [Fact]
    public void The_way_to_the_adventures_is_marked_while_there_are_tickets()
    {
        using var game = new HeadlessGame();
        game.Press("Menu/World");
        // The mark is there at the start, because the account begins with adventure tickets.
        Assert.True(game.Shows("Adventure/Adventure/New"));

        game.Change(static call => call.Purse.Set(AdventureTicket, 0));
        // The purse is changed directly, without a purchase or a fight, so the client is logged in
        // again before it is asked about the mark.
        game.LogInAgain();
        game.Press("Menu/World");
        Assert.False(game.Shows("Adventure/Adventure/New"));
    }

    [Fact]
    public void A_scarecrow_that_owes_a_reward_is_marked_at_the_first_look()
    {
        // The damage is recorded before the game starts and no reward of it is taken. The mark has
        // to be there before the scarecrow's own screen was ever opened.
        using var game = new HeadlessGame(prepare: static call => call.Deals.Record(ScarecrowWorld)._maxDamage = 1e12);
        game.Press("Menu/World", "Filter/Boss/Button");
        Assert.True(game.Shows($"Grid/{ScarecrowWorld}/New"));
    }

    [Fact]
    public void A_boss_that_waits_for_a_region_says_so()
    {
        // A new account has not opened the later regions; the level is raised so that the region
        // is what holds the boss back.
        using var game = new HeadlessGame(SampleAccount.New, static call => call.SetLevel(60));
        game.Press("Menu/World", "Filter/Boss/Button");
        // The world is searched for by its condition and not by a fixed id, so the test follows
        // the tables. It needs at least one boss that waits for a region.
        var world = TableManager.Require<DesignWorld>()._data.Find(static row =>
            row._worldMapType == DesignWorld.Data.WorldMapType.Boss && WorldEntry.WaitsForOpeningWorld(row))!;
        game.Press($"Grid/{world._id}/Bg");
        Assert.Equal([WorldEntry.DescribeOpeningWorld(world)!], game.Toasts);
    }

    /// <summary>
    /// The first visit makes one request. Damage that is 23 hours old is still used as it is, while
    /// at 24 hours a second request goes out.
    /// </summary>
    [Theory]
    [InlineData(23, 1)]
    [InlineData(24, 2)]
    public void The_damage_of_a_scarecrow_is_asked_for_again_after_a_day(int hours, int requests)
    {
        using var game = new HeadlessGame();
        Visit(game, ScarecrowWorld);
        game.Back();
        // The stored answer is made older in place of moving the clock, which would also change
        // the schedules and tickets of the worlds.
        Global.Instance._dealRankingData.Get(ScarecrowWorld)!._updateTime -= TimeSpan.FromHours(hours);
        game.Wait(1);
        game.Press($"Grid/{ScarecrowWorld}/Bg");

        Assert.True(game.IsOpen<PopupWorldBossSelect>());
        Assert.Equal(requests, game.Network.Count<WWWGetBossDealRanking>());
    }

    [Fact]
    public void An_answer_without_damage_opens_the_scarecrow_and_is_not_asked_for_again()
    {
        using var game = new HeadlessGame();
        // The answer succeeds but carries no damage at all, as for a player who has not fought
        // yet.
        game.Network.Reply<WWWGetBossDealRanking>(
            new GetBossDealRankingAck { _result = WWWData.STATE.STATE_SUCCESS, _User = Global.Instance._User });
        Visit(game, ScarecrowWorld);
        game.Press("RewardButton");

        Assert.Equal("Best damage 0", game.Text("MyBestDeal"));
        // Opening the rewards must not ask again: an empty answer counts as an answer, and the
        // best damage reads 0.
        Assert.Equal(1, game.Network.Count<WWWGetBossDealRanking>());
    }

    [Fact]
    public void The_hardest_event_stage_within_reach_is_chosen()
    {
        using var game = new HeadlessGame();
        // The hero gets four times the power that stage 2 asks for. The choice must fall on 30102
        // and not on the first stage.
        WorldPlay.StrengthenFor(FestivalWorld, 2);
        Visit(game, FestivalWorld);

        Assert.True(game.Shows("Grid/30102/Select"));
    }

    [Fact]
    public void An_event_stage_is_entered_only_with_its_power_and_while_it_is_not_played()
    {
        // The event tickets are taken away to show that entering a stage does not need them.
        using var game = WorldPlay.Start(call => call.Purse.Set(EventTicket, 0));
        Visit(game, FestivalWorld);
        // Stage 30106 asks for more power than even the strengthened account has.
        game.Press("Grid/30106/Bg", "Move/Off");
        Assert.Equal(Texts.Get(Texts.TooWeak), game.Toasts[^1]);

        game.Press("Grid/30101/Bg", "Move/On");
        game.Until(() => game.Battle?._designStage._id == FestivalStage, "the stage is entered");
        game.Settle();
        // Opens the event map over the running battle, on the stage that is being played. Moving
        // there again must be refused, and the stage must carry its mark.
        game.Open<PopupWorldEvent>(popup => popup.InitPopup(FestivalStage));
        game.Press("Move/On");
        Assert.Equal(Texts.Get(Texts.AlreadyHere), game.Toasts[^1]);
        Assert.True(game.Shows("30101/State/NowHere"));
    }

    [Fact]
    public void The_back_key_closes_one_thing_at_a_time()
    {
        using var game = new HeadlessGame();
        Visit(game, FestivalWorld);
        game.Press("Grid/30101/Info");
        // The first press closes only the details of the stage; the list of stages below stays
        // open.
        game.Back();
        Assert.True(game.IsOpen<PopupWorldEventSelect>() && !game.Shows("StageDetailInfo"));

        // The second press leaves the list for the event map, from where the tower is entered and
        // its choice of presets opened. Again each press takes away one layer: first the presets,
        // then the tower.
        game.Back();
        game.Press($"Grid/{FestivalTowerWorld}/Bg", "StartBtn/On");
        game.Back();
        Assert.True(game.IsOpen<PopupWorldEventTowerSelect>() && !game.IsOpen<PopupStageInfo_SkillSelect>());
        game.Back();
        Assert.False(game.IsOpen<PopupWorldEventTowerSelect>());
    }

    [Fact]
    public void A_trial_opens_on_its_next_stage_and_refuses_the_weak()
    {
        // Four cleared stages open the trial on the fifth. The missing right arrow shows that the
        // screen stands on the highest stage within reach.
        using var game = new HeadlessGame(prepare: call => call.ClearStages(FireTrialWorld, upTo: 4));
        game.Open<PopupStageInfo>(popup => popup.InitPopup(FireTrialWorld));
        Assert.False(game.Shows("StageSelect/Right"));

        game.Press("BattleStart");
        // The power is checked before the choice of presets opens, so there is exactly one toast
        // and no popup.
        Assert.Equal([Texts.Get(Texts.TooWeak)], game.Toasts);
        Assert.False(game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    [Fact]
    public void Without_a_remembered_preset_the_one_in_use_is_taken_and_a_locked_slot_is_not()
    {
        using var game = new HeadlessGame();
        // Skill slot 3 is in use, while the slot saved for this kind of world is 0, which names no
        // preset.
        SkillManager.Instance.SetSkillSlot(3);
        SkillManager.Instance.SaveSkillSlotWorld((int)ClientSave.eType.SkillSlotSave_Normal, 0);
        Visit(game, TowerWorld);
        game.Press("StartBtn/On", "TalentSelectButton/2");
        Assert.Equal([Texts.Get(LockedUpgradesText)], game.Toasts);
        game.Press("Pet/Open/Bar/SlotFilter/4", "BattleStart");
        game.Until(() => game.Battle?._designWorld._id == TowerWorld, "the tower is entered");

        // Skills fall back to the slot in use, 3. The press on the locked upgrade slot has changed
        // nothing, so both its values stay at 1, and the pet follows the choice of 4.
        Assert.Equal((3, 1), (SkillManager.Instance.GetSkillSlot(), SkillManager.Instance.GetPassiveSkillSlot()));
        Assert.Equal(1, EquipManager.Instance.GetLastEquipPresetSlot(Equip.eType.Upgrade));
        Assert.Equal(4, EquipManager.Instance.GetLastEquipPresetSlot(Equip.eType.Pet));
    }

    [Fact]
    public void A_fight_s_presets_stay_in_its_world_however_it_is_left()
    {
        using var game = new HeadlessGame(prepare: call => call.ClearStages(1, upTo: 6));
        // These are the field's presets, 2, 3 and 2. The tower is then given skills 4 and pet 1,
        // and its pattern is left alone, which makes 4, 3 and 1.
        Use(skills: 2, pattern: 3, pet: 2);
        Visit(game, TowerWorld);
        game.Press("StartBtn/On", "Skill/Open/Bar/SlotFilter/4", "Pet/Open/Bar/SlotFilter/1", "BattleStart");
        game.Until(() => game.Battle?._designWorld._id == TowerWorld, "the tower is entered");
        Assert.Equal((4, 3, 1), PresetsInUse());

        // The game ends in the middle of the fight, so nothing had a chance to put the presets
        // back on the way out. The login has to do it.
        game.LogInAgain(isKilled: true);
        Assert.Equal((2, 3, 2), PresetsInUse());

        Visit(game, TowerWorld);
        // No preset is pressed this time: the tower must remember its own from the first visit.
        game.Press("StartBtn/On", "BattleStart");
        game.Until(() => game.Battle?._designWorld._id == TowerWorld, "the tower is entered again");
        Assert.Equal((4, 3, 1), PresetsInUse());
        // Leaves the tower by the stage link of an item and not by its exit button, as each way
        // out must bring the field's presets back.
        game.Open<PopupItemInfoNormal>(static popup => popup.InitPopupNormal(new Item { _designId = WolfsTooth }));
        game.Press("StageMove", "Yes");
        game.WaitForMain();
        Assert.Equal((2, 3, 2), PresetsInUse());

        static void Use(int skills, int pattern, int pet)
        {
            SkillManager.Instance.SetSkillSlot(skills);
            // The slot is also saved for the world being played. Setting it alone would leave the
            // field with an older slot to return to.
            SkillManager.Instance.SaveSkillSlotWorld(MainScene.CurrentBattle!._designWorld);
            EquipManager.Instance.Choose(Equip.eType.Pattern, pattern);
            EquipManager.Instance.Choose(Equip.eType.Pet, pet);
        }
    }

    /// <summary>
    /// The empty mishap is the case in which all goes well. In the other two the player leaves the
    /// party, or the matching is refused.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("left")]
    [InlineData("refused")]
    public void The_world_boss_is_entered_with_his_presets_when_all_have_arrived_and_else_the_field_keeps_its_own(string mishap)
    {
        using var game = new HeadlessGame(prepare: call => call.ClearStages(1, upTo: 6));
        // What the field uses is noted before anything is chosen, as the value to which two of the
        // three cases must hold.
        var inField = PresetsInUse();
        game.Open<PopupStageInfo_SkillSelect>(
            popup => popup.InitPopup(WorldEntry.RequireStage(WorldBossWorld, 1)._id, SceneNames.Main, SceneDirector.LoadingType.Fade));
        game.Press("Skill/Open/Bar/SlotFilter/4", "Pattern/Open/Bar/SlotFilter/4", "Pet/Open/Bar/SlotFilter/4");
        if (mishap == "refused")
        {
            game.Network.Refuse<WWWMatchWorldBoss>();
        }

        game.Tap("BattleStart");
        if (mishap != "refused")
        {
            game.Until(game.IsOpen<PopupStageInfo_Party>, "the players are matched");
            // Being matched is not yet entering: the chosen presets must not reach the field while
            // the party still gathers.
            Assert.Equal(inField, PresetsInUse());
        }

        if (mishap == "left")
        {
            game.Tap("StageInfo_Party/Close");
        }

        // Long enough for the party to fill and the battle to load, or, after a mishap, for a
        // wrong entry to show itself.
        game.Wait(8);
        var isEntered = game.Battle!._designWorld._id == WorldBossWorld;
        Assert.Equal((mishap == "", mishap == "" ? (4, 4, 4) : inField), (isEntered, PresetsInUse()));
    }

    [Fact]
    public void Auto_advance_stops_in_a_tower_that_has_closed_since_the_win()
    {
        using var game = WorldPlay.Start();
        Visit(game, FrostSpireWorld);
        game.Press("AutoNextStage", "StartBtn/On", "BattleStart");
        game.Fights = true;
        game.Until(() => game.Battle is { IsPlaying: true, _designWorld._id: FrostSpireWorld }, "the fight begins");
        // Gives the hero power enough for floor 2, so that only the closing can stop the advance.
        WorldPlay.StrengthenFor(FrostSpireWorld, 2);
        game.Battle!.GameEndPrev(isWin: true);
        game.Popup<PopupBattleResult>();

        // Midnight passes while the result is shown, between the win and the step to the next
        // floor.
        game.Now = game.Now.Date.AddDays(1);
        // Waits for whatever follows floor 1, be it floor 2 or the field, so that a wrong advance
        // fails at the check below and not by running out of time.
        game.Until(() => game.Battle is { } battle && battle._designStage != WorldEntry.RequireStage(FrostSpireWorld, 1), "the floor is left");

        Assert.True(game.Battle!._designWorld.IsNormalWorld());
    }

    [Fact]
    public void The_event_map_closes_with_its_last_event()
    {
        using var game = new HeadlessGame();
        Visit(game, FestivalTowerWorld);

        // One minute after the end date taken from the table, while the tower's screen is open on
        // top of the event map.
        game.Now = TableManager.Require<DesignWorld>().Require(FestivalTowerWorld)._endDate.AddMinutes(1);
        game.Press("StartBtn/On");
        Assert.Equal(Texts.Get(Texts.OutOfDate), game.Box);
        game.Back();

        // Closing the message must clear the tower, the map beneath it and the way to the map.
        Assert.False(game.IsOpen<PopupWorldEventTowerSelect>() || game.IsOpen<PopupWorldEvent>() || game.Shows("EventWorldMap"));
    }

    /// <summary>
    /// The text is parsed and then written again. An empty entry is dropped and a number other than
    /// 0 becomes 1, so "1,0,,7" turns into "1,0,1"; a blank text gives no flags.
    /// </summary>
    [Theory]
    [InlineData("1,0,,7", "1,0,1")]
    [InlineData(" ", "")]
    public void The_flags_of_damage_rewards_are_read_from_numbers_and_written_as_digits(string text, string written) =>
        Assert.Equal(written, BossDealRankingData.ParseDatas(BossDealRankingData.ParseDatas(ScarecrowWorld, default, 0, 0, text)));

    [Theory]
    [InlineData(1e3)]
    [InlineData(1e6)]
    [InlineData(1e8)]
    public void The_same_fight_earns_the_same_from_the_masked_scarecrow_though_he_counts_points(double damage)
    {
        const int maskedWorld = 305;
        // No game is started here, so the tables have to be registered by hand.
        BuiltContent.RegisterTables();
        // The damage is turned into points by the masked world's own rule. The rewards reached by
        // points there and by damage at the festival scarecrow must then be the same items in the
        // same amounts and order.
        var points = BossScore.Of(TableManager.Require<DesignWorld>().Require(maskedWorld)).Points(damage);
        Assert.Equal(Rewards(FestivalScarecrowWorld, damage), Rewards(maskedWorld, points));

        static List<(int, long)> Rewards(int worldId, double score) =>
            [.. DealRules.GetRewards(worldId).Where(row => score >= row.point).Select(row => (row.rewardItemType, row.rewardItemValue))];
    }

    /// <summary>
    /// Reads the three slots in the order in which the tests write them: skills, pattern, pet.
    /// </summary>
    private static (int Skills, int Pattern, int Pet) PresetsInUse() => (SkillManager.Instance.GetSkillSlot(),
        EquipManager.Instance.GetLastEquipPresetSlot(Equip.eType.Pattern), EquipManager.Instance.GetLastEquipPresetSlot(Equip.eType.Pet));
}
