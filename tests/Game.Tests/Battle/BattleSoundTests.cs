namespace Brimoth.Game.Tests;

public sealed class BattleSoundTests
{
    private const int StoryStage = 10;
    private const string Road = "Normal_BGM";

    private readonly SoundRecorder _card = new();

    [Fact]
    public void The_music_goes_on_from_stage_to_stage()
    {
        using var game = Listen(SampleAccount.New);
        game.Fights = true;
        game.Until(() => game.Battle is { IsPlaying: true, _designStage._stage: 2 }, "the second stage has begun", seconds: 60);

        Assert.Single(_card.Started, sound => sound.Name == Road);
        Assert.Contains(Road, _card.Playing.Keys);
    }

    [Fact]
    public void A_story_has_music_of_its_own_and_then_the_roads_goes_on()
    {
        using var game = Listen(SampleAccount.New);
        game.EnterStage(StoryStage);
        game.Until(() => game.Shows("Skip"), "the story is told");
        Assert.Equal("Intro_BGM", Assert.Single(_card.Playing.Keys, name => name.EndsWith("_BGM", StringComparison.Ordinal)));

        game.Press("Skip");
        game.Until(() => game.Battle!.IsPlaying, "the fight goes on");
        Assert.Equal(Road, Assert.Single(_card.Playing.Keys, name => name.EndsWith("_BGM", StringComparison.Ordinal)));
        Assert.Single(_card.Started, sound => sound.Name == Road);
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(typeof(PopupShop), false)]
    [InlineData(typeof(PopupCharacter10GatchaResult), false)]
    [InlineData(typeof(PopupTown), false)]
    [InlineData(typeof(PopupOption), true)]
    public void A_fight_is_heard_only_while_it_is_in_sight(Type? screen, bool isHeard)
    {
        using var game = Listen(SampleAccount.Advanced);
        game.EnterStage(1);
        game.Until(() => game.Battle!.IsPlaying, "the fight has begun");
        if (screen is not null)
        {
            PopupManager.Instance.Show(screen, PopupManager.PopupAnimation.None);
        }

        game.Wait(1);
        _card.Started.Clear();
        game.Wait(10);
        Assert.Equal(isHeard, _card.Started.Count > 0);
    }

    private HeadlessGame Listen(SampleAccount account)
    {
        var game = new HeadlessGame(account);
        game.App.Audio.Output = _card;
        SoundManager.Instance.StopSound();
        MainScene.Current!.PlayBGM();
        return game;
    }
}
