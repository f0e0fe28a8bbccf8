using static Brimoth.Game.Tests.MissionDriver;

namespace Brimoth.Game.Tests;

public sealed class GuidePointerTests
{
    private const int SunOfChecks = 101;

    [Fact]
    public void The_pointer_presses_the_real_buttons_one_after_another()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var gems = game.Count(Gems);
        game.Open<PopupGuideTutorial>(popup =>
            popup.Lead("", ["TopUI/TopMenu/Achievment", "Prefab_Popup_Achievement/ItemList/ScrollView/Grid/1/GetBtn"]));

        game.Press("TouchPosition");
        game.Wait(0.5f);
        game.Press("TouchPosition");
        game.Wait(0.5f);

        Assert.Equal(gems + 30, game.Count(Gems));
        Assert.False(game.IsOpen<PopupGuideTutorial>());
    }

    [Fact]
    public void The_back_key_skips_the_pointer_instead_of_offering_to_quit()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press("GuideMission/MissionDetail");

        game.Back();

        Assert.Equal((false, null), (game.IsOpen<PopupGuideTutorial>(), game.Box));
    }

    [Fact]
    public void The_pointer_finds_every_button_of_every_path()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.JoinGuild();
            call.SetPatterns((SunOfChecks, 1));

            // "Level up" shows only with a full bar.
            call.User._exp = (long)Call.Table<DesignTeamLevel>().Require(call.User._level)._teamExp;
        });
        var paths = TableManager.Require<DesignGuideMission>()._data.Select(row => row._step)
            .Concat(TableManager.Require<DesignGuideContents>()._data.Select(row => row.step));

        // This account has its guild. The robot, who has none, follows the way to the list.
        paths = paths.Where(steps => !steps.Exists(step => step.StartsWith("Prefab_Popup_GuildList", StringComparison.Ordinal)));
        Assert.Empty(paths.Where(steps => steps.Count > 0).DistinctBy(steps => string.Join(' ', steps))
            .Select(steps => FindLostStep(game, steps)).OfType<string>().ToList());
    }

    [Theory]
    [InlineData(DesignGuideContents.Data.Type.Open_ZodiacSign, "GuildZodiac")]
    [InlineData(DesignGuideContents.Data.Type.Play_GuildBattle, "StageInfo_SkillSelect")]
    public void A_player_without_a_guild_is_led_into_one_and_on_to_the_goal(DesignGuideContents.Data.Type type, string goal)
    {
        using var game = new HeadlessGame();
        var steps = TableManager.Require<DesignGuideContents>()._data.Single(row => row.type == type).step;
        game.Open<PopupGuideTutorial>(popup => popup.Lead("", steps));

        foreach (var _ in steps)
        {
            game.Wait(0.6f);
            game.Press("TouchPosition");
        }

        Assert.NotNull(PopupManager.Instance.FindPopup(goal));
    }

    [Fact]
    public void The_second_guide_mission_switches_the_skills_to_auto()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Missions.Records._guideMission._missionId = 2);
        game.Press("GuideMission/MissionDetail");

        game.Press("TouchPosition");
        game.Fights = true;
        game.Wait(40);

        Assert.True(GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen());
    }

    [Fact]
    public void The_pointer_presses_a_button_that_is_made_for_holding()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var before = GuideMissionManager.Instance.GetGuideMission()._curValue;
        game.Press("GuideMission/MissionDetail");

        while (game.IsOpen<PopupGuideTutorial>())
        {
            game.Press("TouchPosition");
            game.Wait(0.6f);
        }

        game.Wait(1);
        Assert.True(GuideMissionManager.Instance.GetGuideMission()._curValue > before);
    }

    /// <summary>The last button is not pressed: it may begin a battle.</summary>
    private static string? FindLostStep(HeadlessGame game, List<string> steps)
    {
        game.LogInAgain();
        game.Open<PopupGuideTutorial>(popup => popup.Lead("", steps));
        steps = steps.FindAll(static step => new GuideStep(step).RootTemplate != "Prefab_Popup_GuildList");
        foreach (var (index, step) in steps.Index())
        {
            game.Wait(0.6f);
            if (game.Box is not null)
            {
                game.Back();
            }

            if (!game.Shows("TouchPosition/Prefab_TutorialCircle"))
            {
                return step;
            }

            game.Press(index < steps.Count - 1 ? "TouchPosition" : "Skip");
        }

        return null;
    }
}
