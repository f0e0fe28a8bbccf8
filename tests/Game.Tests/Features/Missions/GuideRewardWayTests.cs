/*
 * Plays the guide on a new account that stands at one chosen goal and lacks what that goal costs,
 * and checks where the pointer leads. At builds the game: it sets a common purse, level and guide
 * mission, then runs the test's own preparation, which can override them. A test presses the bar,
 * lets FollowPointer press what is pointed at, and reads the outcome from GuideGoal.Current, the
 * popups, the toasts and the purse. ReadMail empties the mailbox first where mailed goods would
 * spoil the case, and Gain hands out goods in the middle of play.
 */
using static Brimoth.Game.Tests.GuidePointerTests;
using static Brimoth.Harness.MissionSamples;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Game.Tests;

/// <summary>Whoever has spent elsewhere what a goal of the guide takes is led to what brings it, as long as that is free.</summary>
public sealed class GuideRewardWayTests
{
    private const string Bar = "GuideMission/MissionDetail";
    private const int Attack = 1;
    private const int GoldFound = 11;
    private const int SkillDamage = 14;
    /// <summary>
    /// The same number as GoldFound, yet no clash: a goal's condition is read together with its
    /// type, so 11 is a relic here and an upgrade there.
    /// </summary>
    private const int FirstRelic = 11;
    private const int SecondAdventure = 21102;

    /// <summary>
    /// Each row names the goods for the failure message, picks the goal by type and condition, and
    /// sets up one free source. The gold row prepares nothing, because At has already emptied the
    /// gold.
    /// </summary>
    public static TheoryData<string, TYPE, int, Action<Call>> Spent => new()
    {
        // Every fifth team level sends points.
        { "points, while team levels wait", TYPE.Stat_LevelUp_Target, SkillDamage, static call => call.User._exp = 10_000 },
        { "points, while others lie in his mailbox", TYPE.Stat_LevelUp_Target, SkillDamage, static call => call.Mail(PowerUpPoints, 20, 2) },
        { "gold, while the shop gives some for an ad", TYPE.Stat_LevelUp_Target, Attack, static _ => { } },
        { "cloth, while a mission pays it", TYPE.Skin_Count, 0, static call => Finish(call, Cloth) },
        { "essence, while a mission pays it", TYPE.Skill_FameUp_Count_Target, 1, static call => Finish(call, SkillEssence) },
        { "tickets, while a mission pays them", TYPE.GatchaStepUp_Buy_Target, 1, static call => Finish(call, WeaponTicket) },
    };

    [Theory]
    [MemberData(nameof(Spent))]
    public void Whoever_has_spent_his(string goods, TYPE type, int condition, Action<Call> prepare)
    {
        using var game = At(type, condition, prepare);
        // The mailbox is opened but nothing is taken from it, unlike in ReadMail, so the mailed
        // points are still there to be led to.
        game.Press("TopMenu/Mail");
        game.CloseAll();
        var gems = game.Count(Gems);

        Follow(game);

        // Some progress is enough: the free source has then paid for at least one step, even if
        // the whole goal costs more.
        Assert.True(GuideGoal.Current!.Progress > 0, $"{goods}: {GuideGoal.Current}\n{string.Join('\n', game.Toasts)}");
        // A box would be a question such as the one about paying with gems. Neither that nor a
        // smaller count of gems may come of following the pointer.
        Assert.Equal((null, true), (game.Box, game.Count(Gems) >= gems));
    }

    /// <summary>Nothing free brings it.</summary>
    [Theory]
    [InlineData(TYPE.Relic_LevelUp_Target, FirstRelic, "Relic dust: 5 missing. Your hero earns it by fighting.")]
    [InlineData(TYPE.Lv, 0, "Experience: 263 missing. Your hero earns it by fighting.")]
    [InlineData(TYPE.Stat_LevelUp_Target, SkillDamage, "Power-up points: 1 missing. Found: team levels")]
    [InlineData(TYPE.StageClear_Target, SecondAdventure, "Adventure ticket: 1 missing. Found: a new one every few hours")]
    public void Where_no_press_helps_the_guide_says_what_is_missing_and_where_it_comes_from(TYPE type, int condition, string toast)
    {
        // The empty tickets are for the adventure row. The points row relies on the 5 points from
        // At, which leave 1 missing.
        using var game = At(type, condition, static call => call.Purse.Set(AdventureTicket, 0));
        SampleBattle.Strengthen(1_000_000);
        ReadMail(game);
        // The toasts are compared as a whole list below, so whatever came up while the mail was
        // read has to go first.
        game.Toasts.Clear();

        Follow(game);

        Assert.Equal([toast], game.Toasts);
        Assert.False(game.Shows($"{Bar}/Go"));
    }

    /// <summary>The next one takes hours.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_detour_without_its_ticket_lets_the_guide_go_on(int tickets)
    {
        const int lateRelic = 14;
        using var game = At(TYPE.Relic_LevelUp_Target, lateRelic, call =>
        {
            BeginPassiveWorld(call);
            call.Purse.Set(TrainingTicket, tickets);
            // Enough dust for the relic goal, so that the ticket is what decides between detour
            // and goal.
            call.Purse.Set(RelicDust, 1_000);
        });
        ReadMail(game);

        // With 1 ticket the bar shows the detour; with 0 it passes over the detour and shows the
        // relic goal that lies behind it.
        Assert.Equal(tickets > 0 ? "Fight at the Old Training Post" : "Raise relic 1-4 Prize carrot to level 8", GuideGoal.Current!.Text);
    }

    /// <summary>He had gone on without it, and has reached the goal.</summary>
    [Fact]
    public void A_reached_goal_can_be_claimed_though_the_detours_ticket_has_come()
    {
        const int lateRelic = 14;
        using var game = At(TYPE.Relic_LevelUp_Target, lateRelic, static call =>
        {
            BeginPassiveWorld(call);
            call.Purse.Set(TrainingTicket, 0);
            // Level 8 is what this goal asks for, so it is reached from the start and hidden by
            // nothing but the detour.
            call.AddRelics(lateRelic, 8);
        });
        ReadMail(game);

        // Now the detour could be played again, and must not take the bar from the goal that waits
        // for its claim.
        Gain(game, TrainingTicket, 1);
        game.Wait(2);

        Assert.True(game.Shows($"{Bar}/Complete"));
    }

    /// <summary>A hunt ends while he is led through the detour.</summary>
    [Fact]
    public void A_goal_that_is_reached_meanwhile_breaks_off_no_pointer()
    {
        using var game = At(TYPE.Monster_Kill, 0, static call =>
        {
            BeginPassiveWorld(call);
            call.Purse.Set(TrainingTicket, 1);
            call.ClearStages(1);
        });
        ReadMail(game);
        game.Press(Bar);
        var record = GuideMissionManager.Instance.GetGuideMission();

        // The count is written straight into the client's record while the detour's pointer is
        // out, so the hunt ends without a fight.
        record._curValue = record.GetMaxValue();
        game.Wait(1);
        FollowPointer(game, mostPresses: 1);

        // The pointer is still there and its next press has opened the world popup, so it went on
        // through the detour.
        Assert.True(game.IsOpen<PopupGuideTutorial>() && game.IsOpen<PopupWorld>());
    }

    /// <summary>He skips it, or his mail is for a higher level.</summary>
    [Theory]
    [InlineData(TYPE.Stat_LevelUp_Target, Attack)]
    [InlineData(TYPE.Stat_LevelUp_Target, SkillDamage)]
    public void A_reward_that_does_not_come_leads_in_no_circle(TYPE type, int condition)
    {
        // The mail in Spent has 2 in this place and can be used. With 8 the points lie in the
        // mailbox but can't be taken.
        const int forHighLevels = 8;
        using var game = At(type, condition, static call => call.Mail(PowerUpPoints, 20, forHighLevels));
        game.Press(Bar);
        // One press at a time, so that an ad is noticed as soon as it starts. Thirty rounds are
        // the limit by which the pointer must have given up.
        for (var presses = 0; presses < 30 && game.IsOpen<PopupGuideTutorial>(); presses++)
        {
            if (AdsIntegration.Instance._isAds)
            {
                // Going back out of the ad means its gold is not paid, so the goal is as far away
                // as before.
                game.Back();
            }

            FollowPointer(game, mostPresses: 1);
        }

        Assert.False(game.IsOpen<PopupGuideTutorial>());
    }

    /// <summary>His finger may still be down when the dust runs out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pointer_whose_next_level_can_not_be_paid_comes_back_with_the_price(bool isHeld)
    {
        // 12 dust pays for some levels but not for all that the goal asks, so the pointer runs dry
        // on the way.
        using var game = At(TYPE.Relic_LevelUp_Target, FirstRelic, static call => call.Purse.Set(RelicDust, 12));
        ReadMail(game);
        game.Press(Bar);
        // When held, three presses leave some dust over for the long press to use up. Otherwise up
        // to twelve single presses do it.
        FollowPointer(game, mostPresses: isHeld ? 3 : 12);
        if (isHeld)
        {
            game.Hold("TouchPosition", seconds: 4);
        }

        // Waiting means that the popup stays open while its circle is hidden. The dust below wakes
        // it without another press of the bar.
        Assert.True(PopupManager.Find<PopupGuideTutorial>()!.IsWaiting && !game.Shows("TouchPosition/Prefab_TutorialCircle"));
        Gain(game, RelicDust, 1_000);
        game.Wait(1);
        FollowPointer(game);

        Assert.True(GuideGoal.Current!.IsReached);
    }

    /// <summary>He reads the screen's help, or leaves it by the back key.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pointer_that_waits_is_gone_once_the_player_does_something_else(bool readsHelp)
    {
        using var game = At(TYPE.Relic_LevelUp_Target, FirstRelic, static call => call.Purse.Set(RelicDust, 12));
        ReadMail(game);
        game.Press(Bar);
        FollowPointer(game, mostPresses: 12);
        if (readsHelp)
        {
            game.Press("Collection/Help");
        }
        else
        {
            game.Back();
            game.Back();
        }

        Gain(game, RelicDust, 1_000);
        game.Wait(1);

        // The help leaves the collection open, and going back twice closes it. The pointer is gone
        // in both cases, though the dust it waited for has come.
        Assert.Equal((readsHelp, false), (game.IsOpen<PopupCollection>(), game.IsOpen<PopupGuideTutorial>()));
    }

    /// <summary>It may well pay for what the pointer waits for.</summary>
    [Fact]
    public void Time_away_is_paid_though_a_pointer_waits()
    {
        using var game = At(TYPE.Relic_LevelUp_Target, FirstRelic, static call =>
        {
            call.ClearStages(1, upTo: 3);
            call.Purse.Set(RelicDust, 12);
        });
        ReadMail(game);
        game.Press(Bar);
        FollowPointer(game, mostPresses: 12);
        // The clock moves while the game is paused, so the resumed game sees two hours away and
        // offers the offline reward.
        game.App.Pause();
        game.Now += TimeSpan.FromHours(2);
        game.App.Resume();
        game.Popup<PopupOfflineReward>();

        // This dust would bring the circle back, as in the tests above, were the offline reward
        // not open.
        Gain(game, RelicDust, 1_000);
        game.Wait(2);
        Assert.False(game.Shows("TouchPosition/Prefab_TutorialCircle"), "The pointer covers what there is to read.");
    }

    /// <summary>Nine tickets pay for nine summons.</summary>
    [Fact]
    public void The_last_of_ten_summons_takes_the_gems_of_one()
    {
        const int belts = 3;
        using var game = At(TYPE.GatchaStepUp_Buy_Target, belts, static call =>
        {
            call.ClearStages(1);
            call.ClearStages(2);
            // The ticket items follow each other in the order of the goal's conditions: condition
            // 1 takes WeaponTicket itself, condition 3 the item two further on.
            call.Purse.Set(WeaponTicket + belts - 1, 9);
            call.Purse.Set(Gems, 10_000);
        });
        ReadMail(game);
        game.Press(Bar);
        for (var presses = 0; presses < 80 && game.Box is null; presses++)
        {
            // Single presses let the loop stop at the question, before anything could answer it.
            FollowPointer(game, mostPresses: 1);
        }

        Assert.Equal((9, "This takes 30 gems. Go on?"), (GuideGoal.Current!.Progress, game.Box));
        // Going back declines, which must end the guide too instead of asking again.
        game.Back();
        Assert.False(game.IsOpen<PopupGuideTutorial>());
    }

    /// <summary>
    /// Lets the first achievement that pays the item reach its value without claiming it, so the
    /// reward lies there for the guide to find. Some achievement must pay that item.
    /// </summary>
    private static void Finish(Call call, int reward)
    {
        var mission = Call.Table<DesignAchievement>()._data.Find(row => row._rewardItemType == reward)!;
        call.Achievements.Raise(mission._stepGroup, mission._criteriaData._value);
    }

    /// <summary>The detour that takes a ticket.</summary>
    private static void BeginPassiveWorld(Call call)
    {
        // Single throws unless the table holds exactly one detour of this kind. Its state is saved
        // in the account under FirstSave plus its id.
        var detour = Call.Table<DesignGuideContents>()._data.Single(static row => row.type == DesignGuideContents.Data.Type.In_World_Passive);
        call.Account.Set(GuideContentsManager.FirstSave + detour.id, "-1", call.Now);
    }

    private static void Gain(HeadlessGame game, int item, long count) =>
        game.Succeed(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (item, count));

    /// <summary>
    /// Takes everything out of the mailbox, so that no mailed goods are left as a way to the goal.
    /// </summary>
    private static void ReadMail(HeadlessGame game)
    {
        game.Press("TopMenu/Mail", "AllGet/AllGet");
        game.CloseAll();
    }

    private static void Follow(HeadlessGame game)
    {
        game.Press(Bar);
        FollowPointer(game, mostPresses: 100);
    }

    /// <param name="condition">0 for the last goal of that kind, else for the first one with it.</param>
    private static HeadlessGame At(TYPE type, int condition, Action<Call> prepare) => new(new HarnessOptions
    {
        Account = SampleAccount.New,
        IsDev = true,
        Prepare = call =>
        {
            // Comes before prepare, so that BeginPassiveWorld can begin one detour again.
            TakeDetours(call);
            call.SetLevel(12);
            call.SetSkill(1001, level: 10);
            call.Purse.Set(Gold, 0);
            call.Purse.Set(PowerUpPoints, 5);
            call.AddUpgrades((GoldFound, 5));
            var goals = Call.Table<DesignGuideMission>().GetDataFromCriteria((int)type);
            // First throws if no goal of the type has the condition, so a wrong pair fails here
            // and not later in the test.
            call.Missions.Records._guideMission._missionId = (condition == 0 ? goals[^1] : goals.First(row => row.CheckCondition(condition, 0)))._id;
            // Last on purpose: what a test sets here wins over the purse and the detours set
            // above.
            prepare(call);
        },
    });
}
