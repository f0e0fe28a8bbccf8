/*
 * Checks how stories run and when the game tells them. The tests of a story's own course start it
 * by hand through ScenarioManager.StartScenario, while those about its moment win a region or fell
 * the last boss. Whether a story was told is kept as a ClientSave in the account, so a test that
 * wants one told removes that save first.
 */
namespace Brimoth.Game.Tests;

public sealed class StoryTests : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each test, so each has its own game, which Dispose closes.
    /// </summary>
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>The cover closes once, in its own time, also over a story that has not come out of the dark yet.</summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    public void A_story_that_is_skipped_fades_out_and_calls_back(float after)
    {
        _game.Enter<OpenScene>();
        var ends = 0;
        ScenarioManager.Instance!.StartScenario(
            ResManager.GetObject("Tutorial/", "Prefab_Tutorial_Start_Intro"), changeWeapon: false, () => ends++);
        _game.Wait(after);
        _game.Driver.Press("Skip");
        // The second press comes while the story already fades. It must neither begin another fade
        // nor call back twice.
        _game.Driver.Press("Skip");

        // The clips that are left may run out during the fade.
        for (var clip = 0; clip < 5; clip++)
        {
            ScenarioManager.Instance!.EndAnimation(_game.App.Root);
        }

        // The end has to be called between 1.3 and 1.6 seconds after the skip, whether the story
        // had run for 0.3 or 1.5 seconds. The five seconds after that show that it is not called
        // again.
        _game.Wait(1.3f);
        Assert.Equal(0, ends);
        _game.Wait(0.3f);
        Assert.Equal(1, ends);
        _game.Wait(5);
        Assert.Equal(1, ends);
        Assert.Null(_game.App.Find("Prefab_Tutorial_Start_Intro"));
    }

    [Fact]
    public void The_opening_story_shows_the_weapon_that_a_player_begins_with()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var first = TableManager.Require<DesignEquipment>().FindDataFromItemId(FirstWeapon)!._textureData;
        var story = ResManager.GetObject("Tutorial/", "Prefab_Tutorial_Start_Intro")!;
        // Compares the texture object itself, not its looks, and Single makes sure that the story
        // has exactly one weapon.
        Assert.Same(ResManager.GetTexture2D(first._folder, first._texture), Assert.Single(story.AllBelow<WeaponSprite>())._firstWeapon);
    }

    /// <summary>It was meant for what the story has covered, or for the line before.</summary>
    [Fact]
    public void A_press_that_comes_just_after_a_line_has_come_up_by_itself_skips_no_line()
    {
        _game.Enter<OpenScene>();
        ScenarioManager.Instance!.StartScenario(
            ResManager.GetObject("Tutorial/", "Prefab_Tutorial_Start_Intro"), changeWeapon: false, scenarioEnd: null);
        _game.Wait(0.8f);
        Press();
        Assert.True(Says(1));
        _game.Until(() => Says(2));
        Press();
        Assert.True(Says(2));
        _game.Wait(1);
        Press();
        Press();
        Assert.True(Says(4));

        bool Says(int line) => _game.App.Find("Prefab_Tutorial_Start_Intro")!.Require($"Talk/{line}").ActiveSelf;

        void Press()
        {
            _game.Driver.Press("Next");
            _game.Wait(0.1f);
        }
    }

    /// <summary>Each line of regions has its own worlds; all end with a story, the last one too.</summary>
    [Theory]
    [InlineData(1, "Scenario_KingBark")]
    [InlineData(6, "Scenario_Guest")]
    [InlineData(11, "Scenario_Finale")]
    public void A_region_ends_with_a_story_that_is_told_once(int worldId, string story)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.ClearStages(worldId);
            // Leaves an account that has won the region but was not told its story, so the next
            // stage entered has to begin with it.
            call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(save => save._type == (int)ClientSave.eType.ClearWorldScenario + worldId);
        });
        game.EnterStage(1);
        game.Until(() => game.Shows($"{story}/Skip"), "the story begins");
        game.Wait(1);
        // The back key during a story must not bring up a question.
        game.Back();
        Assert.Null(game.Box);
        game.Press($"{story}/Skip");
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        // The story was skipped once and counts as told, so the same stage now goes straight to
        // its fight.
        game.EnterStage(1);
        game.Until(() => game.Battle!.IsPlaying, "the next fight begins");
        Assert.Null(game.App.Find(story));
    }

    [Fact]
    public void The_back_key_leaves_a_screen_open_that_a_story_hides()
    {
        using var game = new HeadlessGame();
        game.Press("Menu/Shop");
        game.Battle!.ScenarioActive(false);
        ScenarioManager.Instance!.StartScenario(ResManager.GetObject("Scenario/", "Scenario_KingBark"), changeWeapon: false, scenarioEnd: null);
        game.Back();
        // The back key must neither close the hidden shop nor open a box. The tuple checks both at
        // once.
        Assert.Equal((true, null), (game.IsOpen<PopupShop>(), game.Box));
    }

    /// <summary>Behind the last stage there is none that would begin with the story.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_boss_falls_and_the_finale_begins_once_nothing_covers_the_field(bool isMenuOpen)
    {
        const int lastWorld = 11;
        const int lastStage = 66;
        // The finale counts as not yet told, so that the fall of the boss can bring it.
        using var game = SampleBattle.Start(lastStage, prepare: call => call.Account.Get<ClientSaveGetAck>()._clientSaves
            .RemoveAll(static save => save._type == (int)ClientSave.eType.ClearWorldScenario + lastWorld));
        if (isMenuOpen)
        {
            game.Press("TopMenu/Menu");
        }

        game.Battle!.GetEnemyList().Single(enemy => enemy._isBoss).Kill();
        if (isMenuOpen)
        {
            game.Until(() => game.Battle.IsFarming, "the stage is won");
            game.Wait(1);
            // The stage is won, but the open menu covers the field, so the story has to hold back
            // until the back key closes it.
            Assert.False(game.Shows("Scenario_Finale/Skip"));
            game.Back();
        }

        game.Until(() => game.Shows("Scenario_Finale/Skip"), "the story begins", 30);
    }
}
