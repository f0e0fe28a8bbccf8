namespace Brimoth.Engine;

/// <summary>Plays one sound, or one-shots on top of each other.</summary>
public sealed class AudioSource : Component
{
    /// <summary>Kept because a destroyed component can no longer reach the app.</summary>
    [NotCopied]
    private ISoundOutput? _output;

    [NotCopied]
    private object? _token;

    /// <summary>On the real clock; while paused, the seconds that are left.</summary>
    [NotCopied]
    private double _endsAt;

    [NotCopied]
    private readonly List<(object Token, double EndsAt)> _oneShots = [];

    private float _volume = 1;

    public Sound? Sound { get; set; }

    public bool Loop { get; set; }

    /// <summary>Starts whenever the node becomes active.</summary>
    public bool PlayOnEnable { get; set; }

    /// <summary>1 as recorded, 2 an octave higher. It counts from the next start.</summary>
    public float Pitch { get; set; } = 1;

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
            _token = _output?.Play(sound, _volume * App.Audio.Volume, Loop, Pitch);
        }
    }

    /// <summary>Plays on top of what is already playing; <see cref="Stop"/> ends these too.</summary>
    /// <param name="pitch">1 as recorded, 2 an octave higher.</param>
    public void PlayOnce(Sound sound, float volume = 1, float pitch = 1)
    {
        for (var i = _oneShots.Count - 1; i >= 0; i--)
        {
            if (_oneShots[i].EndsAt <= Time.RealNow)
            {
                _oneShots.RemoveAt(i);
            }
        }

        _output = App.Audio.Output;
        if (_output?.Play(sound, _volume * volume * App.Audio.Volume, loop: false, pitch) is { } token)
        {
            _oneShots.Add((token, Time.RealNow + sound.Seconds));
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

        foreach (var (token, _) in _oneShots)
        {
            _output?.Stop(token);
        }

        _oneShots.Clear();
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

    /// <summary>Only a loop ends with its node. Other sounds ring out: most outlast the motion that they belong to.</summary>
    protected internal override void OnDisable()
    {
        if (Loop)
        {
            Stop();
        }
    }
}
