/*
 * Covers three things the main scene does on its own: rolling announcements, the request for a
 * store review and tutorial overlays. Each test starts its own HeadlessGame and calls the scene's
 * static entry points directly, then reads what is on screen.
 */
namespace Brimoth.Game.Tests;

/// <summary>What the main scene shows and logs besides the battle and the HUD.</summary>
public sealed class MainSceneTests
{
    [Fact]
    public void Announcements_roll_by_in_order_and_one_that_is_queued_is_not_added_again()
    {
        using var game = new HeadlessGame();
        // Announcements of the server would otherwise mix with the two added below.
        game.Until(() => !game.Shows("NoticeMsg"), "the server's own announcements are over", seconds: 120);
        List<NoticeInfo> notices = [new() { _idx = 901, _msg = "first" }, new() { _idx = 902, _msg = "second" }];
        var shown = new List<string>();

        NoticeMsg.Add(notices);
        NoticeMsg.Add(notices);
        game.Wait(1);
        // By now the first notice is rolling, so this covers a repeat during display as well as
        // one in the queue.
        NoticeMsg.Add(notices);
        for (var pass = 0; pass < 3; pass++)
        {
            shown.Add(game.Shows("NoticeMsg") ? game.Text("NoticeMsg") : "");
            // The extra 0.2 seconds puts each reading just inside the next notice. A duplicate
            // would fill the third reading, which must be empty.
            game.Wait(TableManager.GameConfig("rollingNoticeDuration", 0f) + 0.2f);
        }

        Assert.Equal(["first", "second", ""], shown);
    }

    [Theory]
    [InlineData(9, new string[0], false)]
    [InlineData(10, new[] { "Close" }, true)]
    [InlineData(10, new[] { "Yes", "Close" }, true)]
    [InlineData(10, new[] { "Yes", "Yes" }, false)]
    public void A_review_is_asked_for_at_its_level_until_the_player_agrees(int level, string[] answers, bool asksAgain)
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.SetLevel(level));
        var setting = TestTables.Read<DesignGameConfig>("""<R configName="storeReview_teamlevel" configValue="10"/>""")._data[0];
        // Fixes the level at 10, whatever the loaded table says, so 9 and 10 lie on either side of
        // the limit.
        TableManager.Require<DesignGameConfig>()._dicData[setting._id] = setting;

        MainScene.CheckStoreReview();
        foreach (var answer in answers)
        {
            game.Press($"Msg_MsgBox_Two/{answer}");
        }

        // No box may be left over, or the last check would take it for a new request.
        Assert.Null(game.Box);
        MainScene.CheckStoreReview();
        Assert.Equal(asksAgain, game.Box is not null);
    }

    [Fact]
    public void A_tutorial_overlay_shows_once_for_an_account_and_the_back_key_ends_it()
    {
        using var game = new HeadlessGame();
        game.AddTemplate("Tutorial/", "Prefab_Tutorial_None", """<Button hit="720 1280"/>""");
        var ends = 0;

        Tutorial.Instance.AddTutorialPrefab(Tutorial.Type.None, () => ends++);
        Assert.True(Tutorial.Instance.IsTutorial());
        game.Back();
        // The back key must end the overlay once and not also open a box of its own.
        Assert.Equal((1, null), (ends, game.Box));

        Tutorial.Instance.AddTutorialPrefab(Tutorial.Type.None, () => ends++);
        Assert.False(Tutorial.Instance.IsTutorial());
        // The cleared state has to survive a new login.
        game.LogInAgain();
        Assert.True(Tutorial.IsClear(Tutorial.Type.None));
    }
}
