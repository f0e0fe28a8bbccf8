/*
 * Lets a robot play from a fixed seed and judges the pace of the game by its diary of wins and
 * goals, by the features it has opened and by the red dots on the screen. Runs with isGuideOnly
 * press only what the guide points at. The stage and goal report is built before the assertions so
 * that a failure shows the whole run.
 */
namespace Brimoth.Game.Tests;

/// <summary>The beginning of what "bench pace" plays.</summary>
public sealed class RobotTests
{
    private const float PressSeconds = 1.2f;
    private const int MostRedDots = 7;

    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(10);
    private static readonly TimeSpan LongestGuidedWait = TimeSpan.FromMinutes(6);

    [Fact]
    public void A_new_player_wins_at_once_and_the_guide_leads_him_through_his_first_half_hour()
    {
        using var robot = new Robot(seed: 1);
        robot.Play(TimeSpan.FromMinutes(30));

        var (wins, goals) = (robot.Diary.Wins, robot.Diary.Goals);
        var run = string.Join('\n', [.. PaceReport.Stages(robot.Diary), .. PaceReport.SlowGoals(robot.Diary)]);
        // The count is tested first, so wins[0] is not read from an empty list.
        Assert.True(wins.Count is >= 9 and <= 16 && wins[0].Played < TimeSpan.FromMinutes(1), run);
        // TrueForAll holds for an empty list too; the demand for 30 goals gives it something to
        // judge.
        Assert.True(goals.Count >= 30 && goals.TrueForAll(goal => goal.Duration < LongestWait), run);
    }

    [Fact]
    public void A_newcomer_who_presses_only_what_the_guide_points_at_reaches_the_last_feature()
    {
        using var robot = new Robot(seed: 1, isGuideOnly: true);
        robot.Play(TimeSpan.FromMinutes(65));

        var run = string.Join('\n', [.. PaceReport.Stages(robot.Diary), .. PaceReport.SlowGoals(robot.Diary)]);
        Assert.True(StageManager.Instance.IsOpenWorldBoss(), run);
        Assert.True(robot.Diary.Goals.TrueForAll(goal => goal.Duration < LongestGuidedWait), run);
    }

    [Fact]
    public void A_newcomer_sees_few_red_dots_in_his_first_half_hour_though_he_presses_none()
    {
        using var robot = new Robot(seed: 1, isGuideOnly: true, pause: PressSeconds);
        // Playing in steps of a minute checks the limit 30 times, so dots that pile up and vanish
        // again are noticed.
        for (var minute = 1; minute <= 30; minute++)
        {
            robot.Play(TimeSpan.FromMinutes(1));

            Assert.InRange(CountRedDots(), 0, MostRedDots);
        }
    }

    /// <summary>On the buttons around the field, not in a window that is open.</summary>
    private static int CountRedDots() => new[] { GlobalMenu.Instance!.Node, ((AttachTopUI)SceneDirector.GetCurScene()!._attachTopUI!)._panelTopUI.Node }
        .Sum(static buttons => buttons.AllBelow<UISprite>(activeOnly: true).Count(static sprite => sprite.Node.Name == "New"));
}
