/*
 * Checks how progress is counted, sent, reset and paid in achievements, mission lists, special
 * missions and the guide. Most tests start a headless game, raise progress by game.Report or
 * straight through Counter, and move time on by Wait or by setting Now. Achieved and Counted give
 * the values the client shows, OnServer the ones the server has stored. LogInAgain loads the
 * client anew, so what is still there afterwards was really saved. The last tests cover the
 * toasts, the guide's detours and a rule of the achievement table.
 */
using static Brimoth.Game.Tests.MissionDriver;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Game.Tests;

public sealed class MissionCountingTests
{
    private const int Today = 1;
    private const int FirstWeek = 5;
    /// <summary>
    /// This mission follows FirstWeek and doesn't exist for the player until all rewards of
    /// FirstWeek are claimed.
    /// </summary>
    private const int SecondWeek = 6;
    private const int MissionMail = 21;

    [Fact]
    public void Progress_goes_out_after_a_minute_or_at_once_when_it_reaches_a_goal()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Report(TYPE.Monster_Kill, 499);
        // 499 kills are one short of the goal of 500, so they wait for the minute: nothing has
        // gone out after 50 seconds, all of it after 61.
        game.Wait(50);
        Assert.Equal(0, OnServer(game, RepeatingKills));
        game.Wait(11);
        Assert.Equal(499, OnServer(game, RepeatingKills));

        game.Report(TYPE.Monster_Kill, 3);
        // 499 and 3 make 502 and pass the goal, so they are on the server without any wait. The
        // achievement keeps all 502, while the mission stops at its 500.
        Assert.Equal((502, 500), (OnServer(game, RepeatingKills), Counted(400)));
    }

    [Fact]
    public void Ten_minutes_played_count_as_ten()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        // The first minute lets the login settle, so that the ten minutes are measured from a
        // running count.
        game.Wait(60);
        var before = Achieved(RepeatingPlayTime);
        game.Wait(600);
        // The wait can begin and end in the middle of a counted minute, so one more or one less is
        // right too.
        Assert.InRange(Achieved(RepeatingPlayTime) - before, 9, 11);
    }

    [Fact]
    public void A_stage_counts_on_the_road_at_once_also_when_its_boss_ends_it()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.ClearUpTo(2);
        var boss = TableManager.Require<DesignStage>().Require(3);

        // The boss request alone ends stage 3, without the usual clearing of a stage, and the
        // count must go from 2 to 3 with no wait.
        game.Succeed(WebConnector.Add<WWWBattleStageBoss>(), req => (req._worldId, req._stage) = (boss._worldId, boss._stage));

        Assert.Equal(3, Achieved(StagesOnTheRoad));
    }

    /// <summary>Whoever is away claims nothing for hours.</summary>
    [Fact]
    public void A_goal_of_the_guide_that_waits_for_its_claim_does_not_send_each_kill()
    {
        using var game = new HeadlessGame(SampleAccount.New, MissionSamples.MeetGoals);
        Assert.True(GuideGoal.Current!.IsReached);
        // What the login itself sends has to be out before the requests are counted.
        game.Wait(5);
        var sent = game.Network.Count<WWWAchievementProgress>();
        for (var kills = 0; kills < 20; kills++)
        {
            Counter.AddMissionProgress(TYPE.Monster_Kill, 1);
            game.Wait(1);
        }

        // Twenty kills in twenty seconds fit into one sending interval of a minute. If the reached
        // goal made each kill urgent, there would be about twenty requests.
        Assert.InRange(game.Network.Count<WWWAchievementProgress>(), sent, sent + 1);
    }

    [Fact]
    public void Progress_made_just_before_the_window_closes_is_there_after_the_next_login()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        Counter.AddMissionProgress(TYPE.Monster_Kill, 7);

        // No time passes after the kills, so the minute's sending can't have saved them. They must
        // go out with the end of the session.
        game.LogInAgain();

        var hunt = Global.Instance._specialMissionManager.GetSpecialMissionGroup(Hunt)!._lastValue;
        // One report feeds the achievement, the mission and the special mission, and all three
        // must have kept the 7.
        Assert.Equal((7, 7, 7), (Achieved(RepeatingKills), Counted(400), hunt));
    }

    [Fact]
    public void Kills_during_the_claim_of_a_repeating_achievement_are_neither_lost_nor_paid_twice()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var stones = game.Count(RedStone);
        game.Report(TYPE.Monster_Kill, 1000);
        game.Report(TYPE.Monster_Kill, 20);
        game.Press("Achievment", "CHARACTER/Button");
        // The answer to the claim takes two seconds, which leaves room for kills while it is under
        // way.
        game.Network.Delay<WWWAchievementReward>(seconds: 2);

        game.Tap($"{RepeatingKills}/GetBtn");
        game.Wait(0.5f);
        Counter.AddMissionProgress(TYPE.Monster_Kill, 5);
        // Makes the five kills go out at once, so that progress and claim are on their way
        // together.
        Counter._isForce = true;
        game.Wait(3);

        // 1000 and 20 and 5 make 1025, and the claim takes 1000 off: 25 remain on both sides, and
        // the two stones are paid once.
        Assert.Equal((stones + 2, 25, 25), (game.Count(RedStone), Achieved(RepeatingKills), OnServer(game, RepeatingKills)));
    }

    [Theory]
    [InlineData(WWWData.STATE.STATE_NOT_SYNC)]
    [InlineData(WWWData.STATE.STATE_IGNORE_ACK)]
    public void A_refused_claim_can_be_made_again(WWWData.STATE code)
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var gems = game.Count(Gems);
        game.Report(TYPE.Monster_Kill, 9);
        game.Press("Achievment");
        game.Network.Refuse<WWWAchievementReward>(code);
        game.Press($"{DailyLogin}/GetBtn");
        // Out of sync brings up a box that has to be closed before the button can be pressed
        // again. The other code goes by without one.
        if (code == WWWData.STATE.STATE_NOT_SYNC)
        {
            Assert.Equal(Texts.Get(Texts.OutOfDate), game.Box);
            game.Back();
        }

        game.Claim($"{DailyLogin}/GetBtn");

        // The reward came once, from the second claim, and the refusal has not cost the 9 kills.
        Assert.Equal((gems + 30, 9), (game.Count(Gems), Achieved(RepeatingKills)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    public void The_daily_lists_reset_once_and_keep_nothing_of_the_day_before(int days)
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Report(TYPE.Equip_LevelUp, 4);
        game.Press("Achievment");
        game.Claim($"{DailyLogin}/GetBtn");
        // These uses are still unsent when the day changes, and must not turn up in the new day's
        // list.
        Counter.AddMissionProgress(TYPE.Skill_Use, 20);

        game.Now += TimeSpan.FromDays(days);
        // Counted on the new day, but before the client has reset its lists, so the reset must
        // keep it.
        Counter.AddMissionProgress(TYPE.Equip_LevelUp, 1);
        game.Wait(130);

        // One reset is enough, no matter whether one day or seven have gone by.
        Assert.Equal(1, game.Network.Count<WWWResetDailyMission>());
        game.LogInAgain();
        // The 4 levels of the old day are gone and the 1 of the new day is left, in the
        // achievement as in the mission.
        Assert.Equal((1, 1, 0), (Achieved(DailyEquipment), Counted(TodayEquipment), Counted(101)));
        // Claimed the day before, the login reward is ready again, since the reset begins a new
        // day for it.
        Assert.True(Store.GetAchievement(DailyLogin)!.IsReward());
    }

    [Fact]
    public void Each_day_with_a_login_counts_once()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.LogInAgain();
        game.LogInAgain(TimeSpan.FromDays(1));
        game.LogInAgain();

        // Four logins on two days: the daily achievement starts over and stands at 1, the special
        // mission has added up 2.
        Assert.Equal((1, 2), (Achieved(DailyLogin), Global.Instance._specialMissionManager.GetSpecialMissionGroup(5)!._lastValue));
    }

    [Fact]
    public void The_second_step_of_a_mission_opens_when_the_first_is_finished()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var rows = MissionRules.GetRows(FirstWeek);
        foreach (var goal in MissionRules.GetGoals(FirstWeek).Select(row => row._criteriaData))
        {
            game.Report((TYPE)goal._type, goal._value, goal._conditionList[0]);
        }

        // Reached goals are not enough. The next mission opens once the rewards are claimed, as
        // the claim below does for all rows.
        Assert.Null(Store.GetMission(SecondWeek));
        game.Succeed(WebConnector.Add<WWWMissionReward>(), req => req._missionIdList = rows.ConvertAll(row => row._id));
        game.Report(TYPE.None, 0);
        game.Report(TYPE.Skill_LevelUp, 3);

        game.LogInAgain();
        Assert.Null(Store.GetMission(FirstWeek));
        // The 3 levels were reported after the second mission had opened, so they count there and
        // are kept over the login.
        Assert.Equal(3, Counted(600));
    }

    /// <summary>What was reached and not claimed comes by mail, with a goal of the day, and what describes a state counts again at once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void The_missions_of_a_week_start_over_for_whoever_plays_into_monday(int claims)
    {
        // The game starts one minute before Monday, so the 70 seconds waited below carry it into
        // the new week.
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Start = new(2026, 6, 14, 23, 59, 0),
            Prepare = static call => call.OpenWayTo(13),
        });
        var rows = MissionRules.GetRows(FirstWeek);
        var ofToday = MissionRules.GetRows(Today)[0].GetRewardList();
        foreach (var goal in MissionRules.GetGoals(FirstWeek).Select(row => row._criteriaData))
        {
            game.Report((TYPE)goal._type, goal._value, goal._conditionList[0]);
        }

        game.Succeed(WebConnector.Add<WWWMissionReward>(), req => req._missionIdList = rows.ConvertAll(row => row._id)[..claims]);
        game.Report(TYPE.None, 0);
        // There are five rows: with 1 claim the second step stays shut, with 5 it is open.
        Assert.Equal(claims == rows.Count, Store.GetMission(SecondWeek) is not null);

        game.Wait(70);
        // Monday puts both cases back to the same start: the first step is there again and the
        // second is gone, even if it was open.
        Assert.Equal((true, false), (Store.GetMission(FirstWeek) is not null, Store.GetMission(SecondWeek) is not null));
        // The fourth goal describes a state that still holds, so it is at 1 at once. The others
        // count deeds and begin at 0.
        Assert.Equal([0, 0, 0, 1, 0], rows.ConvertAll(row => Store.GetProgress(row).Value));
        // Claimed rewards come by the same mail as those left over on Monday, so the sum is the
        // same for 1 claim and for 5. A reward lost or paid twice would change it.
        Assert.Equal(rows.SelectMany(static row => row.GetRewardList()).Concat(ofToday).Sum(static reward => reward._count),
            game.OnServer(static call => call.Account.Mails.All.Where(static mail => mail._mailBoxId == MissionMail).Sum(static mail => mail._count)));
        // The goal that holds at once can be claimed again in the new week.
        game.Succeed(WebConnector.Add<WWWMissionReward>(), req => req._missionIdList = [rows[3]._id]);
    }

    [Fact]
    public void A_claim_in_the_first_second_of_a_day_does_not_cost_its_login_reward()
    {
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, Start = new(2026, 6, 10, 23, 58, 0) });
        game.Press("Achievment");
        game.Claim($"{DailyLogin}/GetBtn");
        game.Report(TYPE.Equip_LevelUp, 10);
        // The day changes between the progress and the tap, so the client still shows a reward
        // that belongs to yesterday.
        game.Now = new(2026, 6, 11, 0, 0, 0);
        game.Tap($"{DailyEquipment}/GetBtn");
        game.Wait(130);

        // The late claim is turned down as out of date, and the new day's login reward is ready in
        // spite of it.
        Assert.Equal(Texts.Get(Texts.OutOfDate), game.Box);
        Assert.True(Store.GetAchievement(DailyLogin)!.IsReward());
    }

    [Fact]
    public void Played_minutes_come_from_the_server()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Wait(100);
        // 100 seconds hold one full minute, and a second one if the count had begun before the
        // wait.
        Assert.InRange(Achieved(106), 1, 2);
        Assert.Equal(Achieved(106), Counted(102));
        Assert.Equal([true, false], game.Network.Sent<UpdateUserDataReq>().Select(req => req.IsUpdateBattlePoint));
    }

    [Theory]
    [InlineData(31, 80)]
    [InlineData(32, 30)]
    [InlineData(33, 1)]
    public void What_the_player_has_is_recounted_at_the_login(int stepGroup, long value)
    {
        // The standard account has what these goals ask about from the start. Nothing is reported
        // here, so the values must come from the login.
        using var game = new HeadlessGame();
        Assert.Equal(value, OnServer(game, stepGroup));
    }

    [Fact]
    public void Owned_equipment_counts_from_the_asked_grade_on()
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            var items = Call.Table<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Weapon)!
                .Select(row => Call.Table<DesignItem>().Require(row._itemId)).ToList();
            foreach (var grade in (int[])[2, 3, 4])
            {
                // The grade serves as the number given too: 2 weapons of grade 2, 3 of grade 3 and
                // 4 of grade 4.
                call.Goods.Give(items.Find(item => item._grade == grade)!._id, grade);
            }
        });

        // The goal asks for grade 3 or higher, so the 2 weapons of grade 2 are left out and 7
        // remain.
        Assert.Equal(3 + 4, Achieved(34));
    }

    [Fact]
    public void Skills_that_were_equipped_before_their_goal_began_count()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            // The skills are put on before the game starts, so no change of equipment is reported
            // in play. The 2 must come from looking at what is equipped.
            call.EquipSkills(1, 1001, 1002);
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)TYPE.Skill_Amount).First()._id;
        });

        Assert.Equal(2, GuideMissionManager.Instance.GetGuideMission()._curValue);
    }

    [Fact]
    public void A_skill_that_is_taken_off_is_not_one_more_that_is_equipped()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.EquipSkills(1, 1001, 1002);
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)TYPE.Skill_Amount).Last()._id;
        });

        game.Press("Menu/Skill", "Places/1");

        // Taking a skill off is a change of equipment as well, but it must not raise the count to
        // 3. What was reached stays at 2.
        Assert.Equal(2, GuideMissionManager.Instance.GetGuideMission()._curValue);
    }

    /// <summary>The pointer can't make the player wear what he wears already.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Patterns_that_are_worn_count_and_the_choice_of_another_set_does_not(int worn)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetPatterns((101, 1));
            // The first place of the set holds the pattern when worn is 1 and is empty when it is
            // 0, so the goal must start at just that number.
            call.Account.Get<GetEquipAck>()._datas = [new() { _type = (int)Equip.eType.Pattern, _slot = 1, _equips = [worn, 0, 0] }];
            call.Missions.Records._guideMission._missionId =
                Call.Table<DesignGuideMission>().GetDataFromCriteria((int)TYPE.Pattern_Equip).Single()._id;
        });
        Assert.Equal(worn, GuideMissionManager.Instance.GetGuideMission()._curValue);

        // Moves on to another set, which changes the choice but puts nothing on.
        game.Press("Menu/Equipment", "Filter/Pattern/Button", "SlotSelectRight");

        Assert.Equal(worn, GuideMissionManager.Instance.GetGuideMission()._curValue);
    }

    [Fact]
    public void Two_toasts_show_at_a_time_and_locked_ones_wait()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Wait(5);
        var area = QuickNotice.Instance!;
        game.Report(TYPE.Equip_LevelUp, 50);
        Assert.NotEmpty(area.Node.AllBelow<QuickNoticeInfo>());
        // Clears the toasts that are showing and holds back new ones, such as that for the 500
        // kills below.
        area.Lock();
        game.Report(TYPE.Monster_Kill, 500);
        Assert.Empty(area.Node.AllBelow<QuickNoticeInfo>());

        area.UnLock();
        // More toasts are waiting than fit, and two come up as soon as the area is unlocked.
        Assert.Equal(2, area.Node.AllBelow<QuickNoticeInfo>().Count);
        game.Wait(5);
        Assert.Empty(area.Node.AllBelow<QuickNoticeInfo>());
    }

    [Fact]
    public void A_toast_waits_for_stories_and_for_the_banner_that_begins_a_fight()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call => call.OpenWayTo(2));
        game.EnterStage(2);
        game.Report(TYPE.Equip_LevelUp, 50);
        game.Wait(0.5f);
        // Neither has happened yet: the fight has not begun and no toast is showing, though one is
        // due.
        Assert.False(game.Battle!.HasBegun || Toasts() > 0);
        game.Until(() => Toasts() > 0, "it comes with the fight", seconds: 5);
        // The toast has just come up, so the fight must have begun by now. Otherwise it came over
        // the banner.
        Assert.True(game.Battle!.HasBegun);

        ScenarioManager.Instance!.StartScenario(
            ResManager.GetObject("Tutorial/", "Prefab_Tutorial_Start_Intro"), changeWeapon: false, scenarioEnd: null);
        game.Wait(0.5f);
        // A story that starts while a toast is up takes it away, and the toast returns after the
        // skip.
        Assert.Equal(0, Toasts());
        game.Press("Skip");
        game.Until(() => Toasts() > 0, "it comes back", seconds: 5);

        static int Toasts() => QuickNotice.Instance!.Node.AllBelow<QuickNoticeInfo>().Count;
    }

    [Fact]
    public void A_guide_content_takes_the_bar_until_its_reward_is_claimed()
    {
        // Puts the guide on the mission right after the one that opens the first detour, so that
        // this detour has the bar at the start.
        using var game = new HeadlessGame(prepare: call => call.Missions.Records._guideMission._missionId =
            Call.Table<DesignGuideMission>().GetNext(Call.Table<DesignGuideContents>()._data[0].openCondition)!._id);
        var (contents, gems) = (GuideContentsManager.Instance, game.Count(Gems));
        var content = contents.GetGuideContents()!;
        // Completing another kind of detour must not count for this one, so the claim after it
        // changes nothing and the state stays None.
        contents.CompleteState(DesignGuideContents.Data.Type.Open_pet);
        contents.ReqReward(content.id);
        Assert.Equal(GuideContentsManager.State.None, contents.GetState(content.id));

        contents.CompleteState(content.type);
        contents.ReqReward(content.id);
        game.LogInAgain();

        Assert.Equal(gems + 50, game.Count(Gems));
        // The instance is fetched anew, since the login may have replaced the one held above. The
        // claimed detour must not come back.
        Assert.NotEqual(content.id, GuideContentsManager.Instance.GetGuideContents()?.id);
    }

    [Fact]
    public void The_steps_of_an_achievement_count_the_same_thing()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        // A group keeps one count for all its steps, as OnServer reads it, so steps of a different
        // type or condition would be measured by the wrong number.
        Assert.All(TableManager.Require<DesignAchievement>()._data.GroupBy(row => row._stepGroup),
            group => Assert.Single(group.DistinctBy(row => (row._criteriaData._type, row._criteriaData._conditionList[0]))));
    }

    /// <summary>
    /// The group must have a record on the server; without one the read throws instead of giving 0.
    /// </summary>
    private static long OnServer(HeadlessGame game, int stepGroup) => game.OnServer(call => call.Achievements.Find(stepGroup)!._curValue);
}
