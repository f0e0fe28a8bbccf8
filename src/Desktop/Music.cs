using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;
using NVorbis;

namespace Brimoth.Desktop;

/// <summary>An Ogg Vorbis file that starts again when it ends, streamed while it plays: a whole one takes 20 MB.</summary>
internal sealed class Music : IDisposable
{
    private const double BufferSeconds = 0.4;

    /// <summary>Enough queued buffers to outlast a stalled frame.</summary>
    private const int BuffersAhead = 5;

    /// <summary>A loop begins in the middle of a wave, which would click at its first start. Counts both channels.</summary>
    private const int FadeInSamples = 512;

    private readonly Engine.Sound _sound;
    private VorbisReader? _reader;
    private DynamicSoundEffectInstance? _output;
    private float[] _samples = [];
    private byte[] _buffer = [];
    private Task _decoding;

    public Music(Engine.Sound sound)
    {
        _sound = sound;
        _decoding = Task.Run(Decode);
    }

    /// <summary>Null until there is something to hear.</summary>
    public DynamicSoundEffectInstance? Instance { get; private set; }

    /// <summary>Once a frame: submits the buffer that was decoded meanwhile.</summary>
    public void Update()
    {
        if (_decoding.IsCompleted && !(Instance?.PendingBufferCount >= BuffersAhead))
        {
            _decoding.GetAwaiter().GetResult();
            Instance = _output!;
            Instance.SubmitBuffer(_buffer);
            _decoding = Task.Run(Decode);
        }
    }

    public void Dispose()
    {
        Instance?.Dispose();
        _decoding.ContinueWith(
            _ =>
            {
                _output?.Dispose();
                _reader?.Dispose();
            },
            TaskScheduler.Default);
    }

    private void Decode()
    {
        var fadeIn = _reader is null ? FadeInSamples : 0;
        if (_reader is null)
        {
            _reader = new VorbisReader(_sound.Open());
            _samples = new float[(int)(_reader.SampleRate * BufferSeconds) * _reader.Channels];
            _buffer = new byte[_samples.Length * sizeof(short)];

            // The first one opens the sound card, which takes longer than a frame.
            _output = new DynamicSoundEffectInstance(_reader.SampleRate, (AudioChannels)_reader.Channels);
        }

        for (var count = 0; count < _samples.Length;)
        {
            // The last packet holds more than belongs to the sound.
            var rest = (int)Math.Min(_samples.Length - count, (_reader.TotalSamples - _reader.SamplePosition) * _reader.Channels);
            var read = rest > 0 ? _reader.ReadSamples(_samples, count, rest) : 0;
            count += read;
            if (read == 0)
            {
                _reader.SamplePosition = _reader.SamplePosition > 0 ? 0 : throw new InvalidDataException("It is empty.");
            }
        }

        for (var i = 0; i < fadeIn; i++)
        {
            _samples[i] *= i / (float)fadeIn;
        }

        var output = MemoryMarshal.Cast<byte, short>(_buffer.AsSpan());
        for (var i = 0; i < output.Length; i++)
        {
            output[i] = (short)(Math.Clamp(_samples[i], -1, 1) * short.MaxValue);
        }
    }
}
