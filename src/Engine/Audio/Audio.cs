namespace Brimoth.Engine;

/// <summary>A sound by name. Its length is known without a sound card.</summary>
public sealed class Sound(string name, float seconds, Func<Stream>? open)
{
    public string Name { get; } = name;

    public float Seconds { get; } = seconds;

    public bool IsVorbis { get; init; }

    /// <summary>The file's bytes: Ogg Vorbis or WAV.</summary>
    public Stream? Open() => open?.Invoke();

    /// <summary>What the player keeps for this sound.</summary>
    public object? Handle { get; set; }
}

/// <summary>Plays the orders. The desktop has one for the sound card; without it the game is silent and goes on.</summary>
public interface ISoundOutput
{
    /// <summary>Starts a sound and returns a token for the calls below.</summary>
    object? Play(Sound sound, float volume, bool loop);

    void SetVolume(object? token, float volume);

    void Pause(object? token);

    void Resume(object? token);

    void Stop(object? token);
}

public sealed class Audio(App app)
{
    private float _volume = 1;

    public ISoundOutput? Output { get; set; }

    /// <summary>Over all sources: 0 while asleep and during a break.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            if (_volume != value)
            {
                _volume = value;
                foreach (var source in app.Root.AllBelow<AudioSource>())
                {
                    source.Refresh();
                }
            }
        }
    }
}

/// <summary>Plays one sound, or one-shots on top of each other.</summary>
public sealed class AudioSource : Component
{
    /// <summary>What plays the token; the dead have no game to ask.</summary>
    [NotCopied]
    private ISoundOutput? _output;

    [NotCopied]
    private object? _token;

    /// <summary>On the real clock; while paused, the seconds that are left.</summary>
    [NotCopied]
    private double _endsAt;

    [NotCopied]
    private readonly List<(object Token, double EndsAt)> _once = [];

    private float _volume = 1;

    public Sound? Sound { get; set; }

    public bool Loop { get; set; }

    /// <summary>Starts whenever the node becomes active.</summary>
    public bool PlayOnEnable { get; set; }

    [field: NotCopied]
    public bool IsPaused { get; private set; }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            Refresh();
        }
    }

    /// <summary>Runs on the length of the file, so it is right without a sound card too.</summary>
    public bool IsPlaying => Sound is not null && !IsPaused && (Loop ? _endsAt > 0 : Time.RealNow < _endsAt);

    public void Play()
    {
        Stop();
        if (Sound is { } sound)
        {
            _endsAt = Time.RealNow + sound.Seconds;
            _output = App.Audio.Output;
            _token = _output?.Play(sound, _volume * App.Audio.Volume, Loop);
        }
    }

    /// <summary>Over whatever sounds already; <see cref="Stop"/> ends these too.</summary>
    public void PlayOnce(Sound sound, float volume = 1)
    {
        for (var i = _once.Count - 1; i >= 0; i--)
        {
            if (_once[i].EndsAt <= Time.RealNow)
            {
                _once.RemoveAt(i);
            }
        }

        _output = App.Audio.Output;
        if (_output?.Play(sound, _volume * volume * App.Audio.Volume, loop: false) is { } token)
        {
            _once.Add((token, Time.RealNow + sound.Seconds));
        }
    }

    public void Pause()
    {
        if (!IsPaused)
        {
            IsPaused = true;
            _endsAt -= Time.RealNow;
            _output?.Pause(_token);
        }
    }

    public void Resume()
    {
        if (IsPaused)
        {
            IsPaused = false;
            _endsAt += Time.RealNow;
            _output?.Resume(_token);
        }
    }

    public void Stop()
    {
        if (_token is not null)
        {
            _output?.Stop(_token);
        }

        foreach (var (token, _) in _once)
        {
            _output?.Stop(token);
        }

        _once.Clear();
        _token = null;
        _endsAt = 0;
        IsPaused = false;
    }

    internal void Refresh()
    {
        if (_token is not null)
        {
            _output?.SetVolume(_token, _volume * App.Audio.Volume);
        }
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable)
        {
            Play();
        }
    }

    protected internal override void OnDisable() => Stop();
}
