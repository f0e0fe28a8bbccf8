namespace Brimoth;

/// <summary>One looping music, and effects on top of each other. It outlives the scenes.</summary>
public sealed class SoundManager : KeptService<SoundManager>
{
    /// <summary>The most that is left of the music's volume while an effect ducks it.</summary>
    private const float HeldVolume = 0.1f;

    private readonly Dictionary<Sound, Engine.Sound> _soundList = [];
    private readonly Dictionary<string, Engine.Sound> _soundNameList = [];
    private readonly Dictionary<string, BattleSE> _battleSEList = [];

    /// <summary>A source for each piece: one that another interrupts goes on from there when its turn comes again.</summary>
    private readonly Dictionary<Sound, AudioSource> _BGMPlayers = [];
    private AudioSource _SEPlayer = null!;
    private Engine.Sound? _buttonClickSound;
    private Sound _curLoopSound;
    private float _SEPlayTime;
    private bool _initialize;

    public float _BGMVolume { get; private set; } = 1;

    public float _SEVolume { get; private set; } = 1;

    /// <summary>Null without music.</summary>
    private AudioSource? BGMPlayer => _BGMPlayers.GetValueOrDefault(_curLoopSound);

    protected override void OnCreate() => InitSoundManager();

    private void InitSoundManager()
    {
        _SEPlayer = Node.Add<AudioSource>();
        SetBGMVolume(Option.GetOption(Option.OptionType.BGMVolume, _BGMVolume));
        SetSEVolume(Option.GetOption(Option.OptionType.SEVolume, _SEVolume));
    }

    /// <summary>Finds the sounds that code names; runs at each start of the title scene.</summary>
    public void LoadSound()
    {
        _soundList.Clear();
        foreach (var sound in Enum.GetValues<Sound>())
        {
            if (sound.ToString().Split("___") is not [var folder, var name])
            {
                continue;
            }

            if ((ResManager.GetAudioClip("Common/", name) ?? ResManager.GetAudioClip($"Sound/{folder}/", name)) is { } clip)
            {
                _soundList[sound] = clip;
                if (folder == "SE")
                {
                    App.Audio.Output?.Load(clip);
                }
            }
            else
            {
                Log.ErrorFormat("{0} is not exist in Resources.", name);
            }
        }

        _buttonClickSound = ResManager.GetAudioClip("Common/", "UI_Button");
        if (_buttonClickSound is not null)
        {
            App.Audio.Output?.Load(_buttonClickSound);
        }

        _initialize = true;
    }

    /// <summary>Reads the effects of fights, gains and summons ahead, so that the very first blow is heard in time.</summary>
    public void LoadEffects()
    {
        if (App.Audio.Output is not { } output)
        {
            return;
        }

        // The table has only music beside what is loaded already.
        string[] folders = ["Sound/", "FxData/", "Summon/"];
        foreach (var clip in folders.SelectMany(ResManager.GetTypeResourcesAll<Engine.Sound>).Except(_soundList.Values))
        {
            output.Load(clip);
        }
    }

    public Engine.Sound? GetSound(Sound sound) => _soundList.GetValueOrDefault(sound);

    /// <summary>The music that is set, playing or paused.</summary>
    public Sound GetSound() => _curLoopSound;

    // ---- Music

    /// <summary>Does nothing when this music is set already, even while it is paused.</summary>
    public void PlayBGM(Sound sound)
    {
        if (sound == _curLoopSound || GetSound(sound) is not { } clip)
        {
            return;
        }

        PauseSound();
        _curLoopSound = sound;
        if (BGMPlayer is not { } player)
        {
            player = _BGMPlayers[sound] = Node.Add<AudioSource>();
            player.Loop = true;
        }

        UpdateBGMVolume();
        if (player.IsPaused)
        {
            player.Resume();
        }
        else
        {
            player.Sound = clip;
            player.Play();
        }
    }

    /// <summary>All pieces begin anew after it.</summary>
    public void StopSound()
    {
        _curLoopSound = Sound.None;
        foreach (var player in _BGMPlayers.Values)
        {
            player.Stop();
        }
    }

    public void PauseSound() => BGMPlayer?.Pause();

    public void ResumeSound() => BGMPlayer?.Resume();

    private void UpdateBGMVolume() => BGMPlayer?.Volume = _SEPlayTime > 0 ? Math.Min(HeldVolume, _BGMVolume) : _BGMVolume;

    // ---- Effects

    public void PlaySE(Sound sound)
    {
        if (!_initialize || GetSound(sound) is not { } clip)
        {
            return;
        }

        if (sound is Sound.SE_BGOff___Battle_Lose or Sound.SE_BGOff___Battle_Win)
        {
            PauseSound();
        }

        PlayOnce(clip);
    }

    /// <summary>By name alone. The folder in which it is found tells whether its first sound ducks the music.</summary>
    public void PlaySE(string name)
    {
        if (!_soundNameList.TryGetValue(name, out var clip))
        {
            if ((clip = ResManager.GetAudioClip("Sound/SE/", name)) is null)
            {
                if ((clip = ResManager.GetAudioClip("Sound/SE_BGHold/", name)) is not null)
                {
                    _SEPlayTime = clip.Seconds;
                    UpdateBGMVolume();
                }
                else if ((clip = ResManager.GetAudioClip("Sound/SE_BGOff/", name)) is not null)
                {
                    PauseSound();
                }
                else if ((clip = ResManager.GetAudioClip("Common/", name)) is null)
                {
                    return;
                }
            }

            _soundNameList[name] = clip;
        }

        PlayOnce(clip);
    }

    /// <summary>Lets the player hear the volume that he chose.</summary>
    public void PlayCheckSE()
    {
        if (_initialize && _buttonClickSound is { } clip)
        {
            PlayOnce(clip);
        }
    }

    /// <summary>However many fighters make it, it stays a sound among others.</summary>
    /// <param name="isCrowd">False for what the player does himself: all of it is heard that doesn't come too fast.</param>
    public void PlayBattleSE(string folder, string name, bool isCrowd = true)
    {
        if (FindBattleSE(folder, name) is { } effect && effect.IsDue(isCrowd))
        {
            effect.Play(_SEPlayer, _SEVolume);
        }
    }

    public void PlayBattleSEOverlap(string folder, string name) => FindBattleSE(folder, name)?.Play(_SEPlayer, _SEVolume);

    private BattleSE? FindBattleSE(string folder, string name)
    {
        if (!_battleSEList.TryGetValue(name, out var effect) && BattleSE.Find(folder, name) is { } found)
        {
            _battleSEList[name] = effect = found;
        }

        return effect;
    }

    public void StopAllSE()
    {
        _SEPlayTime = 0;
        UpdateBGMVolume();
        if (_initialize)
        {
            _SEPlayer.Stop();
        }
    }

    // The source has the volume too: the setting counts twice, which makes its lower half finer.
    private void PlayOnce(Engine.Sound clip) => _SEPlayer.PlayOnce(clip, _SEVolume);

    protected override void OnUpdate()
    {
        if (_SEPlayTime > 0 && (_SEPlayTime -= Time.Delta) <= 0)
        {
            _SEPlayTime = 0;
            UpdateBGMVolume();
            ResumeSound();
        }
    }

    // ---- Volumes

    public float GetBGMVolume() => _BGMVolume;

    public float GetSEVolume() => _SEVolume;

    public void SetBGMVolume(float volume)
    {
        _BGMVolume = volume;
        UpdateBGMVolume();
    }

    public void SetSEVolume(float volume) => _SEPlayer.Volume = _SEVolume = volume;

    public void SaveVolum()
    {
        Option.SetOption(Option.OptionType.BGMVolume, _BGMVolume);
        Option.SetOption(Option.OptionType.SEVolume, _SEVolume);
    }

    /// <summary>Gives every button at or below the node its click.</summary>
    public void UpdateButtonSound(Node root)
    {
        foreach (var button in root.AllBelow<UIButton>())
        {
            button.ClickSound = _buttonClickSound;
            button.ClickVolume = _SEVolume;
        }
    }

    // ---- Application

    protected override void OnPause()
    {
        if (_initialize && _curLoopSound != Sound.None)
        {
            PauseSound();
        }
    }

    protected override void OnResume()
    {
        if (_initialize)
        {
            ResumeSound();
        }
    }
}
