/*
 * Checks which sounds reach the output, when, and how loud. The constructor registers a few sounds
 * that have a name and a length but an empty stream, puts a SoundRecorder in place of the output
 * and lets the SoundManager load. Tests then call the manager or open popups, let game time pass
 * and read Playing for what sounds now and Started for what was ever begun.
 */
namespace Brimoth.Game.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly SoundRecorder _card = new();

    public SoundTests()
    {
        foreach (var (folder, name, seconds) in ((string, string, float)[])
            [("Sound/BGM/", "Title_BGM", 30), ("Sound/BGM/", "Boss_BGM", 30), ("Sound/SE_BGHold/", "Fanfare", 1), ("Battle/", "Hit", 0.3f),
            ("Battle/", "Hit_2", 0.3f)])
        {
            // The length given here decides how long a sound lasts in game time: Fanfare holds the
            // music down for one second.
            DataContainer.Instance.AddData(folder, name, typeof(Engine.Sound), new Engine.Sound(name, () => Stream.Null, () => seconds));
        }

        _game.App.Audio.Output = _card;
        Sounds.LoadSound();
    }

    private static SoundManager Sounds => SoundManager.Instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Music_steps_back_for_a_fanfare_and_comes_again()
    {
        Sounds.PlayBGM(Sound.BGM___Title_BGM);
        Sounds.PlaySE("Fanfare");
        // During the fanfare the music goes on at a tenth of its volume, and 1.1 seconds later it
        // is back at 1.
        Assert.Equal(0.1f, _card.Playing["Title_BGM"]);
        _game.Wait(1.1f);
        Assert.Equal(1, _card.Playing["Title_BGM"]);

        // Music stopped during the hold stays stopped.
        Sounds.PlayBGM(Sound.BGM___Boss_BGM);
        Assert.False(_card.Playing.ContainsKey("Title_BGM"));
        // Ends the effects but leaves the music alone.
        Sounds.StopAllSE();
        Assert.Equal(["Boss_BGM"], _card.Playing.Keys);
        Sounds.StopSound();
        // Longer than any hold, so a late return of the music would show here.
        _game.Wait(2);
        Assert.Empty(_card.Playing);
    }

    [Fact]
    public void Music_that_another_piece_interrupts_goes_on_where_it_was()
    {
        Sounds.PlayBGM(Sound.BGM___Title_BGM);
        Sounds.PlayBGM(Sound.BGM___Boss_BGM);
        Sounds.PlayBGM(Sound.BGM___Title_BGM);
        Assert.Equal(["Title_BGM"], _card.Playing.Keys);
        // A resumed piece adds nothing to Started, so a single entry proves that it was paused and
        // not begun anew.
        Assert.Single(_card.Started, sound => sound.Name == "Title_BGM");

        // StopSound forgets the paused place, and the next PlayBGM is a second start.
        Sounds.StopSound();
        Sounds.PlayBGM(Sound.BGM___Title_BGM);
        Assert.Equal(2, _card.Started.Count(sound => sound.Name == "Title_BGM"));
    }

    [Fact]
    public void A_fanfare_does_not_raise_muted_music()
    {
        Sounds.SetBGMVolume(0);
        Sounds.PlayBGM(Sound.BGM___Title_BGM);
        Sounds.PlaySE("Fanfare");
        // The hold would set 0.1, which is louder than muted music.
        Assert.Equal(0, _card.Playing["Title_BGM"]);
    }

    [Fact]
    public void Locks_and_waits_are_silent()
    {
        _game.Enter<OpenScene>();
        PopupLock.Show(0.1f);
        PopupWait.Show(hideMark: false);
        _game.Wait(0.5f);
        PopupWait.Close();
        _game.Wait(0.5f);
        Assert.False(PopupManager.Instance.CheckOpenPopup());
        Assert.Empty(_card.Started);

        // An ordinary popup does make its one sound, which shows that the silence before was not
        // for want of a sound.
        PopupManager.Instance.Show<PopupGuide>(PopupManager.PopupAnimation.Open);
        _game.Step(2);
        Assert.Single(_card.Started);
    }

    [Fact]
    public void Many_fighters_make_one_sound_that_varies()
    {
        // Three calls within 0.05 seconds count as one blow. After another 0.1 the next is heard,
        // in the other variant and at another pitch; a missing sound is passed over.
        Sounds.PlayBattleSE("Battle/", "Hit");
        Sounds.PlayBattleSE("Battle/", "Hit");
        _game.Wait(0.05f);
        Sounds.PlayBattleSE("Battle/", "Hit");
        Assert.Single(_card.Started);
        _game.Wait(0.1f);
        Sounds.PlayBattleSE("Battle/", "Hit");
        Sounds.PlayBattleSE("Battle/", "Missing");
        Assert.Equal(2, _card.Pitches.Distinct().Count());
        // Sorted, so that the test does not depend on which variant comes first.
        Assert.Equal(["Hit", "Hit_2"], _card.Started.Select(sound => sound.Name).Order());
    }

    /// <summary>
    /// In a crowd, blows 0.2 seconds apart are thinned out to 6 of 20, while at 0.95 each is heard.
    /// Outside a crowd the short pause drops none.
    /// </summary>
    [Theory]
    [InlineData(0.2f, true, 6)]
    [InlineData(0.95f, true, 20)]
    [InlineData(0.2f, false, 20)]
    public void Of_a_crowds_blows_only_some_are_heard_but_all_that_the_player_does(float pause, bool isCrowd, int heard)
    {
        for (var blow = 0; blow < 20; blow++)
        {
            Sounds.PlayBattleSE("Battle/", "Hit", isCrowd);
            _game.Wait(pause);
        }

        Assert.Equal(heard, _card.Started.Count);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Only_a_loop_ends_with_its_node(bool loops, bool ringsOut)
    {
        var source = _game.App.Root.AddChild("Sparks").Add<AudioSource>();
        (source.Sound, source.Loop) = (ResManager.GetAudioClip("Battle/", "Hit"), loops);
        source.Play();
        // A single sound rings out after its node is switched off, but a loop has no end of its
        // own and must be stopped with it.
        source.Node.SetActive(false);
        Assert.Equal(ringsOut, _card.Playing.ContainsKey("Hit"));
    }
}
