/*
 * Plays fights in a headless game and checks what follows their end: which popup opens, what the
 * server books and which stage comes next. A test gets its game from the HeadlessGame constructor,
 * from SampleBattle.Start or from Enter, and disposes it through using. The fight is then fought
 * out, ended by Kill on the hero or a boss, or decided at once by GameEndPrev. After that the test
 * waits for a popup, a new battle object or, through WaitForStage, for a stage that is really
 * being played. Waits with a fixed length show that something has not happened too early or does
 * not happen at all.
 */
namespace Brimoth.Game.Tests;

/// <summary>From the end of a fight through its result to where the game goes on.</summary>
public sealed class BattleResultTests
{
    /// <summary>
    /// A limit in game seconds for what is really fought out, not a length: the wait is over as
    /// soon as its condition holds.
    /// </summary>
    private const float FightSeconds = 300;

    [Fact]
    public void A_new_player_wins_the_first_stage_goes_on_to_the_second_and_levels_up()
    {
        using var game = new HeadlessGame(SampleAccount.New) { Fights = true };
        var gold = game.Count(Gold);

        game.Popup<PopupBattleConquestResult_Success>(FightSeconds);
        WaitForStage(game, 2);
        Assert.Equal("1-2", game.Text("Stage/Number"));
        game.Until(() => game.Shows("LV/LevelUp"), "the experience fills the bar", FightSeconds);
        // Fighting stops here, or further kills would raise the gold while the label is still
        // catching up with the count.
        game.Fights = false;
        Assert.False(game.Shows("LV/Exp"));
        game.Until(() => game.Text("Gold/Prefab_Money/Currency/Count") == $"{game.Count(Gold):N0}", "the last kill's gold is shown", 3);
        game.Press("LV/LevelUp");

        Assert.Equal("Level 1", game.Text("BeforeLevel"));
        // The expected level is asked of the server, so the test holds however many levels the
        // experience was worth.
        Assert.Equal($"Level {game.OnServer(call => call.User._level)}", game.Text("Label2"));
        Assert.True(game.Count(Gold) > gold);
        // Nothing is pressed, so the popup has to close by itself within these three seconds.
        game.Wait(3);
        Assert.False(game.IsOpen<PopupLevelUp>());
    }

    [Fact]
    public void A_hero_too_weak_for_the_next_stage_stays_and_reads_why()
    {
        using var game = new HeadlessGame(SampleAccount.New) { Fights = true };

        // The sign can stand there for other reasons, so its text is part of the condition. The
        // limit is doubled because he may clear a stage before one stops him.
        game.Until(() => game.Shows("GuideMission/RoadSign") && game.Text("GuideMission/RoadSign/Label").EndsWith("more power"), "he is stopped",
            2 * FightSeconds);

        // Five more seconds give him the chance to go on after all. The check then takes the stage
        // after the one he is on, so it would also notice a hero who moved to a stage he can
        // leave.
        game.Wait(5);
        Assert.True(WorldEntry.IsTooWeakFor(TableManager.Require<DesignStage>().Require(game.Battle!._designStage._id + 1)));
    }

    [Fact]
    public void A_win_and_the_next_stage_wait_until_the_player_has_left_his_screen()
    {
        using var game = new HeadlessGame(SampleAccount.New) { Fights = true };
        game.Press("Menu/Character");
        // IsFarming marks a stage that is won while its fight still runs, which is why IsPlaying
        // is expected to stay true below.
        game.Until(() => game.Battle!.IsFarming, "the stage is won", FightSeconds);
        game.Wait(10);
        Assert.True(game.IsOpen<PopupCharacter>() && game.Battle!.IsPlaying);
        Assert.False(game.IsOpen<PopupBattleConquestResult_Success>());

        game.Back();
        // No press asks for the result. Leaving the screen is enough to release the win that
        // waited behind it.
        game.Popup<PopupBattleConquestResult_Success>();
        game.Wait(3);
        game.WaitForMain();
        Assert.Equal("1-2", game.Text("Stage/Number"));
    }

    [Fact]
    public void A_screen_left_open_by_a_player_who_has_gone_stops_nobody_for_long()
    {
        using var game = new HeadlessGame(SampleAccount.New) { Fights = true };
        game.Press("Menu/Character");
        // Deciding the win directly saves the fight. The screen was opened before, so the result
        // has to wait from the first moment.
        game.Battle!.GameEndPrev(isWin: true);
        game.Wait(100);
        Assert.True(game.IsOpen<PopupCharacter>());

        // The screen still stood after the first 100 seconds. The win must then lead on without
        // any input, so the patience ends later than 100 seconds but does end.
        game.Wait(100);
        WaitForStage(game, 2);
    }

    [Fact]
    public void A_waiting_win_outlasts_a_death_and_the_idle_reload()
    {
        using var game = new HeadlessGame(SampleAccount.New) { Fights = true };
        game.Press("Menu/Character");
        game.Battle!.GameEndPrev(isWin: true);
        game.Wait(10);
        game.Battle.User!.Kill();
        game.Wait(12);
        Assert.True(game.IsOpen<PopupCharacter>());

        // MoveStage is called directly instead of waiting for the reload. Arriving on stage 2
        // shows that the waiting win chose the target; without it stage 1 would begin again.
        game.Battle.Node.Require<BattleStageMove>().MoveStage();
        WaitForStage(game, 2);
    }

    [Fact]
    public void A_menu_opens_beside_the_heros_tomb_and_no_result_covers_it()
    {
        using var game = SampleBattle.Start(FirstStage);
        game.Battle!.User!.Kill();
        game.Press("Menu/Character");
        // The menu was opened while the hero lay dead and must still be open when the next fight
        // runs, so neither the death nor the restart may close it.
        game.Until(() => game.Battle.IsPlaying, "the fight begins anew", seconds: 5);
        Assert.True(game.IsOpen<PopupCharacter>());
    }

    [Theory]
    [InlineData(2)]
    [InlineData(FieldBossStage)]
    public void A_loss_behind_a_screen_covers_nothing_and_is_over_when_the_fight_goes_on(int stageId)
    {
        using var game = SampleBattle.Start(stageId);
        // The button called Off is the one shown while the switch is off, so pressing it turns
        // auto advance on.
        game.Press("AutoNextStage/Off");
        game.Press("Menu/Character");
        game.Battle!.User!.Kill();
        game.Wait(3);
        Assert.False(game.IsOpen<PopupBattleConquestResult_Fail>());
        game.Wait(10);
        Assert.True(game.IsOpen<PopupCharacter>() && game.Battle.IsPlaying);
        Assert.NotNull(game.Battle.User);

        game.Back();
        game.Wait(5);
        // Even with the switch on, a loss that nobody saw neither leads to the stage before nor
        // turns the switch off. A loss whose popup is read does both.
        Assert.Equal((stageId, true), (game.Battle._designStage._id, game.Shows("AutoNextStage/On")));
    }

    [Fact]
    public void A_waiting_win_leads_on_though_the_player_looks_at_the_map_and_fights_elsewhere()
    {
        // The way to the tower is opened on the server while the game is being created, so that
        // the later EnterStage is allowed.
        using var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(TowerStage)) { Fights = true };
        game.EnterStage(1);
        // Twice the power that the tower asks for, so that weakness cannot be what keeps him from
        // moving on.
        SampleBattle.Strengthen(2 * TableManager.Require<DesignStage>().Require(TowerStage)._minBattlePoint);
        StageManager.Instance.SetAutoNextStage(game.Battle!._designWorld, isArmed: true, isChecked: true);
        game.Press("Menu/World");
        // The win on stage 1 is decided behind the map and stays pending while the tower is
        // entered, lost and left.
        game.Battle.GameEndPrev(isWin: true);
        game.Wait(6);
        game.EnterStage(TowerStage);
        game.Until(() => game.Battle!.IsPlaying, "the tower's fight begins");
        game.Battle!.GameEndPrev(isWin: false);
        game.Popup<PopupBattleResult>();
        game.Press("BattleResult/AniRoot/Close");
        game.WaitForMain();
        game.CloseAll();

        // Any stage but 1 will do. A forgotten win would put him back on stage 1, and the wait
        // would run out.
        game.Until(() => game.Battle is { IsPlaying: true } battle && battle._designStage._id != 1, "he has moved on");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fight_whose_goal_is_met_is_won_though_the_player_wants_to_leave(bool isAskedBefore)
    {
        using var game = Enter(BossWorld);
        // The fight already counts as playing before the boss is there, and taking the first enemy
        // below would fail on an empty list.
        game.Until(() => game.Battle!.GetEnemyList().Any(), "the boss has come");
        // Both orders are tried: the question is opened before the kill and answered with Yes
        // after it, or Back is pressed only once the boss is dead. Neither may turn the win into a
        // retreat.
        if (isAskedBefore)
        {
            game.Back();
        }

        game.Battle!.GetEnemyList()[0].Kill();
        if (isAskedBefore)
        {
            game.Press("Yes");
        }
        else
        {
            game.Back();
        }

        // No question may be left open or be asked anew, since there is nothing left to lose by
        // leaving.
        Assert.Null(game.Box);
        game.Popup<PopupBattleResult>();
        Assert.True(game.Battle!._result);
    }

    [Fact]
    public void A_death_in_the_festival_meadow_ends_no_night()
    {
        using var game = Enter(FestivalWorld);
        game.Battle!.User!.Kill();
        game.Popup<PopupDeathNotice>();
        // Long enough for the hero to rise. The stage must be the same one, so the death has not
        // ended the visit.
        game.Wait(12);
        Assert.Equal((FestivalStage, true), (game.Battle!._designStage._id, game.Battle.User is not null));
    }

    [Fact]
    public void A_fight_that_was_begun_before_midnight_is_paid_though_its_tower_has_closed()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(WorldPlay.FrostStage));
        // The clock is set before entering, because the tower has to be open at that moment.
        game.Now = new DateTime(2024, 3, 6, 23, 58, 0);
        game.EnterStage(WorldPlay.FrostStage);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        // From 23:58 to 00:02 of the next day, while the fight is running. Only then is the win
        // reported.
        game.Now += TimeSpan.FromMinutes(4);
        game.Battle!.GameEndPrev(isWin: true);
        game.Popup<PopupBattleResult>();
        Assert.True(game.Shows("Look/Win"));
    }

    [Fact]
    public void The_boss_of_a_tower_is_seen_falling_before_the_result()
    {
        using var game = SampleBattle.Start(TowerStage + 4);
        // Single also guards the sample: it throws unless this floor has exactly one boss.
        game.Battle!.GetEnemyList().Single(enemy => enemy._isBoss).Kill();
        // Shortly after the kill no end screen may be open yet; the result is awaited only after
        // this check.
        game.Wait(0.8f);
        Assert.False(game.IsOpen<PopupBattleEnd>() || game.IsOpen<PopupBattleResult>());
        game.Popup<PopupBattleResult>();
    }

    [Theory]
    [InlineData("Menu/Character")]
    [InlineData("TopMenu/Menu")]
    public void A_boss_who_falls_behind_a_screen_or_the_menu_leaves_its_buttons_alone(string button)
    {
        using var game = SampleBattle.Start(FieldBossStage, strength: 5);
        Assert.Equal("100%", game.Text("FieldBossHP/RemainCountLabel"));
        // Two presses in order: auto advance is switched on, then the screen or the menu under
        // test is opened.
        game.Press("AutoNextStage/Off", button);
        // The boss is beaten in a real fight here, which the raised strength of the hero makes
        // quick enough for the limit.
        game.Until(() => game.Battle!._fieldBossKill, "the boss falls", FightSeconds);

        // PopupLock holds back presses. Opened now, it would block the buttons of the screen that
        // the player is using.
        Assert.False(game.IsOpen<PopupLock>());
        game.Until(() => game.Battle!.IsFarming, "the stage is won");
        Assert.False(game.IsOpen<PopupBattleResultFieldBoss>());
        game.Back();
        game.Popup<PopupBattleResultFieldBoss>();

        // A press that was meant for the field.
        Assert.True(game.IsOpen<PopupLock>());
        // The lock belongs to the result, which has just appeared under the player's finger. It
        // must be gone within a second, or the Close button could not be pressed.
        game.Until(() => !game.IsOpen<PopupLock>(), "the result takes presses", seconds: 1);
        game.Press("BattleResultFieldBoss/AniRoot/Close");
    }

    [Fact]
    public void A_menu_opens_while_the_boss_falls_and_whoever_goes_elsewhere_then_has_won()
    {
        using var game = SampleBattle.Start(FieldBossStage);
        game.Battle!.GetEnemyList().Single(static enemy => enemy._isBoss).Kill();
        // One frame lets the fall begin, so that the menu is opened in the middle of it and not
        // before.
        game.Step();
        game.Press("Menu/Character");
        Assert.True(game.IsOpen<PopupCharacter>());

        game.EnterStage(FirstStage);
        game.WaitForMain();
        Assert.True(StageManager.Instance.IsClear(1, FieldBossStage));
        // Exactly one request: leaving during the fall must neither drop the win nor report it a
        // second time.
        Assert.Equal(1, game.Network.Count<WWWBattleStageBoss>());
    }

    [Theory]
    [InlineData(FirstStage, false)]
    [InlineData(TowerStage + 4, true)]
    [InlineData(ScarecrowStage, false)]
    public void A_fight_that_is_decided_counts_though_the_player_leaves_before_its_end(int stageId, bool closesWindow)
    {
        using var game = SampleBattle.Start(stageId);
        // Both are kept now, because game.Battle is another fight once the player has left.
        var (stage, goal) = (game.Battle!._designStage, game.Battle._battleVictoryChecker);
        // Kills are counted straight into the goal until none is missing. A stage that needs none
        // skips the loop.
        while (goal._remainMonsterKill > 0)
        {
            goal.AddMonsterKill();
        }

        // Where a clock decides as well, the goal is over only when the time has run out, hence
        // the long limit.
        game.Until(() => goal.IsOver, "its time is up", seconds: 120);
        if (closesWindow)
        {
            // A few frames pass between the decision and the closing of the window. What the
            // server has received by then, or receives at the new login, must be enough.
            game.Step(10);
            game.LogInAgain();
        }
        else
        {
            GlobalMenu.LeaveFightFor(() => game.EnterStage(2));
            Assert.Equal(2, game.Battle!._designStage._id);
        }

        // The server is asked and not the game, since only what is booked there outlasts a new
        // login.
        Assert.True(game.OnServer(call => call.Stages.IsClear(stage._worldId, stage._stage)));
    }

    [Fact]
    public void The_pictures_of_the_bosss_result_are_read_while_he_falls()
    {
        using var game = SampleBattle.Start(FieldBossStage);
        var read = new List<string>();
        // The recorder has to be in place before the kill. The names are checked right after it
        // without a step between, so the pictures must be requested during the call to Kill
        // itself.
        Texture.Preloader = picture => read.Add(picture.Name);
        game.Battle!.GetEnemyList().Single(static enemy => enemy._isBoss).Kill();
        Assert.Contains(read, static name => name.Contains("crest-win", StringComparison.Ordinal));
        Assert.Contains(read, static name => name.StartsWith("Growth-", StringComparison.Ordinal));
    }

    [Fact]
    public void What_a_stage_opens_is_greeted_once_its_result_is_read()
    {
        using var game = SampleBattle.Start(TownStage);
        game.Battle!.GameEndPrev(isWin: true);
        game.Popup<PopupBattleConquestResult_Success>();

        game.Popup<PopupOpening>(10);
        Assert.Equal("Town", game.Text("Opening/AniRoot/Detail"));
        // Nothing is pressed, neither for the result nor for the banner; both make way by
        // themselves. The five seconds after that show that the greeting is not repeated.
        game.Until(() => !game.IsOpen<PopupOpening>(), "the banner passes by");
        game.Wait(5);
        Assert.False(game.IsOpen<PopupOpening>());
    }

    [Fact]
    public void What_is_greeted_is_there_already_though_the_player_stays_where_he_has_won()
    {
        const int sevenDaysStage = 13;
        using var game = SampleBattle.Start(sevenDaysStage);
        // Pressing the button called On turns auto advance off, so the win keeps him on stage 13
        // and no change of stage can refresh the buttons of the main screen.
        game.Press("AutoNextStage/On");
        game.Battle!.GameEndPrev(isWin: true);

        game.Popup<PopupOpening>(10);
        Assert.Equal((sevenDaysStage, true), (game.Battle!._designStage._id, game.Shows("SubEvent/Grid/7dMission")));
    }

    [Fact]
    public void A_menu_opens_while_the_banner_announces_a_stage()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.EnterStage(1);
        // Early enough that the fight has not begun. The assertion below checks this premise, or
        // the menu would be tested against a running fight.
        game.Wait(0.5f);
        Assert.False(game.Battle!.IsPlaying);
        game.Press("Menu/Character");
        Assert.True(game.IsOpen<PopupCharacter>());
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
    }

    [Fact]
    public void A_field_boss_pays_his_first_clear_once_and_the_field_fills_again()
    {
        using var game = SampleBattle.Start(FieldBossStage, strength: 5);
        var stage = game.Battle!._designStage;
        // Only the first entry of the reward lists is followed, so the final count is what he
        // owned plus this one amount.
        var (itemId, count) = (stage._firstRewardItemType[0], stage._firstRewardItemValue[0]);
        var owned = game.Count(itemId);
        // The answer to the clear is lost on its way. Whatever the game does to recover, the
        // reward may be added only once.
        game.Network.LoseAnswer<WWWBattleStageBoss>();

        game.Popup<PopupBattleResultFieldBoss>(FightSeconds);
        game.Press("BattleResultFieldBoss/AniRoot/Close");
        game.Until(() => game.Battle.GetEnemyList().Length > 0, "the monsters come back");
        // Two minutes in the refilled field give a second clear or a late repeat time to show
        // itself as another popup or a higher count.
        game.Wait(120);

        Assert.False(game.IsOpen<PopupBattleResultFieldBoss>());
        Assert.Equal(owned + count, game.Count(itemId));
    }

    /// <summary>It takes a reader's time, unless it goes on by itself.</summary>
    [Theory]
    [InlineData(1, false, "Next, with ", 9)]
    [InlineData(1, true, "Next, with ", 9)]
    [InlineData(5, false, "The road goes on to", 9)]
    [InlineData(5, true, "The road goes on to", 4)]
    public void After_a_field_boss_the_road_goes_on_only_for_who_is_strong_enough(double strength, bool isAuto, string heading, int seconds)
    {
        using var game = SampleBattle.Start(FieldBossStage, strength);
        if (isAuto)
        {
            game.Press("AutoNextStage/Off");
        }

        // The clear is reported directly, without a fight, so a hero of strength 1 gets to the
        // result too.
        WebConnector.Add<WWWBattleStageBoss>().Send(static req => (req._worldId, req._stage) = (1, FieldBossStage));

        game.Popup<PopupBattleResultFieldBoss>();

        Assert.StartsWith(heading, game.Text("AniRoot/Heading"), StringComparison.Ordinal);
        // The popup must outlast the given seconds and close within two more. For a strong hero
        // with auto advance that means between 4 and 6 seconds, in the other three cases between 9
        // and 11. The switch shortens nothing for a weak hero, because he does not go on.
        game.Wait(seconds);
        Assert.True(game.IsOpen<PopupBattleResultFieldBoss>());
        game.Until(() => !game.IsOpen<PopupBattleResultFieldBoss>(), "it closes by itself", seconds: 2);
    }

    [Fact]
    public void A_hero_who_falls_on_a_cleared_stage_rises_after_a_notice_that_covers_no_screen()
    {
        using var game = new HeadlessGame { Fights = true };
        game.Press("Menu/Character");
        game.Battle!.User!.Kill();

        game.Popup<PopupDeathNotice>();
        // The notice is open, yet the screen stays the top popup, so Back closes the screen and
        // not the notice.
        Assert.Same(game.Popup<PopupCharacter>().Node, PopupManager.Instance.GetTopPopup());
        game.Back();
        Assert.True(game.Shows("DeathNotice/AniRoot/Close"));
        game.Press("TopMenu/Menu");
        // The notice is hidden while the menu is open and comes back with the next Back; it is not
        // closed by it.
        Assert.False(game.Shows("DeathNotice/AniRoot/Close"));
        game.Back();
        Assert.True(game.Shows("DeathNotice/AniRoot/Close"));
        // Together with the two seconds below this frames the moment of rising: no hero yet after
        // 7 seconds, a new one by 9.
        game.Wait(7);
        Assert.Null(game.Battle.User);
        game.Wait(2);

        // The tolerance of 0.2 leaves room for blows he has taken since he rose with full health.
        Assert.Equal(1, game.Battle.User!.HPRatio, 0.2);
        Assert.True(game.Battle.IsPlaying);
    }

    [Fact]
    public void In_a_tower_the_switch_does_not_promise_to_stay()
    {
        using var game = SampleBattle.Start(TowerStage);
        Assert.Equal("Once", game.Text("AutoNextStage/Off"));
        game.Press("AutoNextStage/Off");
        Assert.Equal("Advance", game.Text("AutoNextStage/On"));
    }

    /// <summary>
    /// Off: the lost stage 2 is tried again. On: he falls back to stage 1, and the switch goes off,
    /// or he would walk straight back into the same defeat. So the On button is missing in both
    /// cases.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void A_lost_stage_is_tried_again_or_with_the_switch_on_left_for_the_one_before(bool goesOnward, int stageId)
    {
        using var game = SampleBattle.Start(2);
        if (goesOnward)
        {
            game.Press("AutoNextStage/Off");
        }

        game.Battle!.User!.Kill();
        game.Popup<PopupBattleConquestResult_Fail>();
        game.Back();
        WaitForStage(game, stageId);

        Assert.NotNull(game.Battle.User);
        Assert.False(game.Shows("AutoNextStage/On"));
    }

    /// <summary>
    /// Each row names a mode, the outcome handed to GameEndPrev and the screen that must open.
    /// Several modes share BattleResult.
    /// </summary>
    [Theory]
    [InlineData(BossWorld, true, "BattleResult")]
    [InlineData(BossWorld, false, "BattleResult")]
    [InlineData(ScarecrowWorld, true, "BattleResult")]
    [InlineData(TrialTowerWorld, true, "BattleResultTrialTower")]
    [InlineData(FireTrialWorld, true, "BattleResultTrial")]
    [InlineData(PromotionWorld, true, "BattleResult")]
    [InlineData(DungeonWorld, false, "BattleDungeonBreakthrough_Fail")]
    [InlineData(WorldBossWorld, false, "BattleResultWorldBoss")]
    [InlineData(TrainingWorld, true, "BattleResult")]
    [InlineData(PatternWorld, false, "BattleResult")]
    [InlineData(TowerWorld, true, "BattleResult")]
    [InlineData(AdventureWorld, true, "BattleResult")]
    public void A_mode_shows_its_result_books_what_the_server_paid_and_leads_back(int worldId, bool isWin, string screen)
    {
        using var game = Enter(worldId);
        // The battle object is kept as a mark: while game.Battle is the same object the result
        // still stands, and another one means that the player was led away.
        var battle = game.Battle!;
        game.Wait(4);

        battle.GameEndPrev(isWin);
        game.Until(() => PopupManager.Instance.IsOpenPopup(screen), $"{screen} opens");
        Assert.False(game.Shows("Look/Refused"));
        // The world boss counts as won even though its row passes false, so its screen shows the
        // winning look as well.
        Assert.Equal(isWin || screen == "BattleResultWorldBoss", game.Shows("Look/Win"));
        // Nine seconds for reading the result. The countdown may not lead away before they are
        // over.
        game.Wait(9);
        Assert.Same(battle, game.Battle);
        game.Until(() => game.Battle != battle && !SceneDirector.Instance.IsChangeScene(), "the countdown leads back");

        Assert.Equal(FirstStage, StageManager.Instance._playStageId);

        // Count fails where game and server disagree.
        TableManager.Require<DesignItem>()._data.ForEach(item => game.Count(item._id));
    }

    [Theory]
    [InlineData(WorldBossWorld)]
    [InlineData(DungeonWorld)]
    [InlineData(TowerWorld)]
    public void An_ad_that_plays_when_the_fight_ends_pays_before_the_game_goes_on(int worldId)
    {
        using var game = Enter(worldId);
        var battle = game.Battle!;
        // He is made strong enough to go on, and the switch is armed, so the ended fight would
        // like to lead on at once while the ad is still running.
        WorldPlay.StrengthenFor(worldId, 1);
        StageManager.Instance.SetAutoNextStage(battle._designWorld, isArmed: true, isChecked: true);
        game.Open<PopupAdsBuff>(static popup => popup.Init());
        game.Tap("Ads_2/AdsBtn");
        battle.GameEndPrev(isWin: true);
        game.Wait(20);

        game.WatchAd();
        // The buff with key 2 belongs to the tapped Ads_2. It has to be granted before the result
        // moves on to another battle.
        Assert.Equal([2], Global.Instance._adsBuffManager.GetAdsBuffList().Keys);
        game.Until(() => game.Battle != battle && !SceneDirector.Instance.IsChangeScene(), "the result leads on");
    }

    [Fact]
    public void Whoever_goes_away_from_an_ad_in_a_special_fight_earns_on_at_home()
    {
        using var game = Enter(TowerWorld);
        game.Open<PopupAdsBuff>(static popup => popup.Init());
        game.Tap("Ads_2/AdsBtn");
        game.Battle!.GameEndPrev(isWin: false);
        // Nobody ends the ad, so the game has to give it up and go home within the limit. The flag
        // checked below shows that it no longer counts as running.
        game.Until(static () => StageManager.Instance._playStageId == FirstStage && !SceneDirector.Instance.IsChangeScene(), "home", 240);
        Assert.False(AdsIntegration.Instance._isAds);
    }

    /// <summary>Without auto advance he tries again, but the boss would hold him up all night.</summary>
    [Fact]
    public void A_hero_who_loses_to_a_boss_while_the_player_sleeps_earns_on_a_stage_before()
    {
        using var game = SampleBattle.Start(FieldBossStage);
        StageManager.Instance.ClearNormalAutoNextStage();
        game.Battle!.User!.Kill();
        // Awake and without auto advance he gets the same boss again. The wait covers his rising
        // too, as the next Kill needs a living hero.
        game.Wait(15);
        Assert.Equal((FieldBossStage, true), (game.Battle._designStage._id, game.Battle.IsPlaying));

        // The second death differs from the first only in sleep mode, so that alone accounts for
        // the step back to the stage before.
        SleepMode.Instance.SetSleepMode(true);
        game.Battle.User!.Kill();
        WaitForStage(game, FieldBossStage - 1);
    }

    /// <summary>Otherwise he would earn nothing all night, with or without auto advance.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_boss_holds_nobody_up_behind_an_ad_that_nobody_ends(bool isAuto)
    {
        using var game = SampleBattle.Start(FieldBossStage);
        StageManager.Instance.SetAutoNextStage(game.Battle!._designWorld, isAuto, isAuto);
        game.Open<PopupAdsBuff>(static popup => popup.Init());
        game.Tap("Ads_2/AdsBtn");
        // With this time gone by without a touch, the player counts as away when the hero dies.
        game.Wait(AutoStageMove.UntouchedSeconds);
        game.Battle!.User!.Kill();
        WaitForStage(game, FieldBossStage - 1);
    }

    [Fact]
    public void Whoever_goes_away_from_the_question_whether_to_leave_a_fight_earns_on_at_home()
    {
        using var game = Enter(BossWorld);
        // Asking the question halts the fight, so an unanswered one would stop all earning.
        game.Press("BattleExitBtn");
        Assert.False(game.Battle!.IsPlaying);
        game.Until(static () => StageManager.Instance._playStageId == FirstStage && !SceneDirector.Instance.IsChangeScene(), "home", 400);
        game.Until(() => game.Battle is { IsPlaying: true }, "the fight at home begins");
        Assert.Null(game.Box);
    }

    /// <summary>Whoever starts one and goes away finds his gold and the reward, also after the hour in which an idle stage begins anew.</summary>
    [Fact]
    public void The_fight_goes_on_behind_an_ad_that_nobody_ends()
    {
        using var game = SampleBattle.Start(FirstStage, strength: 50);
        game.Open<PopupAdsBuff>(static popup => popup.Init());
        game.Tap("Ads_2/AdsBtn");
        // 4000 seconds are 400 more than an hour, so the restart of an idle stage falls within the
        // wait. The gold is measured only after that.
        game.Wait(4000);
        var gold = game.Count(Gold);
        game.Wait(40);
        Assert.True(game.Count(Gold) > gold);

        SleepMode.Instance.SetSleepMode(false);
        game.WatchAd();
        Assert.Equal([2], Global.Instance._adsBuffManager.GetAdsBuffList().Keys);
        game.CloseAll();
        // While no battle exists the comparison with null is false, so a change of scene only
        // prolongs the wait.
        game.Until(() => game.Battle?._designStage._id > FirstStage, "the road goes on");
    }

    [Fact]
    public void A_won_floor_leads_to_the_next_and_a_refused_one_does_not()
    {
        using var game = Enter(DungeonWorld);
        // Read before the win, because game.Battle is the next floor's fight afterwards.
        var secondFloor = game.Battle!._designStage.NextOpenStageId();
        game.Battle.GameEndPrev(isWin: true);
        game.Popup<PopupBattleDungeonBreakthrough_Success>();
        WaitForStage(game, secondFloor);

        // From here the server refuses the finished fight. The game believes in a win, but the
        // failure screen has to open and name floor 1, the last one that was booked.
        game.Network.Refuse<WWWFinishBattle>();
        game.Battle.GameEndPrev(isWin: true);
        game.Popup<PopupBattleDungeonBreakthrough_Fail>();

        Assert.True(game.Shows("RefusedNote"));
        Assert.Equal("Won up to floor 1", game.Text("Deepest/Floor"));
        WaitForStage(game, FirstStage);
    }

    [Fact]
    public void Another_player_meets_the_hero_as_he_fought_the_world_boss()
    {
        using var game = Enter(WorldBossWorld);
        game.Wait(10);
        game.Battle!.GameEndPrev(isWin: false);
        game.Popup<PopupBattleResultWorldBoss>();

        var report = Assert.Single(game.Network.Sent<FinishBattleReq>());
        // The fight was ended with false, yet the report says win: against the world boss the
        // score counts. The hero's data must travel with it, including at least one skill.
        Assert.True(report is { _isWin: true, _score: > 0, _shadowUser: { _legendIds: "0,0,0", _skills: [_, ..] } });
        Assert.Equal(report._score, report._shadowUser._score);
        // He fought for the ten seconds waited above. Half a second is allowed for the frames
        // around them.
        Assert.Equal(10, report._shadowUser._deathTime, 0.5);
        Assert.True(MyWorldBossRank.Instance.GetWorldBossRank() > 0);
    }

    [Fact]
    public void A_test_of_strength_tells_the_strength_and_whether_it_beats_the_best()
    {
        using var game = Enter(FestivalScarecrowWorld);
        game.Wait(10);
        game.Battle!.GameEndPrev(isWin: false);
        game.Popup<PopupBattleResult>();
        var best = game.Text("Score/PointLabel");
        // The label is compared with the damage in the latest report, formatted in the same way,
        // so screen and server speak of the same number.
        Assert.Equal(UnitNumberLabel.ConvertUnitText(game.Network.Sent<FinishBossDealBattleReq>()[^1]._damage), best);
        Assert.True(game.Shows("Score/RecordLabel"));
        game.Press("BattleResult/AniRoot/Close");
        game.WaitForMain();

        game.EnterStage(TableManager.Require<DesignStage>().GetStage(FestivalScarecrowWorld, 1)!._id);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        // Two seconds instead of ten keep the damage below the first result, so the old best must
        // still be shown and no record claimed.
        game.Wait(2);
        game.Battle!.GameEndPrev(isWin: false);
        game.Popup<PopupBattleResult>();
        Assert.Equal($"Best {best}", game.Text("Score/BestLabel"));
        Assert.False(game.Shows("Score/RecordLabel"));
    }

    [Fact]
    public void A_random_box_stops_at_what_was_won_and_closes_only_after_that()
    {
        const int RattlingBoxGroup = 3;
        using var game = new HeadlessGame();
        var popup = game.Open<PopupRandomReward>(box => box.InitPopup(RattlingBoxGroup, new ItemReward(Gold, 777)));

        // Two quick taps while the box is still running may only hurry it. If they closed it, the
        // later press on Close would find nothing.
        game.Tap("Marker/Close");
        game.Tap("Marker/Close");
        game.Wait(1);
        // The marker stands in the middle, so the card whose X is nearest to zero is the one it
        // points at.
        var marked = popup.Node.AllBelow<ItemCard>().MinBy(card => Math.Abs(card.Node.WorldPosition.X))!;
        Assert.Contains(marked.Node.AllBelow<UILabel>(activeOnly: true), label => label.Text == "777");

        game.Press("Marker/Close");
        Assert.False(game.IsOpen<PopupRandomReward>());
    }

    /// <summary>
    /// Starts a new account in the first stage of a world and returns once the fight runs. The
    /// caller owns the game and has to dispose it.
    /// </summary>
    private static HeadlessGame Enter(int worldId)
    {
        // A function and not a variable, because the tables are first asked from the callback
        // inside the constructor; a variable would have to be read before a game exists.
        DesignStage.Data Stage() => TableManager.Require<DesignStage>().GetStage(worldId, 1)!;
        var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(Stage()._id));
        game.EnterStage(Stage()._id);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        return game;
    }

    /// <summary>
    /// Both the id and IsPlaying must match, so a stage that is only being loaded does not count.
    /// Between two scenes Battle may be null, which fails the pattern and keeps waiting.
    /// </summary>
    private static void WaitForStage(HeadlessGame game, int stageId) =>
        game.Until(() => game.Battle is { IsPlaying: true } battle && battle._designStage._id == stageId, $"stage {stageId} is played");
}
