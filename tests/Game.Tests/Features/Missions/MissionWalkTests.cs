/*
 * Plays the guide, the achievements and the missions as a player would, and checks what screens,
 * purse and mailbox hold afterwards. A test that plays starts a HeadlessGame of its own, whose
 * prepare callback writes the records it needs, then presses buttons, reports progress or moves
 * the clock. The helpers and row ids come from MissionDriver, imported statically, and NewPlayer
 * and RaiseAttack below bring an account to a common starting point. Expected sums are built on a
 * count taken before the claim, so that count has to come before the press. A LogInAgain ahead of
 * the check shows that a result outlasts the session.
 */
using static Brimoth.Game.Tests.MissionDriver;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Game.Tests;

public sealed class MissionWalkTests
{
    /// <summary>
    /// The id of the upgrade that RaiseAttack buys, used both to look up its level and in the path
    /// of its button.
    /// </summary>
    private const int Attack = 1;
    /// <summary>
    /// The item that the completion reward of the seven days is counted in.
    /// </summary>
    private const int Cloth = 36;

    /// <summary>
    /// The gold is counted after RaiseAttack, whose purchases change it, and the reward is read
    /// before the claim, while Current is still the goal about to be paid.
    /// </summary>
    [Fact]
    public void The_first_guide_mission_pays_and_the_next_one_follows()
    {
        using var game = NewPlayer();
        RaiseAttack(game, 5);
        var gold = game.Count(Gold) + GuideGoal.Current!.RewardCount;

        game.Claim("GuideMission/MissionDetail");

        game.LogInAgain();
        Assert.Equal((gold, 2), (game.Count(Gold), GuideMissionManager.Instance.GetGuideMission()._missionId));
    }

    /// <summary>
    /// One press pays a run of goals. The three rows from the current one on are summed, leaving
    /// out rewards that are not gold, and the guide must then stand on the row after them: if the
    /// current goal is row 0, rows 0 to 2 are paid and row 3 is next.
    /// </summary>
    [Fact]
    public void Goals_that_were_met_long_ago_are_claimed_with_the_one_that_is_pressed()
    {
        using var game = new HeadlessGame(SampleAccount.New, MissionSamples.MeetGoals);
        var table = TableManager.Require<DesignGuideMission>()._data;
        var first = table.FindIndex(row => row._id == GuideMissionManager.Instance.GetGuideMission()._missionId);
        var gold = game.Count(Gold) + table.Skip(first).Take(3).Where(row => row._rewardItemType == Gold).Sum(row => row._rewardItemValue);

        // Earlier notices have to be gone first, or one of them could still be on the screen when
        // the test checks that no quick notice shows.
        game.Until(() => QuickNotice.Instance!.Node.AllBelow<QuickNoticeInfo>().Count == 0, "toasts of achievements have passed by", seconds: 60);
        PopupManager.Open<PopupBattleStatNotice>().InitPopup(7);
        game.Press("GuideMission/MissionDetail");

        Assert.Equal("3 goals reached!", game.Text("GuideReward/AniRoot/Caption"));
        Assert.False(game.Shows("Prefab_GuideQuickNotice"));
        Assert.Equal((table[first + 3]._id, gold), (GuideMissionManager.Instance.GetGuideMission()._missionId, game.Count(Gold)));
    }

    /// <summary>
    /// The record stands on a goal that is already rewarded. After the start the guide must have
    /// moved to an unrewarded goal that is again about clearing a stage.
    /// </summary>
    [Fact]
    public void Whoever_had_finished_the_guide_goes_on_with_what_was_added()
    {
        const int lastOfTheRoad = 66;
        // Single throws unless exactly one goal of this kind is met by stage 66, so the table has
        // to keep one such row for this test to start.
        using var game = new HeadlessGame(prepare: call => call.Missions.Records._guideMission.Update(new()
        {
            _missionId = Call.Table<DesignGuideMission>().GetDataFromCriteria((int)TYPE.StageClear_Target)
                .Single(row => row.CheckCondition(lastOfTheRoad, 0))._id,
            _isReward = true,
        }));

        var added = GuideMissionManager.Instance.GetGuideMission();
        Assert.Equal((false, (int)TYPE.StageClear_Target), (added._isReward, added.GetDesignGuideMission()!._criteriaData._type));
    }

    /// <summary>Accounts remember the number of their goal.</summary>
    [Theory]
    [InlineData(15, "Clear 1-3 The Old Stump")]
    [InlineData(265, "Clear Trial Tower 8")]
    [InlineData(292, "Clear Hall of Promotion 5")]
    [InlineData(312, "Clear 7-1 Last Campfire")]
    [InlineData(345, "Clear 8-6 The Crown Below")]
    [InlineData(350, "Clear The Long Way Round 8")]
    [InlineData(368, "Clear Trial of Wind 5")]
    public void A_goal_keeps_its_number_when_the_list_changes(int id, string text)
    {
        // No game is started here, so the tables have to be registered by hand before Require can
        // find them.
        BuiltContent.RegisterTables();
        Assert.Equal(text, TableManager.GetCriteriaDesc(TableManager.Require<DesignGuideMission>().Require(id)._criteriaData));
    }

    /// <summary>
    /// A goal whose tower has closed is passed over, not dropped. The clock starts ten minutes
    /// before midnight on the goal of the tower, and twenty minutes later, at ten past midnight,
    /// the guide must have gone on to the goal after it.
    /// </summary>
    [Fact]
    public void The_guide_asks_for_a_floor_of_a_closed_tower_on_the_next_day_when_it_is_open()
    {
        const int emberKeep = 20305;
        using var game = new HeadlessGame(new HarnessOptions
        {
            Start = new DateTime(2024, 3, 5, 23, 50, 0),
            Prepare = call => call.Missions.Records._guideMission._missionId = emberKeep,
        });
        Assert.Equal(emberKeep, GuideMissionManager.Instance.GetGuideMission()._missionId);

        game.Now += TimeSpan.FromMinutes(20);
        game.Press("Menu/Character");

        // The guide moves on by itself within five seconds; nothing has been claimed so far.
        game.Until(() => GuideMissionManager.Instance.GetGuideMission()._missionId != emberKeep, "the guide goes on", seconds: 5);
        var goals = TableManager.Require<DesignGuideMission>();
        var second = goals.GetNext(emberKeep)!;
        var third = goals.GetNext(second._id)!;
        Assert.Equal(second._id, GuideMissionManager.Instance.GetGuideMission()._missionId);

        game.Now += TimeSpan.FromDays(1);
        // The first claim pays the second goal and leads back to the tower that was passed over.
        // The next pays the tower and goes straight to the third goal, because the second is
        // already paid.
        Assert.Equal([emberKeep, third._id], [ClaimGoal(), ClaimGoal()]);

        // Claims the current goal and returns the id of the goal that the answer names as the next
        // one.
        int ClaimGoal()
        {
            // The highest int meets a goal whatever its target, so this test depends on the order
            // of the goals and not on their values.
            game.Change(call => call.Missions.Records._guideMission._curValue = int.MaxValue);
            return game.Succeed(WebConnector.Add<WWWGuideMissionReward>())._guideMissionData._missionId;
        }
    }

    /// <summary>
    /// The ladder was finished at step 5 with a value of 30. The expected 43 is neither that value
    /// nor the stage id 61, so a number merely carried over or copied from the id would fail.
    /// </summary>
    [Fact]
    public void Whoever_had_finished_the_ladder_of_stages_goes_on_with_the_steps_that_were_added()
    {
        const int ladder = 32, stageAfterTheGap = 61;
        using var game = new HeadlessGame(prepare: call =>
        {
            call.OpenWayTo(stageAfterTheGap, isWon: true);
            // Winning the stages may already have left a record for this ladder. It is removed
            // first, so that the finished one is the only record of its step group.
            call.Missions.Records._achievementList.RemoveAll(record => record._stepGroup == ladder);
            call.Missions.Records._achievementList.Add(new() { _stepGroup = ladder, _step = 5, _rewardStep = 5, _curValue = 30 });
        });

        var record = MissionListManager.Instance.GetAchievement(ladder)!;
        Assert.Equal((6, 43), (record._step, record._curValue));
    }

    /// <summary>
    /// The reward of 30 gems can be had twice, the second time for an advertisement, which makes
    /// 60, while the achievement itself stays at a count of 1.
    /// </summary>
    [Fact]
    public void A_daily_achievement_pays_once_and_once_more_for_an_advertisement()
    {
        using var game = NewPlayer();
        var gems = game.Count(Gems);
        Assert.True(game.Shows("Achievment/New"));
        game.Press("Achievment");

        // With the reward request set to repeat, the purse must still grow by 30 and not by 60.
        game.Network.Repeat<WWWAchievementReward>();
        game.Claim($"{DailyLogin}/GetBtn");
        Assert.Equal(gems + 30, game.Count(Gems));

        game.Tap($"{DailyLogin}/GetBtn");
        game.WatchAd();
        game.LogInAgain();
        game.Press("Achievment");
        Assert.Equal((gems + 60, 1), (game.Count(Gems), Achieved(DailyLogin)));
        // With both rewards taken the row has nothing left to give, so it must not be among the
        // first five.
        Assert.DoesNotContain($"{DailyLogin}", game.Rows("ItemList").Take(5));
    }

    /// <summary>What repeats for ever would pay for ever.</summary>
    [Theory]
    [InlineData(49, 0)]
    [InlineData(50, 5)]
    public void Whoever_has_nothing_left_to_level_up_still_gets_his_daily_rewards(int level, int counted)
    {
        // With three expansions level 50 is where nothing is left to raise. At 49 the player can
        // still do the work, so nothing is credited. At 50 the two daily counters get their 5 for
        // free, but the repeating achievement stays at 0 and its row disappears from the list.
        const int Dagger = 1101, Expansions = 3, RepeatingEquipment = 203;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Gain(Dagger, 1);
            call.SetGearLevel(Dagger, level, Expansions);
        });
        // The credit is looked for after a login on a new day, when the daily counters start over.
        game.LogInAgain(TimeSpan.FromDays(1));

        Assert.Equal((counted, counted, 0), (Achieved(DailyEquipment), Counted(TodayEquipment), Achieved(RepeatingEquipment)));
        game.Press("Achievment", "CHARACTER/Button");
        Assert.Equal(counted == 0, game.Rows("ItemList").Contains($"{RepeatingEquipment}"));
    }

    /// <summary>
    /// The only mark the account owns is at its highest level. That must not count as having
    /// finished them all, since the marks it has not found are still to be done.
    /// </summary>
    [Fact]
    public void Marks_that_are_still_to_be_found_are_left_to_do()
    {
        const int EnchantedMarks = 4072;
        using var game = new HeadlessGame(SampleAccount.New, static call =>
            call.Account.Get<GetKeepMarkAck>()._list = [new() { _designId = 1, _level = Call.Table<DesignKeepMark>().Require(1).maxLevel }]);

        Assert.Equal(0, Achieved(EnchantedMarks));
    }

    /// <summary>
    /// The first press takes the plain rewards and the second the extra ones, 30 + 20 gems each
    /// time and so 100 in all. The third is a Press and not a Claim because no reward screen may
    /// follow, and the list of sent requests shows that it sent nothing.
    /// </summary>
    [Fact]
    public void Without_advertisements_claim_all_takes_the_extra_rewards_with_a_second_press()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Account.Set((int)ClientSave.eType.NoAds, "1", call.Now));
        var gems = game.Count(Gems);
        game.Press("Achievment");

        game.Claim("AllGet");
        game.Claim("AllGet");
        game.Press("AllGet");

        Assert.Equal([false, true], game.Network.Sent<AchievementRewardReq>().Select(req => req._isAds));
        Assert.Equal(gems + (2 * (30 + 20)), game.Count(Gems));
    }

    /// <summary>
    /// Level 60 lies beyond several steps. The row names the highest one reached, 50, and adds up
    /// the rewards of all that wait, 50 + 100 + 150 = 300. After the claim the next step is not
    /// reached yet, so the button reads as in progress.
    /// </summary>
    [Fact]
    public void Claim_all_takes_all_steps_that_are_reached_and_the_row_says_how_much_that_is()
    {
        const int teamLevels = 31;
        using var game = new HeadlessGame(SampleAccount.New, call => call.Achievements.Raise(teamLevels, 60));
        var gems = game.Count(Gems);
        game.Press("Achievment", "BATTLE/Button");
        Assert.Equal(("Reach team level 50", "300"), (game.Text($"{teamLevels}/Title"), game.Text($"{teamLevels}/Rewards")));

        game.Claim("AllGet");

        Assert.Equal(gems + 50 + 100 + 150, game.Count(Gems));
        Assert.Equal("In progress", game.Text($"{teamLevels}/GetBtn"));
    }

    /// <summary>What was reached the first time and not claimed comes by mail.</summary>
    [Fact]
    public void Who_comes_back_a_second_time_is_greeted_again()
    {
        const int welcomeBack = 3, missionMail = 21;
        using var game = new HeadlessGame();
        game.LogInAgain(TimeSpan.FromDays(8));
        var goals = MissionRules.GetGoals(welcomeBack);
        var goal = goals[0];
        // One goal is recorded as claimed and the other only as reached. The first shows whether a
        // new round has begun, the second leaves a reward that has to be mailed.
        game.Change(call => call.Missions.Records._listProgressData.Add(new(goal) { _isReward = true, _progressTime = call.Now }));
        game.Change(call => call.Missions.Raise(goals[1], goals[1]._criteriaData._value));

        // One day away is too short for a new round, so the claimed goal must still be marked.
        // Only the eight days below start one.
        game.LogInAgain(TimeSpan.FromDays(1));
        Assert.True(MissionListManager.Instance.GetMissionProgress(welcomeBack, goal._id)?._isReward);
        game.LogInAgain(TimeSpan.FromDays(8));
        // Comparing with true lets both outcomes of a new round pass: a record that is gone and
        // one that is no longer rewarded.
        Assert.False(MissionListManager.Instance.GetMissionProgress(welcomeBack, goal._id)?._isReward == true);
        Assert.Contains(MissionListManager.Instance.GetMissionList(), mission => mission._missionId == welcomeBack);
        var reward = goals[1].GetRewardList()[0];
        Assert.Contains(game.OnServer(static call => call.Account.Mails.All.ToList()), mail =>
            (mail._mailBoxId, mail._itemId, mail._count) == (missionMail, reward._itemId, reward._count));
    }

    /// <summary>
    /// Seven stages and attack level 10 bring the button into view and meet goal 4010 of the first
    /// day. Its claim pays 50 gems, fills the gauge to 3% and moves the row to the end.
    /// </summary>
    [Fact]
    public void The_seven_days_open_one_by_one()
    {
        using var game = NewPlayer(stages: 7);
        RaiseAttack(game, 10);
        var gems = game.Count(Gems);
        Assert.True(game.Shows("7dMission/New"));
        game.Press("7dMission");

        game.Claim("4010/GetBtn");
        // The second day is still closed, so this press only raises the toast. Row 4010, a goal of
        // the first day, is still the last one in the list.
        game.Press("Filter/2/Button");
        Assert.Equal((gems + 50, "3%", "4010"), (game.Count(Gems), game.Text("CompleteReward/Guage"), game.Rows("List")[^1]));
        Assert.Equal(["Opens tomorrow"], game.Toasts);

        game.LogInAgain(TimeSpan.FromDays(1));
        game.Press("7dMission");
        Assert.Equal("3%", game.Text("CompleteReward/Guage"));
        Assert.True(game.Shows("Filter/2/On") && game.Shows("Filter/3/NotOpen"));
    }

    /// <summary>
    /// Attack level 10 meets a goal of the seven days at once, but advice that leads to a button
    /// nobody can see would be a dead end. Button and advice must therefore appear together, here
    /// after a day.
    /// </summary>
    [Fact]
    public void The_guide_leads_to_the_seven_days_only_once_their_button_is_there()
    {
        using var game = NewPlayer();
        RaiseAttack(game, 10);
        Assert.Equal((false, false), (game.Shows("SubEvent/Grid/7dMission"), IsAdvised()));

        game.LogInAgain(TimeSpan.FromDays(1));
        Assert.Equal((true, true), (game.Shows("SubEvent/Grid/7dMission"), IsAdvised()));

        // Only the first step of each way is looked at, because that is the button the player
        // would be sent to.
        static bool IsAdvised() => GrowthAdvice.FindWays().Any(static way => way[0].EndsWith("7dMission", StringComparison.Ordinal));
    }

    /// <summary>
    /// The page is opened before the clock moves, so the second case presses a button on a screen
    /// that has gone stale. In time it pays 3000 and shows no message; six days later it pays
    /// nothing and says that the event is over. Either way the popup closes and the button is gone
    /// after a login.
    /// </summary>
    [Theory]
    [InlineData(0, 3000)]
    [InlineData(6, 0)]
    public void All_seven_days_pay_their_reward_until_they_end(int daysOnTheScreen, long cloth)
    {
        using var game = new HeadlessGame(SampleAccount.New, MissionSamples.FinishSevenDays);
        game.Press("7dMission");
        game.Now += TimeSpan.FromDays(daysOnTheScreen);

        game.Press("CompleteReward/GetBtn");

        Assert.Equal((cloth, cloth == 0 ? Texts.Get(Texts.EventOver) : null), (game.Count(Cloth), game.Box));
        Assert.False(game.IsOpen<Popup7dMission>());
        game.LogInAgain();
        Assert.False(game.Shows("SubEvent/Grid/7dMission"));
    }

    [Fact]
    public void The_missions_of_today_pay_by_mail_and_go_last()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call => call.User._createTime = call.Now.AddDays(-1));
        var mailed = game.Mailed(Gems);
        // The rewards of the other events are taken first and the red dot is checked to be off.
        // When it comes back further down, only the two reports can have lit it.
        game.Press("SpecialEvent", EventSamples.Bell);
        game.Claim("Step5/GetBtn");
        game.Press(EventSamples.Caravan);
        game.Claim("Step2/GetBtn");
        game.Press(EventSamples.Market, "Close");
        Assert.False(game.Shows("SpecialEvent/New"));
        game.Report(TYPE.Equip_LevelUp, 5);
        game.Report(TYPE.Skill_Use, 30);
        Assert.True(game.Shows("SpecialEvent/New"));
        MissionSamples.OpenMission(game, Today);
        Assert.True(game.Shows($"Mission{Today}/New"));

        game.Claim("Prefab_Mission/AllGet");

        Assert.False(game.Shows($"Mission{Today}/New"));
        game.LogInAgain();
        Assert.Equal((mailed + 30, false), (game.Mailed(Gems), game.Shows("SpecialEvent/New")));
        MissionSamples.OpenMission(game, Today);
        // The claimed rows 100 and 101 have moved behind those that are still open.
        Assert.Equal(["102", "103", "199", "100", "101"], game.Rows("List_Item"));

        // The page stays open over the change of day. Without a press it has three seconds to
        // notice, and then the rows must be back in the order of their ids.
        game.Now += TimeSpan.FromDays(1);
        game.Wait(3);
        Assert.Equal(["100", "101", "102", "103", "199"], game.Rows("List_Item"));
    }

    /// <summary>
    /// There are four goals, so the 300 kills alone make 25%. The other three reports complete the
    /// mission, and only then can the completion reward be claimed. Goals and completion together
    /// mail 130 gems, after which the button is gone.
    /// </summary>
    [Fact]
    public void A_personal_mission_ends_with_its_completion_reward()
    {
        using var game = NewPlayer(stages: 5);
        var mailed = game.Mailed(Gems);
        game.Report(TYPE.Monster_Kill, 300);
        game.Press("Mission_Personal");
        game.Claim("AllGet");
        Assert.Equal(("25%", "700"), (game.Text("CompleteReward/Guage"), game.Rows("List")[^1]));

        game.Report(TYPE.Equip_LevelUp, 20);
        game.Report(TYPE.Skill_Use, 50);
        game.Report(TYPE.Skill_LevelUp, 5);
        game.Claim("AllGet");
        game.Claim("CompleteReward/GetBtn");
        Assert.True(game.Shows("CompleteReward/Complete"));

        game.LogInAgain();
        Assert.Equal(mailed + 30 + 100, game.Mailed(Gems));
        Assert.False(game.Shows("SubEvent/Grid/Mission_Personal"));
    }

    /// <summary>The tables may ask for more than they did when it began.</summary>
    [Fact]
    public void A_personal_mission_that_has_begun_goes_on_though_others_get_it_later()
    {
        const int mission = 7;
        // The record is written directly, as this account has not cleared the stages that would
        // unlock the mission. It must stay playable all the same.
        using var game = new HeadlessGame(SampleAccount.New, static call =>
            call.Missions.Records._listData.Add(new(Call.Table<DesignMission>().Require(mission)) { _startDate = call.Now }));
        game.Report(TYPE.Monster_Kill, 300);
        game.Press("Mission_Personal");
        game.Claim("AllGet");
        Assert.Equal("25%", game.Text("CompleteReward/Guage"));
    }

    [Fact]
    public void A_personal_mission_runs_from_its_unlocking_and_pays_nothing_after_its_hours()
    {
        using var game = NewPlayer(stages: 4);
        Assert.False(game.Shows("SubEvent/Grid/Mission_Personal"));
        // The fifth stage unlocks the mission. The five days before the next login are longer than
        // the 73 hours that end it below, yet it must still be open then.
        game.Change(static call => call.ClearStages(2, upTo: 5));
        game.LogInAgain(TimeSpan.FromDays(5));
        game.Report(TYPE.Monster_Kill, 300);
        game.Press("Mission_Personal");

        game.Now += TimeSpan.FromHours(73);
        // The page was opened in time, so its button is still there. The tap must end in the
        // message alone, and the count of 0 shows that no request was sent.
        game.Tap("700/GetBtn");

        Assert.Equal((Texts.Get(Texts.EventOver), 0), (game.Box, game.Network.Count<WWWMissionReward>()));
    }

    [Fact]
    public void A_step_of_a_special_mission_pays_by_mail_and_its_premium_side_needs_the_key()
    {
        using var game = NewPlayer(level: 5);
        var mailed = game.Mailed(Gems);
        Assert.True(game.Shows("SpecialMission/New"));
        MissionSamples.OpenSpecialMissions(game);

        game.Claim("5/Normal/GetBtn");
        // Without the key no reward screen opens, so this is a Press and not a Claim. The count
        // stays at the one request of the normal side.
        game.Press("5/Special/GetBtn");
        Assert.Equal(1, game.Network.Count<WWWSpecialMissionReward>());

        game.Change(call => MissionSamples.BuyKey(call, LevelRoad));
        game.LogInAgain();
        Assert.False(game.Shows("SpecialMission/New"));
        MissionSamples.OpenSpecialMissions(game);
        game.Claim("Prefab_SpecialMission/AllGet");
        Assert.Equal(mailed + 50 + 200, game.Mailed(Gems));
    }

    /// <summary>
    /// The page is already open when the step is reached, so it has to refresh itself for the claim
    /// to work. The number of kills is read from the table and meets the first step exactly.
    /// </summary>
    [Fact]
    public void A_step_that_is_reached_on_the_open_page_can_be_claimed_and_leaves_no_red_dot()
    {
        using var game = NewPlayer();
        MissionSamples.OpenSpecialMissions(game);
        game.Press("Prefab_SpecialMission/Filter/2/Button");

        game.Report(TYPE.Monster_Kill, TableManager.Require<DesignSpecialMission>().Require(Hunt).GetRewardData(0)!._criteriaValue);
        game.Claim("Prefab_SpecialMission/AllGet");

        game.Back();
        Assert.False(game.Shows("SpecialMission/New"));
    }

    [Fact]
    public void The_second_step_of_a_special_mission_pays_nothing_before_the_first_is_complete()
    {
        using var game = new HeadlessGame(prepare: call => call.SetLevel(100));
        var next = TableManager.Require<DesignSpecialMission>()._data.Find(row => row._step == 2)!;
        var step = next.GetRewardData(0)!._criteriaValue;

        // The request is sent without going through the page, so that the answer of the server is
        // what gets tested: it has to refuse a second step while the first is incomplete.
        WWWSpecialMissionReward.Claim(new() { _specialMissionId = next._id, _criteriaValueNormalList = [step] }, button: null);
        game.Settle();

        Assert.Equal(Texts.Get(Texts.OutOfDate), game.Box);
    }

    /// <summary>
    /// With the key one press takes both sides of the mission, which completes it. The next login
    /// must then show the steps of its successor.
    /// </summary>
    [Fact]
    public void A_complete_special_mission_gives_way_to_its_next_step()
    {
        using var game = new HeadlessGame(prepare: call => MissionSamples.BuyKey(call, LevelRoad));
        MissionSamples.OpenSpecialMissions(game);
        game.Claim("Prefab_SpecialMission/AllGet");

        game.LogInAgain();
        MissionSamples.OpenSpecialMissions(game);
        Assert.Equal("Reach team level 80", game.Text("Grid/80/Label"));
    }

    /// <param name="stages">From the second region on, that he has won.</param>
    private static HeadlessGame NewPlayer(int level = 1, int stages = 0) => new(SampleAccount.New, call =>
    {
        // The stages run on from region 2 into region 3 after the sixth: 7 gives one stage in
        // region 3, while 5 gives -1 there, which stands for none. The gold is there to pay for
        // RaiseAttack.
        call.SetLevel(level);
        call.ClearStages(2, upTo: stages);
        call.ClearStages(3, upTo: stages - 6);
        call.Purse.Set(Gold, 1_000_000);
    });

    /// <summary>
    /// Buys the upgrade on the character screen press by press and then leaves the screen. The loop
    /// ends only when the level is reached, so the account needs enough gold for it.
    /// </summary>
    private static void RaiseAttack(HeadlessGame game, int level)
    {
        game.Press("Menu/Character");
        // An upgrade that was never bought may be missing from the list, and then the level is
        // null. Comparing null gives false, so the negated form keeps pressing, where a plain
        // "less than" would end the loop at once.
        while (!(UpgradeManager.Instance.GetUpgradeList().FirstOrDefault(upgrade => upgrade._designId == Attack)?._level >= level))
        {
            game.Press($"StatRoot/ScrollView/Grid/{Attack}/State/Normal/Use/On");
            game.Wait(0.5f);
        }

        game.Back();
    }
}
