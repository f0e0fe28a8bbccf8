/*
 * Sounds are kept as voices that only move on when Update runs, once a frame. Play adds a voice
 * and returns it as the token for the later calls; Update starts it once its data is there, moves
 * its fades along and removes it when it has ended. Effects are decoded by a background task kept
 * in the sound's Handle, while looping Vorbis goes through Music. Calls on a voice pass through
 * Guard, which turns exceptions into silence or the end of that voice.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Brimoth.Engine;
using Microsoft.Xna.Framework.Audio;
using NVorbis;

namespace Brimoth.Desktop;

/// <summary>Plays sounds; without a sound card the game is silent and goes on. One that comes back is opened again.</summary>
internal sealed class SoundCard(App app) : ISoundOutput, IDisposable
{
    /// <summary>More at once is noise, and sound cards have a limit of their own.</summary>
    private const int MaxVoices = 48;

    private static readonly TimeSpan DeviceCheckInterval = TimeSpan.FromSeconds(1);

    private readonly List<Voice> _voices = [];
    private readonly HashSet<string> _broken = [];
    private readonly Queue<Engine.Sound> _toLoad = [];
    private Task _loading = Task.CompletedTask;
    /// <summary>
    /// Nothing sets this back, unlike _isLost, which each device check decides anew.
    /// </summary>
    private bool _isSilent;

    /// <summary>The sound card is gone for now.</summary>
    private bool _isLost;
    private long _deviceCheck;

    public void Load(Engine.Sound sound) => _toLoad.Enqueue(sound);

    public object? Play(Engine.Sound sound, float volume, bool loop, float pitch = 1)
    {
        // Loops get past the voice limit and a lost card, because they can't be replaced by the
        // next short sound. The null token is harmless: Guard ignores it.
        if (_isSilent || ((_isLost || _voices.Count >= MaxVoices) && !loop))
        {
            return null;
        }

        // Copies that start together are only louder.
        if (!loop && _voices.Exists(other => other.IsWaiting && other.Name == sound.Name))
        {
            return null;
        }

        // Effects are read whole, in the background, and kept.
        var voice = loop && sound.IsVorbis
            ? new Voice(sound.Name, null, new Music(sound), volume, pitch, loop)
            : new Voice(sound.Name, Fetch(sound), null, volume, pitch, loop);
        // Nothing is heard yet. The voice starts in the first Update that finds its data ready.
        _voices.Add(voice);
        return voice;
    }

    public void SetVolume(object? token, float volume) => Guard(token, v => v.SetVolume(volume));

    public void Pause(object? token) => Guard(token, static v => v.SetPaused(true));

    public void Resume(object? token) => Guard(token, static v => v.SetPaused(false));

    public void Stop(object? token) => Guard(token, static v => v.FadeOut());

    /// <summary>After each frame: starts or goes on with what has been read meanwhile, and frees what has ended.</summary>
    public void Update()
    {
        // Sounds are preloaded one at a time. A failed read counts as completed too, so it doesn't
        // block the queue; its exception stays in the task and comes out when a voice starts.
        if (!_isSilent && _loading.IsCompleted && _toLoad.TryDequeue(out var next))
        {
            _loading = Fetch(next);
        }

        // Comes before the loop, so that voices dropped for a lost card are freed in the same
        // pass.
        KeepDevice();
        // Backwards, because RemoveAt shifts the voices behind it.
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            Guard(_voices[i], static v => v.Update());
            if (_voices[i].HasEnded)
            {
                Guard(_voices[i], static v => v.Stop());
                _voices.RemoveAt(i);
            }
        }
    }

    public void Dispose()
    {
        foreach (var voice in _voices)
        {
            Guard(voice, static v => v.Stop());
        }
    }

    /// <summary>While the card is gone, music waits and all else is dropped: it would sound late.</summary>
    private void KeepDevice()
    {
        if (_isSilent || Stopwatch.GetElapsedTime(_deviceCheck) < DeviceCheckInterval)
        {
            return;
        }

        _deviceCheck = Stopwatch.GetTimestamp();
        _isLost = !SoundDevice.Keep();
        if (_isLost)
        {
            // Only marks the voices; the loop in Update disposes and removes them.
            _voices.ForEach(static voice => voice.HasEnded |= !voice.Loops);
        }
    }

    /// <summary>
    /// The task itself is cached, so a sound played while it is still being read shares that read.
    /// A failed task is kept as well, and the file isn't tried again.
    /// </summary>
    private static Task<SoundEffect> Fetch(Engine.Sound sound) =>
        (Task<SoundEffect>)(sound.Handle ??= Task.Run(() => Read(sound)));

    private static SoundEffect Read(Engine.Sound sound)
    {
        using var file = sound.Open();
        if (!sound.IsVorbis)
        {
            return SoundEffect.FromStream(file);
        }

        using var reader = new VorbisReader(file, closeOnDispose: false);
        // TotalSamples counts per channel: one second of stereo at 44,100 Hz needs 88,200 entries.
        var samples = new short[reader.TotalSamples * reader.Channels];
        var buffer = new float[4096 * reader.Channels];
        var count = 0;
        while (reader.ReadSamples(buffer) is > 0 and var read)
        {
            // Guards against a stream that yields more than it announced. If it yields less, the
            // rest of the array stays zero, which is silence.
            foreach (var sample in buffer.AsSpan(0, Math.Min(read, samples.Length - count)))
            {
                // Clamped first, since 1.2 would not fit a short. 0.5 becomes 16383, and 1.2
                // becomes 32767.
                samples[count++] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
            }
        }

        return new SoundEffect(MemoryMarshal.AsBytes(samples.AsSpan()).ToArray(), reader.SampleRate, (AudioChannels)reader.Channels);
    }

    /// <summary>
    /// Runs work on the voice behind a token. Null and foreign tokens are ignored, so callers
    /// needn't check what Play gave them.
    /// </summary>
    private void Guard(object? token, Action<Voice> work)
    {
        if (_isSilent || token is not Voice voice)
        {
            return;
        }

        try
        {
            work(voice);
        }
        catch (NoAudioHardwareException)
        {
            _isSilent = true;
            app.Log.Info("There is no sound card; the game is silent.");
        }
        catch (Exception e)
        {
            // Update then removes the voice, while the others play on. The set of names keeps a
            // sound that fails repeatedly from filling the log.
            voice.HasEnded = true;
            if (_broken.Add(voice.Name))
            {
                app.Log.Warn($"The sound \"{voice.Name}\" can't be played: {e.Message}");
            }
        }
    }

    private sealed class Voice(string name, Task<SoundEffect>? file, Music? music, float volume, float pitch, bool loop)
    {
        /// <summary>A sound that is cut off at once clicks.</summary>
        private const float FadeSeconds = 0.13f;

        /// <summary>
        /// Null until Start finds the data, and again after Stop.
        /// </summary>
        private SoundEffectInstance? _instance;

        /// <summary>The share of the volume that is heard: it falls before a pause and at the end, and rises again.</summary>
        private float _level = 1;
        private long _updated = Stopwatch.GetTimestamp();
        private bool _isPaused;
        private bool _isEnding;
        private bool _hasEnded;

        public string Name => name;

        public bool Loops => loop;

        public bool IsWaiting => _instance is null && !_hasEnded;

        public bool HasEnded
        {
            // A sound that runs out during the fade before a pause isn't ended until it is
            // resumed, so its token stays valid meanwhile.
            get => _hasEnded || (_instance is { State: SoundState.Stopped } && !_isPaused);
            set => _hasEnded = value;
        }

        public void Update()
        {
            if (_hasEnded)
            {
                return;
            }

            var seconds = (float)Stopwatch.GetElapsedTime(_updated).TotalSeconds;
            _updated = Stopwatch.GetTimestamp();
            music?.Update();
            if (_instance is null)
            {
                Start();
            }
            else if (_level != (_isPaused || _isEnding ? 0 : 1))
            {
                // At 60 frames a second each step is about 0.128, so a full fade takes 8 frames.
                // The clamp lands on exactly 0 or 1, which is what ends the fading.
                Fade(_isPaused || _isEnding ? -seconds : seconds);
            }
        }

        private void Fade(float seconds)
        {
            _level = Math.Clamp(_level + (seconds / FadeSeconds), 0, 1);
            SetVolume(volume);
            if (_level == 0)
            {
                // At zero a stopped voice has ended, while a paused one keeps its instance and
                // position.
                _hasEnded = _isEnding;
                _instance?.Pause();
            }
        }

        private void Start()
        {
            if (file is { IsCompleted: true })
            {
                // GetResult rethrows what went wrong while reading, and Guard then ends the voice.
                _instance = file.GetAwaiter().GetResult().CreateInstance();
                _instance.IsLooped = loop;
            }
            else if (music?.Instance is { } instance)
            {
                _instance = instance;
            }
            else
            {
                return;
            }

            // Volume and pitch are set before Play, so the first samples have them. A pitch of 2
            // becomes 1, 0.5 becomes -1, and 4 is held at 1.
            SetVolume(volume);

            // In octaves
            _instance.Pitch = Math.Clamp(MathF.Log2(pitch), -1, 1);
            _instance.Play();
            // Paused before its data came. Playing first brings the instance into the Paused state
            // that SetPaused looks for, and level 0 lets it fade in on resuming.
            if (_isPaused)
            {
                _level = 0;
                _instance.Pause();
            }
        }

        public void SetVolume(float value)
        {
            volume = value;
            _instance?.Volume = Math.Clamp(value * _level, 0, 1);
        }

        public void SetPaused(bool paused)
        {
            if (_isPaused == paused)
            {
                return;
            }

            // Pausing only sets the flag; Update fades the voice out and then pauses the instance.
            _isPaused = paused;

            // One that still plays would begin again.
            if (!paused && _instance is { State: SoundState.Paused })
            {
                _instance.Resume();
            }
        }

        public void FadeOut()
        {
            _isEnding = true;
            // A voice that hasn't started or is already at level 0 has nothing to fade, so Fade
            // would never run to end it.
            _hasEnded |= _instance is null || _level == 0;
        }

        public void Stop()
        {
            _hasEnded = true;
            _instance?.Dispose();
            _instance = null;
            music?.Dispose();
        }
    }
}
