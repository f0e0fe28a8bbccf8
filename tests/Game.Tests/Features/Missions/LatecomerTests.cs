/*
 * Leads a fully grown account, with or without anything left to pay with, through the whole guide
 * and through all missions and achievements that don't repeat. Play builds that account. In the
 * guide test MeetGoal brings about the current goal and the test then claims it, until no goal is
 * left. The other test reports everyday progress in two rounds and claims whatever is ready,
 * counting the claims so that a reward that keeps paying fails the test.
 */
using static Brimoth.Game.Tests.MissionDriver;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Game.Tests;

/// <summary>No goal may hold up somebody who has nothing left to raise, or nothing to pay with, and none may pay him twice.</summary>
public sealed class LatecomerTests
{
    private const string Bar = "GuideMission/MissionDetail";

    private const int Rare = 3;

    /// <summary>Everybody can do or get more of that, every day.</summary>
    private static readonly (TYPE Type, int Condition)[] Endless =
    [
        (TYPE.Monster_Kill, 0), (TYPE.Skill_Use, 0), (TYPE.PlayTime, 0), (TYPE.LoginDayCount, 0), (TYPE.AdsShow, 0), (TYPE.Gatcha_Buy, 0),
        (TYPE.Pattern_MergeCount, 0), (TYPE.Weapon_Grade_Count_Target, Rare), (TYPE.Armor_Grade_Count_Target, Rare),
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_raised_everything_is_led_through_the_whole_guide(bool hasSpentAll)
    {
        // The guide must get to its end with an empty purse as well, so a goal that can't be paid
        // for may not block those behind it.
        using var game = Play(hasSpentAll);
        var gems = game.Count(Gems);

        // Current is null once the guide is through, which ends the loop. A goal that can't be met
        // stops it by the assertion below.
        while (GuideGoal.Current is { } goal)
        {
            MeetGoal(game);
            Assert.True(GuideGoal.Current!.IsReached, $"{goal.Text}\n{string.Join('\n', GuideGoal.Current.Steps)}");
            Assert.True(game.Count(Gems) >= gems, $"{goal.Text} has taken gems.");
            // The measure moves along with each goal, so gems gained on the way to one don't hide
            // what a later one takes.
            gems = game.Count(Gems);
            // On a reached goal a press of the bar claims the reward, and the next goal moves up.
            game.Press(Bar);
            game.CloseAll();
        }

        // As many claims as the guide has goals: none was skipped and none was paid twice.
        Assert.Equal(TableManager.Require<DesignGuideMission>()._data.Count, game.Network.Count<WWWGuideMissionReward>());
    }

    /// <summary>In the second round the missions begin that follow others.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_raised_everything_gets_each_reward_of_the_missions_once(bool hasSpentAll)
    {
        using var game = Play(hasSpentAll);
        // Repeating achievements are left out, because they may pay again without end and would
        // break the count of claims.
        var achievements = TableManager.Require<DesignAchievement>()._data.FindAll(static row => row._repetition == 0);
        for (var (rounds, claims) = (0, 0); rounds < 2; rounds++)
        {
            foreach (var (type, condition) in Endless)
            {
                game.Report(type, 1_000, condition);
            }

            // Looks for a ready group anew after each claim, since a claim can make the group's
            // next step ready.
            while (achievements.Find(IsReady) is { _stepGroup: var group })
            {
                // Each row is one step that pays once, so over both rounds there can't be more
                // claims than rows.
                Assert.True(++claims <= achievements.Count, $"{group} pays again and again.");
                game.Succeed(WebConnector.Add<WWWAchievementReward>(), req => req._stepGroupList = [group]);
            }

            // Rows asks the store each time, so the second round also claims the missions that the
            // first round's claims have opened.
            game.Succeed(WebConnector.Add<WWWMissionReward>(), static req => req._missionIdList =
                [.. Rows().Where(static row => Store.GetState(row) != RewardState.Taken).Select(static row => row._id)]);
        }

        // A group whose claimed step lies below one of its rows has kept a reward back. The
        // descriptions make a failure name the goals.
        Assert.Empty(achievements.Where(static row => Store.GetAchievement(row._stepGroup)?._rewardStep < row._step)
            .Select(static row => TableManager.GetCriteriaDesc(row._criteriaData)));
        Assert.All(Rows(), static row => Assert.Equal(RewardState.Taken, Store.GetState(row)));

        // A group without a record gives null here and counts as not ready.
        static bool IsReady(DesignAchievement.Data row) => Store.GetAchievement(row._stepGroup)?.IsReward() == true;
        static IEnumerable<DesignMissionList.Data> Rows() => Store.GetMissionList().SelectMany(static mission => MissionRules.GetRows(mission._missionId));
    }

    private static HeadlessGame Play(bool hasSpentAll) => new(prepare: call =>
    {
        call.User._createTime = call.Now.AddDays(-6);
        call.GrowFully();
        if (hasSpentAll)
        {
            // The gems are set after the spending, so the check that no goal takes gems has
            // something to watch over.
            call.SpendAll();

            // They would pay for much that the guide leads to, but are his to spend.
            call.SetGems(100_000);
        }
    });

    /// <summary>Kills and uses of skills only take time. For all else he presses the bar, and follows its pointer.</summary>
    private static void MeetGoal(HeadlessGame game)
    {
        const int mostVisits = 3, mostPresses = 50;
        // A detour takes the bar before the mission does, so the shortcut holds only while there
        // is none.
        if (GuideContentsManager.Instance.GetGuideContents() is null
            && GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()!._criteriaData is { _type: (int)TYPE.Monster_Kill or (int)TYPE.Skill_Use } goal)
        {
            game.Report((TYPE)goal._type, goal._value);
        }

        // One way through the pointer may bring just a part of the goal, so the bar is pressed up
        // to three times.
        for (var visits = 0; visits < mostVisits && !GuideGoal.Current!.IsReached; visits++)
        {
            game.Press(Bar);
            for (var presses = 0; presses < mostPresses && game.IsOpen<PopupGuideTutorial>(); presses++)
            {
                // A pointer that is not there yet, or can't be reached, is no failure: the loop
                // waits 0.4 seconds and looks again, for up to 50 rounds.
                if (game.Driver.Find("TouchPosition") is { } pointer && game.TryReach(pointer))
                {
                    game.Press(pointer);
                }

                game.Wait(0.4f);
            }

            // Closing popups in the middle of a change of scene would cut the way short, so that
            // has to be over first.
            game.Until(() => !SceneDirector.Instance.IsChangeScene() && !game.IsOpen<PopupStageInfo_Party>(), "the way's end is reached");
            game.CloseAll();
        }

        // The way may end in another world or without any battle. Null counts as such too, and the
        // player goes back to stage 1 for the next goal.
        if (game.Battle?._designWorld.IsNormalWorld() != true)
        {
            game.EnterStage(1);
            game.WaitForMain();
            game.Fights = false;
            game.CloseAll();
        }
    }
}
