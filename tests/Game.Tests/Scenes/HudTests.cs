/*
 * Presses the buttons around the battle in a headless game and checks the windows, boxes and
 * server calls that follow. The tests cover the menu bar with its double clicks and late pictures,
 * leaving a battle mode, lost connections, records, the guide, ads, the currency counters and the
 * periodic calls. Time passes only as a test steps or waits, so the seconds between two presses
 * are part of what is tested. Setting Fights to false quiets the battle before totals are
 * compared.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

/// <summary>The buttons over the battle, by presses.</summary>
public sealed class HudTests
{
    private const int NoAdRewardText = 46009;

    [Fact]
    public void A_level_that_asks_for_a_name_is_celebrated_first()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            // One level below the one that asks for a name, with just the experience that this
            // level needs, so a single tap reaches it.
            call.SetLevel(NameRules.RequiredFromLevel - 1);
            call.GainExp((long)Call.Table<DesignTeamLevel>().Require(NameRules.RequiredFromLevel - 1)._teamExp);
        });
        game.Tap("LV/LevelUp");
        game.Popup<PopupLevelUp>();
        // Gives the name question time to push itself over the celebration, which it must not do.
        game.Wait(2);
        Assert.Equal((true, false), (game.IsOpen<PopupLevelUp>(), game.IsOpen<PopupNameInput>()));
        game.Popup<PopupNameInput>();
    }

    /// <summary>After a login the question waits until a boss has come. A name that is there already could not be changed for free, nor the question left.</summary>
    [Fact]
    public void Who_names_himself_before_the_game_asks_is_not_asked()
    {
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            KeepsNotices = true,
            Prepare = static call =>
            {
                // The way is opened up to a field boss stage, which is also saved as the last one
                // played, and the level already requires a name. The conditions for the question
                // are thus met from the login on.
                call.OpenWayTo(FieldBossStage);
                call.SetLevel(NameRules.RequiredFromLevel);
                call.Account.Set((int)ClientSave.eType.LastPlayStage, $"{FieldBossStage}", call.Now);
            },
        });
        game.Tap("TopCharacterInfo/CreateName");
        game.Popup<PopupNameInput>();
        // The player's own window stays open long enough for the boss to come, the moment at which
        // the game would ask.
        game.Wait(8);
        game.Type("NameInput/Input", "Odo");
        game.Press("NameInput/OK");
        // Waits again after the name is accepted, as a question that was merely put off would
        // appear now.
        game.Wait(6);
        Assert.Equal(("Odo", false), (Global.Instance._User._name, game.IsOpen<PopupNameInput>()));
    }

    [Fact]
    public void A_screen_of_the_menu_bar_leaves_the_bar_in_reach_and_closes_by_its_own_button_or_the_back_key()
    {
        using var game = new HeadlessGame();
        // The second press on the same button and the back key must have the same effect, on the
        // window and on the button's Select mark.
        foreach (var close in (Action[])[() => game.Press("Menu/Shop"), game.Back])
        {
            game.Press("Menu/Shop");
            Assert.True(game.IsOpen<PopupShop>() && game.Shows("Menu/Shop/Select"));

            close();
            Assert.False(game.IsOpen<PopupShop>() || game.Shows("Menu/Shop/Select"));
        }
    }

    [Fact]
    public void A_double_click_on_the_menu_bar_counts_once()
    {
        using var game = new HeadlessGame();
        var button = game.Driver.PointOf(game.Find("Menu/Shop"));
        // Three double clicks open, close and open the shop. If both taps counted, each pair would
        // cancel itself and the shop would be closed every time.
        foreach (var isOpen in (bool[])[true, false, true])
        {
            game.Driver.Tap(button);
            // Short enough for the second tap to belong to the first; the wait of one second after
            // it separates the pairs.
            game.Wait(0.2f);
            game.Driver.Tap(button);
            game.Wait(1);
            Assert.Equal(isOpen, game.IsOpen<PopupShop>());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_between_two_stages_counts_in_the_next_unless_it_ends_a_double_click(bool isDouble)
    {
        using var game = new HeadlessGame();
        var button = game.Driver.PointOf(game.Find("Menu/Shop"));
        // The tap just before the change of stage is the first half of a double click and the tap
        // after it the second half, which the next stage must drop.
        if (isDouble)
        {
            game.Press("Menu/Shop");
            game.Driver.Tap(button);
            game.Step(2);
        }

        Global.Instance.ChangeScene(FirstStage, SceneNames.Main, SceneDirector.LoadingType.Fade, skipSkillSelect: true);
        // Tapped while the change is under way, before the main scene is back.
        game.Driver.Tap(button);
        game.WaitForMain();
        Assert.Equal(!isDouble, game.IsOpen<PopupShop>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_on_a_late_picture_counts_with_the_next_one_unless_a_window_covers_the_button_in_it(bool isCovered)
    {
        using var game = new HeadlessGame();
        var button = game.Driver.PointOf(game.Find("Menu/Shop"));
        // While the input is behind, the player sees an old picture, so the tap is kept and
        // nothing opens yet.
        game.App.Input.IsBehind = true;
        game.Driver.Tap(button);
        game.Step(2);
        Assert.False(game.IsOpen<PopupShop>());

        if (isCovered)
        {
            // The window comes between the tap and the next current picture, and now lies over the
            // button the player meant.
            game.Open<PopupMail>();
        }

        game.App.Input.IsBehind = false;
        game.Step(2);
        Assert.Equal(!isCovered, game.IsOpen<PopupShop>());

        // Again, since the first press seemed to do nothing.
        game.Driver.Tap(button);
        // The repeated tap must not undo the first: an open shop stays open, and a covered button
        // stays out of reach.
        game.Settle();
        Assert.Equal(!isCovered, game.IsOpen<PopupShop>());
    }

    /// <summary>
    /// At 5 frames per second the wait of 0.6 seconds is only 3 frames, at 60 it is 36; the rule
    /// must hold for both.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(60)]
    public void Who_presses_again_before_he_sees_what_he_has_opened_does_not_close_it(int framesPerSecond)
    {
        using var game = new HeadlessGame(new HarnessOptions { FramesPerSecond = framesPerSecond });
        var (input, button) = (game.App.Input, game.Driver.PointOf(game.Find("Menu/Shop")));
        input.IsBehind = false;
        game.Driver.Tap(button);
        game.Step();
        // The shop is open from here on, but the player does not see it yet, so his next tap is
        // meant to open it.
        input.IsBehind = true;
        game.Wait(0.6f);
        game.Driver.Tap(button);
        game.Wait(0.4f);
        input.IsBehind = false;
        // The picture is current again but no frame has passed since, so this tap too comes from
        // somebody who has not seen the shop.
        game.Driver.Tap(button);
        game.Wait(1);
        Assert.True(game.IsOpen<PopupShop>());

        // After a second with the shop in view, the same tap is a real wish to close it.
        game.Driver.Tap(button);
        game.Settle();
        Assert.False(game.IsOpen<PopupShop>());
    }

    [Fact]
    public void A_drag_does_not_take_back_the_press_on_a_late_picture()
    {
        using var game = new HeadlessGame();
        game.App.Input.IsBehind = true;
        game.Driver.Tap(game.Driver.PointOf(game.Find("Menu/Shop")));
        // The drag begins on the same button while the tap is still waiting, and must not replace
        // or cancel it.
        game.Driver.Drag("Menu/Shop", new Vector2(0, 60));
        game.App.Input.IsBehind = false;
        game.Step(2);
        Assert.True(game.IsOpen<PopupShop>());
    }

    [Fact]
    public void The_further_currencies_close_by_themselves_and_the_arrow_opens_them_for_the_whole_time_again()
    {
        using var game = new HeadlessGame();
        game.Press("OpenButtonOn");
        game.Wait(4);
        // Closing and opening again starts the time anew. Four seconds later, eight after the
        // first opening, the tray is still there; at seven seconds after the second opening it has
        // closed.
        game.Press("OpenButtonOff", "OpenButtonOn");
        game.Wait(4);
        Assert.True(game.Shows("MoneyExtension/Tray/Back"));

        game.Wait(3);
        Assert.False(game.Shows("MoneyExtension/Tray/Back"));
        Assert.True(game.Shows("OpenButtonOn"));
    }

    [Fact]
    public void A_long_name_is_cut_before_it_gets_too_small_to_read()
    {
        using var game = new HeadlessGame();
        var label = game.Find("TopCharacterInfo/Name").Require<UILabel>();
        var height = Show("Moth").TextSize.Y;

        // The label may shrink to no less than 80 percent of the height of a short name, and what
        // still does not fit is cut and ends in three dots.
        Assert.True(Show("WWWWWWWWWWWW").TextSize.Y > height * 0.8f);
        Assert.Matches("^W+\\.\\.\\.$", label.Text);

        // Returns the same label each time, so the height for the short name has to be read before
        // the next call.
        UILabel Show(string name)
        {
            Global.Instance._User._name = name;
            SceneDirector.GetCurScene()!._attachTopUI!.UpdateName();
            return label;
        }
    }

    /// <summary>
    /// The report is the one call that leaving must send, null where none is due. The last value
    /// tells whether the question warns that the damage won't count.
    /// </summary>
    [Theory]
    [InlineData(BossWorld, "FinishBossBattle", true)]
    [InlineData(FestivalBossWorld, "FinishBossBattle", true)]
    [InlineData(TowerWorld, "BattleStage", false)]
    [InlineData(ScarecrowWorld, null, true)]
    [InlineData(TrialTowerWorld, null, false)]
    [InlineData(FireTrialWorld, null, false)]
    [InlineData(PromotionWorld, null, false)]
    [InlineData(DungeonWorld, null, false)]
    [InlineData(WorldBossWorld, null, true)]
    [InlineData(TrainingWorld, null, false)]
    [InlineData(PatternWorld, null, false)]
    [InlineData(AdventureWorld, null, false)]
    public void A_mode_is_left_by_the_back_key_and_by_its_button(int worldId, string? report, bool losesDamage)
    {
        using var game = new HeadlessGame();
        var stage = TableManager.Require<DesignStage>().GetStage(worldId, 1)!;
        game.Change(call => call.OpenWayTo(stage._id));
        // The way was opened in the account on the server, and the game learns of it by logging in
        // again.
        game.LogInAgain();
        foreach (var ask in (Action[])[game.Back, () => game.Press("BattleExitBtn")])
        {
            game.EnterStage(stage._id);
            game.WaitForMain();
            game.Until(() => game.Battle!.IsPlaying, "the fight begins");
            // Taken once the fight runs, so that calls made on entering are not mistaken for
            // reports of leaving.
            var callsBefore = game.Network.Calls.Count();
            Assert.False(game.Shows("Menu/World"));

            ask();
            Assert.False(game.Battle!.IsPlaying);
            Assert.Equal(losesDamage, game.Box!.Contains("damage won't count", StringComparison.Ordinal));
            game.Press("Msg_MsgBox_Two/Close");
            Assert.True(game.Battle.IsPlaying);

            // The fight counts as left when another battle object has taken its place and the
            // scene no longer changes.
            var left = game.Battle;
            ask();
            game.Press("Yes");
            game.Until(() => game.Battle != left && !SceneDirector.Instance.IsChangeScene(), "the fight is left");
            Assert.Equal(FirstStage, StageManager.Instance._playStageId);
            var reports = game.Network.Calls.Skip(callsBefore)
                .Where(call => call.StartsWith("Finish", StringComparison.Ordinal) || call == "BattleStage");
            // SingleOrDefault throws on a second report and gives null without one, so a doubled
            // report fails and the null rows demand silence.
            Assert.Equal(report, reports.SingleOrDefault());
            // Giving up must not count as clearing the stage.
            Assert.Equal(0, StageManager.Instance.GetStageClearCount(worldId, stage._stage));
            // Counting fails when the game and the server disagree.
            game.Count(stage.GetDesignWorld()!._needItemType is > 0 and var entry ? entry : Gold);
            game.CloseAll();
        }
    }

    [Fact]
    public void Who_leaves_a_fight_while_the_server_is_silent_gets_on_from_the_box_that_says_so()
    {
        using var game = new HeadlessGame { AllowsErrors = true };
        game.EnterStage(TableManager.Require<DesignStage>().GetStage(BossWorld, 1)!._id);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        game.Press("BattleExitBtn");
        // Arranged before Yes, because that press sends the call which gets lost.
        game.Network.LoseRequest<WWWFinishBossBattle>(tries: 3);
        game.Press("Yes");
        game.Press("Msg_MsgBox_One/Close");
        game.WaitForMain();
        // Closing the box still brings the player out of the boss fight and back to the first
        // stage.
        Assert.Equal(FirstStage, game.Battle!._designStage._id);
    }

    [Fact]
    public void The_back_key_asks_nothing_over_the_box_of_a_lost_connection()
    {
        using var game = SampleBattle.Start(TowerStage);
        game.AllowsErrors = true;
        game.Network.LoseRequest<WWWGetStorage>(tries: 3);
        // A request that has nothing to do with the fight is lost, to bring up the connection box
        // in the middle of it.
        WebConnector.Add<WWWGetStorage>().Req();
        game.Until(() => game.Box is not null, "the connection is lost");
        var lost = game.Box;
        game.Back();
        // An unchanged text means that the question about leaving did not take the place of the
        // box.
        Assert.Equal(lost, game.Box);

        game.Press("Msg_MsgBox_One/Close");
        game.WaitForMain();
    }

    [Fact]
    public void The_question_whether_to_leave_starts_no_fight_behind_the_box_of_a_lost_connection()
    {
        using var game = SampleBattle.Start(TowerStage);
        game.AllowsErrors = true;
        // Here the question is open first and holds the fight; the connection box comes on top of
        // it afterwards.
        game.Press("BattleExitBtn");
        var question = game.Box;
        game.Network.LoseRequest<WWWGetStorage>(tries: 3);
        WebConnector.Add<WWWGetStorage>().Req();
        game.Until(() => game.Box != question, "the connection is lost");
        // Waits as long as AutoStageMove needs to take the player for absent, so a fight it might
        // start would be running by now.
        game.Wait(AutoStageMove.UntouchedSeconds);
        Assert.False(game.Battle!.IsPlaying);
    }

    [Fact]
    public void Skills_fire_by_a_press_or_by_themselves_and_the_record_sums_their_damage()
    {
        using var game = new HeadlessGame();
        game.EnterStage(TableManager.Require<DesignStage>().GetStage(ScarecrowWorld, 1)!._id);
        game.Wait(3);
        var card = game.Find("Holder0").GetBelow<SkillCard>()!;
        var record = BattleRecordManager.Instance._damageRecord;
        // Single also fails if the skill has no line or two, so an equipped skill needs its line
        // before it has done any damage.
        BigInteger SkillDamage() => record._damages.Single(line => line.SkillId == card.GetSkill()!._skillId).Damage;
        Assert.Equal(0, SkillDamage());

        game.Press(card.Node);
        Assert.True(card.IsCoolTime());
        // The damage is read only after the cooldown, when the pressed shot has had time to land,
        // and serves as the mark that the automatic one must pass.
        game.Until(() => !card.IsCoolTime(), "the skill is ready again");
        var pressed = SkillDamage();
        Assert.True(pressed > 0);

        game.Press("Skill/Auto");
        game.Until(() => SkillDamage() > pressed, "the skill fires by itself");

        // Stops the damage, so that the record and the rows on the screen can be compared without
        // one running ahead.
        game.Fights = false;
        game.Press("RecordBtn", "DamageInfo");
        game.Wait(2);
        var total = record._damages.Sum(line => (double)line.Damage);
        // The skills' sum may fall short of the boss score by up to 2 percent but must not exceed
        // it.
        Assert.InRange(total, game.Battle!.GetBossScore() * 0.98, game.Battle.GetBossScore());
        Assert.Equal(
            record._damages.Select(line => UnitNumberLabel.ConvertUnitText((long)line.Damage)),
            game.Find("DamageRoot/ScrollView/Grid").Children.Select(row => row.Require<UILabel>("Count").Text));

        game.Wait(60);
        Assert.Equal(0, record._maxValue);

        var taken = card.GetSkill()!._skillId;
        game.CloseAll();
        game.Press("Menu/Skill", "SkillEquipt/Places/1");
        // After the press on the place in the skill window, the record must not keep a line for
        // the skill that was there.
        Assert.DoesNotContain(record._damages, line => line.SkillId == taken);
    }

    [Fact]
    public void Ten_minutes_under_the_sleep_cover_pay_every_kill_and_the_record_counts_the_gold()
    {
        using var game = new HeadlessGame();
        var gold = game.Count(Gold);
        game.Fights = true;
        game.Press("TopMenu/Menu", "PowerSave");
        // The menu's panel is switched off under the cover and has to be on again once the slider
        // is pulled.
        Assert.False(GlobalMenu.Instance!._panel.Enabled);
        game.Wait(600);

        game.Fights = false;
        // Leaves time for the last kills to be reported before the batches are read.
        game.Wait(2);
        game.Drag(game.Find("SleepMode/SleepMode").RequireBelow("Slider").GetBelow<UIButton>()!.Node, new Vector2(600, 0));
        game.Settle();

        Assert.True(GlobalMenu.Instance._panel.Enabled);
        var kills = game.Network.Sent<BattleRewardReq>().SelectMany(batch => batch._reqDataList).Select(kill => kill._rewardIndex).ToList();
        Assert.True(kills.Count > 100);
        // The indexes must run on without gap or repeat: with a lowest of 5 and three kills, only
        // 5, 6 and 7 pass. They are sorted first, so the order of the batches does not matter.
        Assert.Equal(Enumerable.Range(kills.Min(), kills.Count), kills.Order());
        // The gold that the account gained and the gold in the record must agree to the last coin.
        Assert.Equal(game.Count(Gold) - gold, BattleRecordManager.Instance._rewardRecord._rewards[Gold]);

        game.Press("RecordBtn");
        Assert.Equal("0h 10m", game.Text("TimeLabel"));
        game.Press("RecordDelete");
        Assert.True(game.Shows("RewardRoot/Empty"));

        game.Back();
        // The back key closes the record alone, without also asking whether to leave.
        Assert.Equal((false, null), (game.Shows("BattleRecord/RewardList"), game.Box));
    }

    [Fact]
    public void The_guide_bar_claims_a_finished_step_once_and_shows_the_next()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var row = GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()!;
        // Sets the progress to exactly the value the step demands, which finishes it without
        // playing.
        GuideMissionManager.Instance.SetProgress(row._criteriaData._value);
        game.Settle();
        var (owned, name) = (game.Count(row._rewardItemType), game.Text("Label_MissionName"));
        Assert.True(game.Shows("MissionDetail/Complete"));

        // The claim reaches the server twice, and the reward must still be added only once.
        game.Network.Repeat<WWWGuideMissionReward>();
        game.Press("MissionDetail");
        game.CloseAll();

        Assert.Equal(owned + row._rewardItemValue, game.Count(row._rewardItemType));
        Assert.NotEqual(name, game.Text("Label_MissionName"));
    }

    [Fact]
    public void Claiming_a_goal_of_the_guide_in_haste_does_not_lead_on_to_the_next()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        GuideMissionManager.Instance.SetProgress(GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()!._criteriaData._value);
        game.Settle();

        game.Hammer("MissionDetail");

        // Of the many quick presses one claims the reward and the rest are swallowed: the next
        // goal waits with its Go mark and its window stays closed.
        Assert.Equal((true, false), (game.Shows("MissionDetail/Go"), game.IsOpen<PopupGuideTutorial>()));
    }

    [Fact]
    public void A_running_ad_buff_lights_its_lamp_until_it_runs_out()
    {
        using var game = new HeadlessGame();
        var buffs = Global.Instance._adsBuffManager;
        buffs.ReqPlayAds(1);
        game.Wait(3);
        Assert.True(game.Shows("Buff1/On") && game.Shows("Buff2/Off"));
        Assert.NotEmpty(buffs.GetContentsFunctionList());

        // Ends the buff at once instead of waiting for its time to pass; the lamp and the list of
        // effects must both follow.
        buffs.GetAdsBuffData(1)!._buffRemainTimeSeconds = 0;
        game.Wait(3);

        Assert.True(game.Shows("Buff1/Off"));
        Assert.Empty(buffs.GetContentsFunctionList());
    }

    /// <summary>
    /// After one view a minute is too short a pause and 6 minutes are enough. After five views the
    /// limit holds even then, and 24 * 60 minutes later, on the next day, the ad plays again.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 1, false)]
    [InlineData(1, 6, true)]
    [InlineData(5, 6, false)]
    [InlineData(5, 24 * 60, true)]
    public void The_daily_ad_keeps_its_pause_and_its_limit(int watched, int minutesLater, bool plays)
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = true });
        for (var view = 0; view < watched; view++)
        {
            // Counts a view without showing an ad, so only the tap below can start one.
            GlobalMenu.AddAdsCount();
            game.Settle();
        }

        game.Now += TimeSpan.FromMinutes(minutesLater);
        game.Tap("SideMenu/ADS");
        game.Step();

        Assert.Equal((plays, plays ? null : Texts.Get(NoAdRewardText)), (AdsIntegration.Instance._isAds, game.Box));
    }

    [Fact]
    public void A_currency_that_is_bound_anew_leads_to_the_shop_of_its_new_item()
    {
        using var game = new HeadlessGame();
        var widget = game.Find("MoneyPosition/Rubies").Require<AutoCurrency>();
        Assert.True(game.Shows("Rubies/Prefab_Money/CurrencyNoPlus"));

        // Binds the existing counter to another item. It then shows the count of gems and gains
        // the plus button that it lacked before.
        widget.SetCurrency(PaidGems, count: 0);
        game.Step();
        Assert.Equal($"{game.Count(Gems):N0}", game.Text("MoneyPosition/Rubies"));
        // The lock keeps the button visible but makes its press do nothing; after unlocking, the
        // same press opens a window.
        widget.EnableButtonLock(true);
        game.Press("Rubies/Prefab_Money/Currency/Plus");
        Assert.False(PopupManager.Instance.CheckOpenPopup());

        widget.EnableButtonLock(false);
        game.Press("Rubies/Prefab_Money/Currency/Plus");
        Assert.True(PopupManager.Instance.CheckOpenPopup());
    }

    [Fact]
    public void Whoever_lacks_a_currency_that_no_shop_sells_is_told_so_once_and_finds_its_sources_behind_its_counter()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call => call.OpenWayTo(4));
        game.Press("Menu/Shop", "Filter/2/Button", "2001/Bg_Button", "BuyInfo/Buy", "Msg_MsgBox_One/Close");
        // Allows a second window to appear after the message is closed; none may, as the player
        // has been told already.
        game.Wait(1);
        Assert.False(game.IsOpen<PopupItemInfoNormal>());

        game.CloseAll();
        game.Press("Rubies/Prefab_Money/CurrencyNoPlus/Buy", "WithPlace/Visit");
        Assert.True(game.IsOpen<PopupAchievement>());
    }

    [Fact]
    public void The_counter_of_a_currency_takes_presses_from_end_to_end_and_none_beside_it()
    {
        using var game = new HeadlessGame();
        var counters = game.Find("MoneyPosition").AllBelow<AutoCurrency>();
        Assert.NotEmpty(counters);
        foreach (var counter in counters)
        {
            var button = counter.Node.AllBelow<UIButton>().Find(static button => button.Node is { Name: "Buy", ActiveInHierarchy: true })!.Node;
            // The button may sit off the centre, so its offset is taken away to get the middle of
            // the counter.
            var middle = game.Driver.PointOf(button) - new Vector2(button.Position.X, 0);
            foreach (var end in (int[])[-counter.PillWidth / 2, counter.PillWidth / 2])
            {
                // Tests 4 inside and 8 outside each end, the sign turning the step the right way.
                // For a width of 100, the points -46 and 46 must hit the counter, -58 and 58 must
                // not.
                Assert.Same(counter, At(end - Math.Sign(end) * 4)?.GetAbove<AutoCurrency>());
                Assert.NotSame(counter, At(end + Math.Sign(end) * 8)?.GetAbove<AutoCurrency>());
            }

            Node? At(int x) => game.App.Input.NodeAt(middle + new Vector2(x, 0));
        }
    }

    /// <summary>Korean counts in ten thousands, and leaves four digits whole.</summary>
    [Theory]
    [InlineData(SupportLanguage.Language.English, 2020, "2.0K")]
    [InlineData(SupportLanguage.Language.Korean, 2020, "2,020")]
    [InlineData(SupportLanguage.Language.Korean, 20200, "2.0만")]
    public void A_currency_that_has_no_unit_is_written_like_the_gems_beside_it(SupportLanguage.Language language, long count, string text)
    {
        using var game = new HeadlessGame();
        Option.SetLanguage(language);
        var pill = game.Open<PopupEquipment>(static popup => popup.InitPopup(isPattern: false))
            .Node.Require("MoneyPosition").AllBelow<AutoCurrency>().First();
        // Gold is bound with 0 and then changed, so the text comes from the update. 2020 gives
        // 2.0K in English, and 20200 in Korean is 2.02 ten thousands, written 2.0만.
        pill.SetCurrency(Gold, count: 0);
        pill.Change(count);

        Assert.Equal(text, pill.Node.AllBelow<UILabel>().Single(static label => label.Node.Name == "Count" && label.Node.ActiveInHierarchy).Text);
    }

    [Fact]
    public void The_periodic_calls_repeat_and_a_second_entry_does_not_double_them()
    {
        using var game = new HeadlessGame();
        // Enters the running stage once more, which would start a second set of timers if the
        // first were not replaced.
        game.EnterStage(FirstStage);
        game.Fights = false;
        game.Wait(10);
        var (rewards, summons) = (game.Network.Count<WWWGetConnectReward>(), game.Network.Count<WWWGetGachaList>());

        // Slightly over ten minutes, in which the first call comes twice and the second once;
        // doubled timers would give four and two.
        game.Wait(620);

        Assert.Equal(rewards + 2, game.Network.Count<WWWGetConnectReward>());
        Assert.Equal(summons + 1, game.Network.Count<WWWGetGachaList>());
    }

    [Fact]
    public void A_rank_that_could_not_be_read_stays_as_it_was()
    {
        using var game = new HeadlessGame();
        MyWorldBossRank.Instance.SetBossRank(7654);
        game.Network.Refuse<WWWGetMyBossRanking>();
        MyWorldBossRank.Instance.ReqUpdateRank(isForce: true);
        game.Settle();

        // The refused answer must leave the old rank in place rather than clear it.
        Assert.Equal(7654, MyWorldBossRank.Instance.GetWorldBossRank());
    }

    [Fact]
    public void The_rank_of_last_week_leaves_the_bar_on_monday()
    {
        using var game = new HeadlessGame();
        MyWorldBossRank.Instance.SetBossRank(7654);
        game.Wait(1);
        Assert.Contains("7654", game.Screen);

        // Moves the clock to five seconds past midnight on a Monday, when the ranking week has
        // changed; the wait that follows gives the bar time to notice.
        game.Now = game.Now.Date.AddDays(Util.FindDayOfWeekDay((int)DayOfWeek.Monday)).AddSeconds(5);
        game.Wait(70);

        Assert.DoesNotContain("7654", game.Screen);
    }
}
