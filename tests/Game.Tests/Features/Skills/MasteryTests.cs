/*
 * Plays the mastery tab of the skill window in a headless game and checks what the screen shows,
 * what is sent and what is kept. Most tests call Open, which starts a game on a prepared account
 * and goes to the tab, then press nodes and page buttons by their paths. Where a result has to
 * last, the test logs in again before it checks, so that the answer does not rest on what the
 * screen held before.
 */
namespace Brimoth.Game.Tests;

public sealed class MasteryTests
{
    private const string Tab = "Filter/Mastery/Button";

    [Fact]
    public void The_root_is_learned_and_lights_the_way_to_the_next_nodes()
    {
        using var game = Open();
        var points = game.Count(MasteryPoints);

        // Node 102 is tried while the root is still unlearned: no request may go out, and the line
        // at 102 stays dark.
        game.Press("Root/102", "GetBtn");
        Assert.Equal(0, game.Network.Count<WWWLevelUpMastery>());
        Assert.False(game.Shows("102/Prefab_Line/On"));

        game.Press("Root/101", "GetBtn");
        Assert.Equal("Lv. 1 / 10", game.Text("MasteryDetailInfo/LvLabel"));
        Assert.Equal((true, false), (game.Shows("102/Prefab_Line/On"), game.Shows("105/Prefab_Line/On")));

        game.LogInAgain();
        Assert.Equal((1, points - 1), (MasteryManager.Instance.Get(101)!._level, game.Count(MasteryPoints)));
    }

    [Fact]
    public void A_page_is_announced_once_when_it_is_found_and_stays_locked()
    {
        using var game = Open(call =>
        {
            // 102 starts one level short of ten, so a single press on LvUpBtn is enough to bring
            // up the find popup.
            call.SetMasteries(level: 10, 101);
            call.SetMasteries(level: 9, 102);
        });
        Assert.False(game.Shows("PageButton/2"));

        game.Press("Root/102", "LvUpBtn");
        Assert.True(game.IsOpen<PopupSkill_MasteryPageFind>());
        game.Press("PageButton/2/Button");
        Assert.Equal("Complete 50% of Basics to open Tricks.", game.Box);
        Assert.True(game.Shows("Root/101"));

        game.LogInAgain();
        // The page was announced before this login, so entering the tab again must not bring the
        // popup back.
        game.Press("Menu/Skill", Tab);
        Assert.False(game.IsOpen<PopupSkill_MasteryPageFind>());
    }

    [Fact]
    public void A_page_that_opens_is_celebrated_turned_to_and_remembered()
    {
        using var game = Open(call => call.SetMasteries(level: 10, 101, 102, 103, 104, 105));
        Assert.Equal((true, false), (game.IsOpen<PopupSkill_MasteryPageOpen>(), game.IsOpen<PopupSkill_MasteryPageFind>()));

        game.Tap("PageButton/2/Button");
        game.Press("Filter/Active/Button");
        Assert.True(game.Shows("Root/201"));

        game.LogInAgain();
        game.Press("Menu/Skill", Tab);
        Assert.True(game.Shows("Root/201"));
        Assert.False(game.IsOpen<PopupSkill_MasteryPageOpen>());
    }

    [Fact]
    public void A_page_that_the_device_remembers_of_another_account_is_not_entered()
    {
        // Open is not used here because the remembered page must be set before the tab is entered
        // for the first time.
        using var game = new HeadlessGame();
        Option.SetOption(Option.OptionType.MasteryPage, 3);

        game.Press("Menu/Skill", Tab);

        Assert.True(game.Shows("Root/101"));
    }

    [Fact]
    public void Close_first_hides_the_panel_of_the_node()
    {
        using var game = Open();

        game.Press("Skill/Close");
        Assert.Equal((true, false), (game.IsOpen<PopupSkill>(), game.Shows("MasteryDetailInfo")));

        game.Press("Skill/Close");
        Assert.False(game.IsOpen<PopupSkill>());
    }

    private static HeadlessGame Open(Action<Call>? prepare = null)
    {
        var game = new HeadlessGame(prepare: prepare);
        game.Press("Menu/Skill", Tab);
        return game;
    }
}
