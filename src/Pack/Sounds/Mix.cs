namespace Brimoth.Pack;

/// <summary>
/// The stereo mix of all notes, with reverb. In a loop, what rings on past the end wraps around to the start.
/// </summary>
internal sealed class Mix(float seconds, bool loops)
{
    private const int SampleRate = Instruments.SampleRate;

    /// <summary>Added to a sound that does not loop, so that the reverb can fade.</summary>
    private const float TailSeconds = 2.2f;

    /// <summary>
    /// Loudness of music and of effects, as weighted RMS. Effects stand out, and both leave headroom: in a fight the sound card adds
    /// the music and half a dozen effects.
    /// </summary>
    private const float MusicLevel = .073f;
    private const float EffectLevel = .138f;
    private const float Peak = .7f;

    private readonly float[] _reverbSend = NewChannel(seconds, loops);

    public float[] Left { get; private set; } = NewChannel(seconds, loops);

    public float[] Right { get; private set; } = NewChannel(seconds, loops);

    public void Add(float[] samples, float start, float volume, float pan, float reverb)
    {
        var (left, right) = (volume * MathF.Sqrt((1 - pan) / 2), volume * MathF.Sqrt((1 + pan) / 2));
        var at = (int)(start * SampleRate);
        foreach (var sample in samples)
        {
            if (at >= Left.Length)
            {
                if (!loops)
                {
                    return;
                }

                at -= Left.Length;
            }

            Left[at] += sample * left;
            Right[at] += sample * right;
            _reverbSend[at] += sample * volume * reverb;
            at++;
        }
    }

    /// <summary>Adds the reverb, normalises the loudness and trims the trailing silence.</summary>
    public void Finish(float volume)
    {
        AddReverb(Left, 0);
        AddReverb(Right, 23);
        var gain = volume * (loops ? MusicLevel : EffectLevel) / Loudness();
        for (var i = 0; i < Left.Length; i++)
        {
            Left[i] = SoftClip(Left[i] * gain);
            Right[i] = SoftClip(Right[i] * gain);
        }

        if (!loops)
        {
            TrimSilence();
        }
    }

    private static float[] NewChannel(float seconds, bool loops) => new float[(int)((seconds + (loops ? 0 : TailSeconds)) * SampleRate)];

    /// <summary>Loud moments are rounded off rather than cut.</summary>
    private static float SoftClip(float value) => MathF.Abs(value) < .5f ? value
        : MathF.CopySign(.5f + ((Peak - .5f) * MathF.Tanh((MathF.Abs(value) - .5f) / (Peak - .5f))), value);

    private void TrimSilence()
    {
        var length = Left.Length;
        while (length > SampleRate / 20 && MathF.Abs(Left[length - 1]) < .001f && MathF.Abs(Right[length - 1]) < .001f)
        {
            length--;
        }

        var fade = SampleRate / 25;
        (Left, Right) = (Left[..length], Right[..length]);
        for (var i = 0; i < Math.Min(fade, length); i++)
        {
            Left[^(i + 1)] *= i / (float)fade;
            Right[^(i + 1)] *= i / (float)fade;
        }
    }

    /// <summary>
    /// A Schroeder reverb: eight damped comb filters, then four all-pass filters. A loop is primed with its own end.
    /// </summary>
    private void AddReverb(float[] channel, int offset)
    {
        int[] combs = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617];
        int[] allPasses = [556, 441, 341, 225];
        var (lines, damped) = (combs.Select(c => new float[c + offset]).ToArray(), new float[combs.Length]);
        var allPassLines = allPasses.Select(b => new float[b + offset]).ToArray();
        var (at, allPassAt) = (new int[combs.Length], new int[allPasses.Length]);
        var feedback = loops ? .82f : .74f;
        for (var i = loops ? -Math.Min(channel.Length, 4 * SampleRate) : 0; i < channel.Length; i++)
        {
            var input = _reverbSend[i < 0 ? i + channel.Length : i] * .06f;
            var sum = 0f;
            for (var c = 0; c < lines.Length; c++)
            {
                var line = lines[c];
                var delayed = line[at[c]];
                damped[c] += (delayed - damped[c]) * .55f;
                line[at[c]] = input + (damped[c] * feedback);
                at[c] = at[c] + 1 == line.Length ? 0 : at[c] + 1;
                sum += delayed;
            }

            for (var b = 0; b < allPassLines.Length; b++)
            {
                var line = allPassLines[b];
                var delayed = line[allPassAt[b]];
                line[allPassAt[b]] = sum + (delayed * .5f);
                allPassAt[b] = allPassAt[b] + 1 == line.Length ? 0 : allPassAt[b] + 1;
                sum = delayed - sum;
            }

            if (i >= 0)
            {
                channel[i] += sum * 1.6f;
            }
        }
    }

    /// <summary>
    /// The ear hardly hears low notes, and high ones best. Music counts as a whole, pauses left out; an effect counts by its loudest
    /// fifth of a second.
    /// </summary>
    private float Loudness()
    {
        var length = SampleRate / 5;
        var parts = new List<float>();
        var (left, right, sum) = (new EarFilter(), new EarFilter(), 0f);
        for (var i = 0; i < Left.Length; i++)
        {
            sum += (left.Power(Left[i]) + right.Power(Right[i])) / 2;
            if ((i + 1) % length == 0 || i + 1 == Left.Length)
            {
                parts.Add(MathF.Sqrt(sum / length));
                sum = 0;
            }
        }

        var loudest = parts.Max();
        return Math.Max(1e-5f, loops ? parts.Where(p => p > loudest * .2f).Average() : loudest);
    }

    /// <summary>A high-pass at 200 Hz, and a shelf that lifts what lies above 2 kHz.</summary>
    private struct EarFilter
    {
        private float _low;
        private float _middle;

        public float Power(float sample)
        {
            _low += (sample - _low) * .03f;
            _middle += (sample - _middle) * .25f;
            var weighted = sample - _low + (.7f * (sample - _middle));
            return weighted * weighted;
        }
    }
}
