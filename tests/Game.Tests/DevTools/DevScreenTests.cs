/*
 * Checks that the developer's tools are closed to a player, and tries out the effect scene. The
 * first test runs a HeadlessGame without the developer option. The others enter TestScene through
 * EnterEffectScene, set input fields and press buttons, then look nodes up by path to see what
 * appeared. Each test disposes of its own game.
 */
namespace Brimoth.Game.Tests;

public sealed class DevScreenTests
{
    [Fact]
    public void A_player_finds_no_button_and_his_calls_are_refused()
    {
        using var game = new HeadlessGame();
        Assert.False(game.Shows("DevelopTest"));

        var gold = game.Count(Gold);
        // Sends the call without the button, so that hiding the button can't be what stops it.
        game.Send(WebConnector.Add<WWWTestGold>());
        Assert.NotNull(game.Box);
        Assert.Equal(gold, game.Count(Gold));

        // Opened from code, the menu offers the player nothing but Close.
        var menu = game.Open<PopupDevelopTest>(popup => popup.InitPopup());
        Assert.Equal(["Close"], menu.Node.AllBelow<UIButton>(activeOnly: true).Select(button => button.Node.Name));
    }

    [Fact]
    public void The_effect_scene_needs_no_server_and_its_arrow_flies_and_strikes()
    {
        using var game = EnterEffectScene();
        game.Driver.Press("ArrowEffect");
        var arrow = game.Driver.WaitFor("arrowRoot");
        // The arrow flies towards negative x. No label may exist at the middle yet, as the damage
        // belongs to the hit and not to the shot.
        game.Until(() => arrow.Position.X < 0, "the arrow is past the middle");
        Assert.Null(game.Driver.Find("Labels/Prefab_DamageLabel"));

        Assert.Equal("100", game.Driver.WaitFor("Labels/Prefab_DamageLabel/Label").Require<UILabel>().Text);
        Assert.NotNull(game.Driver.Find("Effect/1"));
        game.Wait(3);
        // The chain yields the first node still found, so null means that all three are gone.
        Assert.Null(game.Driver.Find("arrowRoot") ?? game.Driver.Find("Labels/Prefab_DamageLabel") ?? game.Driver.Find("Effect/1"));
        Assert.Empty(game.Log.Errors);
    }

    [Theory]
    [InlineData("attack", "", "Labels/Prefab_DamageLabel")]
    [InlineData("attack", "21", "arrowRoot")]
    [InlineData("attack", "0", null)]
    [InlineData("dance", "21", null)]
    public void A_cast_strikes_or_shoots_after_its_delay(string animation, string arrow, string? follows)
    {
        using var game = EnterEffectScene();
        game.Driver.WaitFor("AnimationInput").Require<UIInput>().Value = animation;
        game.Driver.WaitFor("ArrotInput").Require<UIInput>().Value = arrow;
        game.Driver.Press("DamageCasting");
        Assert.Null(Shown());

        game.Wait(0.4f);
        // An empty arrow field strikes directly, 21 shoots an arrow, and 0 does neither. The
        // unknown animation "dance" logs an error and nothing follows, even with arrow 21.
        Assert.Equal(follows, Shown());
        Assert.Equal(animation == "dance", game.Log.Errors.Exists(line => line.Contains("Animation not spine: found: dance")));

        string? Shown() => Array.Find(["arrowRoot", "Labels/Prefab_DamageLabel"], path => game.Driver.Find(path) is not null);
    }

    [Fact]
    public void The_effect_scene_shows_every_figure_and_both_celebrations()
    {
        using var game = EnterEffectScene();
        // One row for each actor is enough to show every figure once.
        foreach (var row in TableManager.Require<DesignCharacter>()._data.DistinctBy(row => row._actorId))
        {
            game.Driver.WaitFor("CharacterInput").Require<UIInput>().Value = $"{row._id}";
            game.Driver.Press("CharacterSet");
        }

        foreach (var button in (string[])["Flip", "Menu/Effect", "CharacterAttackSpeed", "CharacterEnchant", "CharacterUpGrade"])
        {
            game.Driver.Press(button);
            // Gives each effect time to play out, so that an error it logs late is still caught
            // below.
            game.Wait(4);
            PopupManager.Instance.CloseAllPopup();
            game.Wait(1);
        }

        Assert.Empty(game.Log.Errors);
    }

    private static TestGame EnterEffectScene()
    {
        var game = new TestGame(BuiltContent.Folder);
        // The tables are held statically, so those from an earlier test could otherwise stay in
        // use in this scene.
        TableManager.ClearData();
        game.Enter<TestScene>(SceneNames.Test);
        return game;
    }
}
