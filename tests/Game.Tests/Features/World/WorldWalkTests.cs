/*
 * Plays worlds from the first press to the reward: a test visits a world, fights, claims or
 * sweeps, and then compares screens and item counts with those from before. WorldPlay.Start
 * supplies a hero who wins the early stages, and its fight helpers let the battle run until the
 * result and the following screen appear. Amounts must be read before the step that changes them.
 * Many tests end by logging in again, which shows whether the server kept what the client
 * displayed.
 */
using System.Globalization;
using static Brimoth.Harness.WorldSamples;

namespace Brimoth.Game.Tests;

public sealed class WorldWalkTests
{
    /// <summary>
    /// The message that greets the first visit to the pattern dungeon; it has to be closed before
    /// the screen can be used.
    /// </summary>
    private const int FirstWaveText = 23019;

    [Fact]
    public void A_floor_is_fought_with_the_chosen_preset_and_then_swept()
    {
        // Fills skill preset 2, so that the tower can be fought with another preset than the
        // field's.
        using var game = WorldPlay.Start(call => call.EquipSkills(2, 1001, 1002));
        var ticket = WorldPlay.TicketOf(TowerWorld);
        var tickets = game.Count(ticket);
        Visit(game, TowerWorld);
        Assert.False(game.Shows("SweepBtn"));

        game.Press("StartBtn/On", "Skill/Open/Bar/SlotFilter/2");
        game.FightAndReturn<PopupBattleResult, PopupWorldTowerSelect>();
        Assert.True(game.Shows("Grid/1/Clear") && game.Shows("Grid/2/Select"));
        // The fight used slot 2; back on the screen, the field's slot 1 must be in use again.
        Assert.Equal(1, SkillManager.Instance.GetSkillSlot());

        // Counted only after the win, so that what the first clear paid is not taken for the
        // sweep's reward.
        var reward = StageRewards.OfClears(WorldEntry.RequireStage(TowerWorld, 1)).First();
        var owned = game.Count(reward._itemId);
        game.Press("SweepBtn");
        // The drag goes far beyond the slider's left end, which leaves the lowest count, 1. One
        // step to the right makes it 2.
        game.Drag("Slider/Thumb", new(-500, 0));
        game.Press("CountRight");
        // The sweep's request is repeated, and the totals below must still show a single sweep.
        game.Network.Repeat<WWWBattleStage>();
        game.Press("Btn/SweepBtn");
        Assert.True(game.IsOpen<PopupMailGetAll>());
        // One ticket went to the fight and two to the sweep, which makes three; the reward came
        // twice.
        Assert.Equal((tickets - 3, owned + (2 * reward._count)), (game.Count(ticket), game.Count(reward._itemId)));

        game.Back();
        Assert.Equal($"{tickets - 3} / 3", game.Text("StartBtn/On/Cost"));
        // Only floor 1 is won, so floor 2 is open and floor 3 is not.
        game.Press("Grid/3/Bg");
        Assert.True(game.Shows("StartBtn/Off"));

        game.LogInAgain();
        Assert.Equal(tickets - 3, game.Count(ticket));
        Visit(game, TowerWorld);
        game.Press("StartBtn/On");
        // The slot chosen for the tower outlives the login, although the field went back to its
        // own.
        Assert.True(game.Shows("Skill/Open/Bar/SlotFilter/2/On"));
    }

    [Fact]
    public void A_tower_that_has_closed_while_the_presets_were_chosen_begins_no_fight()
    {
        // One minute before midnight Frost Spire is still open; the hour added below carries the
        // clock into a day on which it is closed.
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 10, 23, 59, 0) });
        Visit(game, FrostSpireWorld);
        game.Press("StartBtn/On");
        game.Now += TimeSpan.FromHours(1);

        game.Press("BattleStart");

        Assert.Contains(Texts.Get(Texts.Closed), game.Toasts);
        // Only the choice of presets is closed. The tower's screen stays, and the battle is still
        // that of the field.
        Assert.Equal((false, true), (game.IsOpen<PopupStageInfo_SkillSelect>(), game.IsOpen<PopupWorldTowerSelect>()));
        Assert.True(game.Battle!._designWorld.IsNormalWorld());
    }

    [Fact]
    public void After_a_win_the_boss_screen_reopens_on_the_next_stage()
    {
        using var game = WorldPlay.Start();
        Visit(game, BossWorld);
        game.Press("StartBtn/On");
        game.FightAndReturn<PopupBattleResult, PopupWorldBossSelect>();
        Assert.Equal("Stage 2", game.Text("StageSelect"));
        game.Back();
        // The list comes back on the tab of the bosses, from which the screen was opened.
        Assert.True(game.Shows("Filter/Boss/On"));

        // The next stage must come from the stored progress and not only from the fight just seen.
        game.LogInAgain();
        Visit(game, BossWorld);
        Assert.Equal("Stage 2", game.Text("StageSelect"));
    }

    [Fact]
    public void The_marks_of_the_trial_tower_add_up_and_count()
    {
        // Five cleared floors add up to 4% attack. The sixth, won below, brings the sum to 6% and
        // selects floor 7.
        using var game = WorldPlay.Start(call => call.ClearStages(TrialTowerWorld, upTo: 5));
        // Taken before the fight, to compare with the hero's attack after the login, when the new
        // sum has to be in effect.
        var attack = HeroBanner.GetHero().GetAttack();
        Visit(game, TrialTowerWorld);
        Assert.Equal("Attack +4%", game.Text("RewardSum/2401"));

        game.Press("StartBtn/On");
        game.FightAndReturn<PopupBattleResultTrialTower, PopupWorldTrialTowerSelect>();
        Assert.True(game.Shows("Grid/7/Select"));
        Assert.Equal("Attack +6%", game.Text("RewardSum/2401"));

        game.LogInAgain();
        Assert.True(HeroBanner.GetHero().GetAttack() > attack);
    }

    [Fact]
    public void A_dungeon_is_fought_for_free_and_pays_for_keys()
    {
        using var game = WorldPlay.Start();
        var key = WorldPlay.TicketOf(DungeonWorld);
        // The second entry of the reward list is the one that is followed through the claim.
        var reward = WorldEntry.RequireStage(DungeonWorld, 1).GetRewardList()[1];
        var (keys, owned) = (game.Count(key), game.Count(reward._itemId));
        Visit(game, DungeonWorld);
        // Before the first win there is nothing to claim and no further floor to look at.
        Assert.False(game.Shows("RewardBtn") || game.Shows("StageSelect/Right"));

        game.Press("StartBtn_NoNeedItem/On", "BattleStart");
        game.Fights = true;
        game.Popup<PopupBattleDungeonBreakthrough_Success>(seconds: 120);
        // A won floor leads straight to the next without a return to the screen, so the dungeon
        // has to be left by its exit button.
        game.Until(() => game.Battle is { IsPlaying: true, _designStage._stage: 2 }, "the next floor follows");
        game.WaitForMain();
        game.Press("BattleExitBtn", "Yes");
        game.Popup<PopupWorldDungeonSelect>(seconds: 30);
        game.Fights = false;
        game.Settle();
        Assert.Equal("Floor 2", game.Text("StageSelect"));

        // The count starts at all keys, and one step to the left keeps one back.
        game.Press("RewardBtn/On", "CountLeft", "RewardGetBtn");
        Assert.True(game.IsOpen<PopupMailGetAll>());
        game.LogInAgain();
        // Had the fights cost keys, fewer than one would be left. Each key spent brings one of the
        // item, hence the amount owned plus keys - 1.
        Assert.Equal((1, owned + keys - 1), (game.Count(key), game.Count(reward._itemId)));
    }

    [Fact]
    public void The_list_of_dungeons_shows_which_one_pays_patterns()
    {
        using var game = WorldPlay.Start();
        Visit(game, PatternWorld);
        // The first step back closes the message of the first visit, the second the dungeon's
        // screen, which leaves the list.
        game.Back();
        game.Back();
        var patterns = game.Find($"Grid/{PatternWorld}").AllBelow<PatternCard>();
        Assert.Equal(3, patterns.Count);

        // The cards lie on top of the dungeon's entry, and a press on one of them must still open
        // the dungeon.
        game.Driver.Press(patterns[0].Node);
        game.Settle();
        Assert.True(game.IsOpen<PopupWorldDungeonSelect>());
    }

    /// <summary>Later waves pay more gold in place of patterns, and would look worse without it.</summary>
    [Fact]
    public void A_wave_shows_all_that_its_ticket_may_bring()
    {
        using var game = WorldPlay.Start();
        Visit(game, PatternWorld);
        // Reads the chances as the player sees them, from the labels, without the percent sign.
        var chances = game.Popup<PopupWorldDungeonSelect>().Node.Require("Reward/Kinds/PatternDungeonReward/ItemCardPosition").Children
            .Sum(cell => double.Parse(cell.Require<UILabel>("DropRateLabel").Text.TrimEnd('%'), CultureInfo.InvariantCulture));
        // The labels are rounded, so their sum may miss 100 by a little.
        Assert.Equal(100, chances, tolerance: 0.1);
    }

    [Fact]
    public void Tickets_bring_patterns_until_there_is_no_room()
    {
        using var game = WorldPlay.Start();
        Visit(game, PatternWorld);
        Assert.Equal(Texts.Get(FirstWaveText), game.Box);
        game.Back();

        // The limit of 20 ends the loop if the store of patterns never fills; the press on Move
        // below would then fail.
        for (var claims = 0; !PatternManager.Instance.IsFull() && claims < 20; claims++)
        {
            game.Press("RewardBtn/On", "RewardGetBtn");
            Assert.True(game.IsOpen<PopupMailGetAll>() && PatternManager.Instance.IsNew());
            game.Back();
        }

        // With no room left, the same button offers the way to the equipment screen, opened on its
        // patterns, in place of a claim.
        game.Press("RewardBtn/On", "Move");
        Assert.True(game.IsOpen<PopupEquipment>() && game.Shows("Filter/Pattern/On"));

        var count = PatternManager.Instance.GetList().Count;
        game.LogInAgain();
        Assert.Equal(count, PatternManager.Instance.GetList().Count);
    }

    [Fact]
    public void The_scarecrow_pays_once_for_the_damage_that_was_reached()
    {
        using var game = WorldPlay.Start();
        Visit(game, ScarecrowWorld);
        // The scarecrow is measured by damage, so his screen shows the best damage where others
        // let a stage be chosen.
        Assert.True(game.Shows("Front/MaxDeal") && !game.Shows("Front/StageSelect"));
        game.Press("StartBtn_NoNeedItem/On");
        game.FightAndReturn<PopupBattleResult, PopupWorldBossSelect>();
        Assert.True(game.Shows("RewardButton/New"));
        // The goals reached are noted before any is claimed, as the list to compare all requests
        // with.
        var reached = Global.Instance._dealRankingData.GetRewardAll(ScarecrowWorld)!;

        // One reward is taken alone, then the rest together, and then all once more when nothing
        // is left.
        game.Press("RewardButton", $"ScrollView1/ScrollView/Grid/{reached[0]}/GetBtn");
        game.Back();
        game.Press("GetAll");
        game.Back();
        game.Press("GetAll");
        // Laid end to end, the requests must name each goal reached once and in order. A reward
        // asked for twice would make the list longer.
        Assert.Equal(reached, game.Network.Sent<RecvBossDealRewardReq>().SelectMany(req => req._eventDealRewardId));
        game.Back();
        Assert.False(game.Shows("RewardButton/New"));

        game.LogInAgain();
        Visit(game, ScarecrowWorld);
        // After the login the same goals must come back as taken.
        Assert.Equal(reached, Global.Instance._dealRankingData.GetGoals(ScarecrowWorld)
            .Where(goal => goal.State == RewardState.Taken).Select(goal => goal.Row.id));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reward_of_the_scarecrow_has_its_red_dots_from_the_menu_on(bool isWaiting)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.ClearStages(1);
            // Without tickets and with the day's ad used, the boss world has no reason for a red
            // dot of its own. What is left to light the menu and the tab is the scarecrow.
            call.Purse.Set(WorldPlay.TicketOf(BossWorld), 0);
            call.Ads.Use(AdsData.eType.ticket, BossWorld);
            if (isWaiting)
            {
                HitScarecrow(call);
            }
        });
        // Each dot is read before the press that leads on, since the next step replaces what is
        // shown.
        var menu = game.Shows("Menu/World/New");
        game.Press("Menu/World");
        var tab = game.Shows("Filter/Boss/Off/New");
        game.Press("Filter/Boss/Button");

        Assert.Equal((isWaiting, isWaiting, isWaiting), (menu, tab, game.Shows($"Grid/{ScarecrowWorld}/New")));
    }

    /// <summary>The best fight counts for good: its rewards go on waiting.</summary>
    [Fact]
    public void What_the_scarecrow_owes_for_a_day_comes_by_mail_when_the_day_is_over()
    {
        const int scarecrowMail = 34;
        // The game starts one minute before midnight, with damage high enough for every goal.
        using var game = new HeadlessGame(new HarnessOptions
        {
            Start = new(2026, 6, 10, 23, 59, 0),
            Prepare = static call => call.Deals.Record(ScarecrowWorld)._sumDamage = call.Deals.Record(ScarecrowWorld)._maxDamage = 1e30,
        });
        // Only the goals for accumulated damage are owed by mail. Those for the best fight must
        // not be among the mails.
        var owed = DealRules.GetRewards(ScarecrowWorld).Where(static row => row.dealType == DesignEventDealReward.Data.DealType.Accumulate)
            .Select(static row => (row.rewardItemType, row.rewardItemValue)).ToList();
        Assert.Empty(Mails());
        // 75 seconds carry the clock past midnight, with some time for the mails to be written.
        game.Wait(75);
        Assert.Equal(owed, Mails());

        // Asks the server's account for mails of this one kind, so that others do not disturb the
        // comparison.
        List<(int, long)> Mails() => game.OnServer(static call => call.Account.Mails.All.Where(static mail => mail._mailBoxId == scarecrowMail)
            .Select(static mail => (mail._itemId, mail._count)).ToList());
    }

    [Fact]
    public void An_event_tower_leads_back_to_the_event_map()
    {
        using var game = WorldPlay.Start();
        Visit(game, FestivalTowerWorld);
        game.Press("StartBtn/On");
        game.FightAndReturn<PopupBattleResult, PopupWorldEventTowerSelect>();

        // The tower was entered from the event map, so both must be open again after the fight,
        // with floor 2 chosen.
        Assert.True(game.Shows("Grid/2/Select") && game.IsOpen<PopupWorldEvent>());
    }

    [Fact]
    public void The_day_s_ad_pays_one_fight_and_stays_good_until_that_begins()
    {
        const int adsWatched = 102;
        // No tickets are left and nothing is cleared, so stage 1 can only be fought for the ad.
        using var game = WorldPlay.Start(call => SpendAll(call, BossWorld, cleared: 0));
        Visit(game, BossWorld);
        game.Press("StartBtn/Ads");
        game.WatchAd();
        // The achievement counts the ad when it has been watched, before any fight begins.
        Assert.Equal(1, MissionListManager.Instance.GetAchievement(adsWatched)?._curValue);

        // Leaves the choice of presets without a fight. The ad stays paid, so its icon is gone
        // from the button and the next press needs no second one.
        game.Back();
        Assert.False(game.Shows("StartBtn/Ads/Cost/Icon"));
        game.Press("StartBtn/Ads");
        game.FightAndReturn<PopupBattleResult, PopupWorldBossSelect>();

        Assert.Equal("Stage 2", game.Text("StageSelect"));
        // The fight has used up the ad, and stage 2 cannot be started without a ticket.
        Assert.True(game.Shows("StartBtn/Off"));
    }

    [Fact]
    public void Auto_advance_climbs_while_the_tickets_last()
    {
        // Two tickets are enough for two floors; the third must not begin.
        using var game = WorldPlay.Start(call => call.Purse.Set(WorldPlay.TicketOf(TowerWorld), 2));
        Visit(game, TowerWorld);
        game.Press("AutoNextStage", "StartBtn/On", "BattleStart");
        game.Fights = true;
        game.Until(() => StageManager.Instance.GetLastStage(TowerWorld) == 2, "two floors are won", seconds: 200);
        // When the tickets run out, the advance has to lead back to the tower's screen by itself.
        game.Popup<PopupWorldTowerSelect>(seconds: 30);

        Assert.Equal(0, game.Count(WorldPlay.TicketOf(TowerWorld)));
    }

    [Fact]
    public void The_monsters_of_the_festival_meadow_carry_its_coins()
    {
        // Starts without coins, so that the first one counted must have come from the meadow.
        using var game = WorldPlay.Start(call => call.Purse.Set(FestivalCoin, 0));
        Visit(game, FestivalWorld);
        game.Press($"Grid/{FestivalStage}/Bg", "Move/On");

        game.Fights = true;
        // The server's purse is asked, since coins shown only by the client would not be paid.
        game.Until(() => game.OnServer(call => call.Purse.Count(FestivalCoin)) > 0, "a coin is paid", seconds: 120);
    }

    [Fact]
    public void The_training_post_is_won_by_a_hero_whose_attack_far_outgrows_his_health()
    {
        const int stage = 3, attackFactor = 41002;
        // Clears the two stages before the third, which is the one to be won.
        using var game = WorldPlay.Start(call => call.ClearStages(TrainingWorld, upTo: stage - 1));
        // Raises the hero's attack alone and leaves his health as it is, which makes the gap
        // between the two that this test is about.
        ZodiacSignManager.Instance._contentsFunctionData.Add(new ContentsFunctionData { _designId = attackFactor, _value = 100 });
        // The entry was put into the list directly, so the flag has to ask for the values to be
        // calculated again.
        Global.Instance._isCalcContentsFunction = true;

        Visit(game, TrainingWorld);
        game.Press("StartBtn_NolimitItem/On", "BattleStart");
        game.FightUntil<PopupBattleResult>();

        Assert.Equal(stage, StageManager.Instance.GetLastStage(TrainingWorld));
    }
}
