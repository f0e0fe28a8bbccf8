namespace Brimoth;

/// <summary>One looping music, and effects on top of each other. It outlives the scenes.</summary>
public sealed class SoundManager : KeptService<SoundManager>
{
    /// <summary>The most that is left of the music's volume while an effect ducks it.</summary>
    private const float HeldVolume = 0.1f;

    /// <summary>Seconds before the same battle effect sounds again.</summary>
    private const float BattlePause = 0.1f;

    /// <summary>How far the pitch of battle effects varies, so that no two blows sound the same.</summary>
    private const float BattlePitchRange = 0.05f;

    private readonly Dictionary<Sound, Engine.Sound> _soundList = [];
    private readonly Dictionary<string, Engine.Sound> _soundNameList = [];
    private readonly Dictionary<string, double> _battleSEList = [];

    /// <summary>Its own, since the game's draws must not depend on what is heard.</summary>
    private readonly Random _pitches = new(Seed: 1);
    private AudioSource _BGMPlayer = null!;
    private AudioSource _SEPlayer = null!;
    private Engine.Sound? _buttonClickSound;
    private Sound _curLoopSound;
    private float _SEPlayTime;
    private bool _initialize;

    public float _BGMVolume { get; private set; } = 1;

    public float _SEVolume { get; private set; } = 1;

    protected override void OnCreate() => InitSoundManager();

    private void InitSoundManager()
    {
        _BGMPlayer = Node.Add<AudioSource>();
        _SEPlayer = Node.Add<AudioSource>();
        _BGMPlayer.Loop = true;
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
            }
            else
            {
                Log.ErrorFormat("{0} is not exist in Resources.", name);
            }
        }

        _buttonClickSound = ResManager.GetAudioClip("Common/", "UI_Button");
        _initialize = true;
    }

    public Engine.Sound? GetSound(Sound sound) => _soundList.GetValueOrDefault(sound);

    /// <summary>The music that is set, playing or paused.</summary>
    public Sound GetSound() => _curLoopSound;

    // ---- Music

    /// <summary>Does nothing when this music is set already, even while it is paused.</summary>
    public void PlayBGM(Sound sound)
    {
        if (sound != _curLoopSound && GetSound(sound) is { } clip)
        {
            StopSound();
            _curLoopSound = sound;
            _BGMPlayer.Sound = clip;
            _BGMPlayer.Play();
        }
    }

    public void StopSound()
    {
        _curLoopSound = Sound.None;
        _BGMPlayer.Stop();
    }

    public void PauseSound() => _BGMPlayer.Pause();

    public void ResumeSound()
    {
        if (_curLoopSound != Sound.None && !_BGMPlayer.IsPlaying)
        {
            _BGMPlayer.Resume();
        }
    }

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
                    _BGMPlayer.Volume = Math.Min(HeldVolume, _BGMVolume);
                    _SEPlayTime = clip.Seconds;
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

    /// <summary>Each name at most once in a tenth of a second, however many fighters make it.</summary>
    public void PlayBattleSE(string folder, string name)
    {
        if ((!_battleSEList.TryGetValue(name, out var free) || Time.Now >= free)
            && ResManager.GetAudioClip(folder, name) is { } clip)
        {
            PlayVaried(clip);
            _battleSEList[name] = Time.Now + BattlePause;
        }
    }

    public void PlayBattleSEOverlap(string folder, string name)
    {
        if (ResManager.GetAudioClip(folder, name) is { } clip)
        {
            PlayVaried(clip);
        }
    }

    public void StopAllSE()
    {
        _SEPlayTime = 0;
        _BGMPlayer.Volume = _BGMVolume;
        if (_initialize)
        {
            _SEPlayer.Stop();
        }
    }

    // The source has the volume too: the setting counts twice, which makes its lower half finer.
    private void PlayOnce(Engine.Sound clip, float pitch = 1) => _SEPlayer.PlayOnce(clip, _SEVolume, pitch);

    private void PlayVaried(Engine.Sound clip) => PlayOnce(clip, 1 + (BattlePitchRange * ((2 * _pitches.NextSingle()) - 1)));

    protected override void OnUpdate()
    {
        if (_SEPlayTime > 0 && (_SEPlayTime -= Time.Delta) <= 0)
        {
            _SEPlayTime = 0;
            _BGMPlayer.Volume = _BGMVolume;
            ResumeSound();
        }
    }

    // ---- Volumes

    public float GetBGMVolume() => _BGMVolume;

    public float GetSEVolume() => _SEVolume;

    public void SetBGMVolume(float volume) => _BGMPlayer.Volume = _BGMVolume = volume;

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
