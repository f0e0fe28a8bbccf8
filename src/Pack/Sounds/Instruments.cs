/*
 * Synthesises notes as mono samples and adds them to a Mix. Play seeks the voice among the
 * sustained instruments, then the plucked ones, and takes what is left for a drum, so a name that
 * fails Has makes it throw. Sustain, Pluck and Beat know nothing of the note's volume, pan or
 * reverb: Mix.Add applies these, which lets one cached array serve loud and soft notes alike. The
 * cache belongs to the instance and has no locking.
 */
namespace Brimoth.Pack;

/// <summary>Plays single notes: sums of partials, plucked strings, and drums.</summary>
internal sealed class Instruments
{
    /// <summary>
    /// Mix takes its own rate from here, so positions in the samples and in the mix agree.
    /// </summary>
    public const int SampleRate = 44100;

    /// <summary>Pitch and envelope are computed once for so many samples.</summary>
    private const int BlockSize = 64;

    /// <summary>
    /// A Decay of 0 keeps the level for as long as the note is held, and a Spread of 0 gives one
    /// voice instead of two, as for the bass.
    /// </summary>
    private static readonly Dictionary<string, Instrument> Sustained = new()
    {
        ["bell"] = new(.003f, 1.1f, 1.5f, [(1, 1), (2.003f, .28f), (3.01f, .22f), (5.42f, .1f)], .3f, .45f),
        ["flute"] = new(.07f, .16f, .1f, [(1, 1), (2, .34f), (3, .15f), (4, .05f), (5, .02f)], -.15f, .35f,
            Vibrato: .0045f, Spread: 3, Breath: .05f),
        ["reed"] = new(.05f, .13f, .1f, [(1, 1), (2, .1f), (3, .5f), (4, .1f), (5, .24f), (6, .05f), (7, .1f)], .2f, .3f,
            Vibrato: .003f, Spread: 3),
        ["strings"] = new(.3f, .55f, 0, [(1, 1), (2, .62f), (3, .42f), (4, .3f), (5, .2f), (6, .14f), (7, .1f), (8, .06f)],
            0, .5f, .003f, 11),
        ["voices"] = new(.35f, .7f, 0, [(1, .8f), (2, .75f), (3, .42f), (4, .18f), (5, .08f), (6, .12f), (7, .06f)],
            0, .6f, .005f, 14, Breath: .02f),
        ["horn"] = new(.05f, .2f, .15f, [(1, .9f), (2, .74f), (3, .56f), (4, .34f), (5, .2f), (6, .1f)], -.25f, .45f, .0025f, 5, .14f),
        ["bass"] = new(.012f, .12f, .9f, [(1, 1), (2, .34f), (3, .1f), (4, .03f)], 0, .06f, Spread: 0),
        ["pipe"] = new(.04f, .25f, 0, [(1, 1), (2, .4f), (3, .06f), (4, .16f), (8, .03f)], .15f, .45f, .002f, 5),
    };

    /// <summary>
    /// Plucked strings: how bright the pluck is (0 to 1), seconds until silence, pan, reverb, and the volume at which they accompany a
    /// flute of the same loudness. The lute is damped before the next beat.
    /// </summary>
    private static readonly Dictionary<string, (float Bright, float Seconds, float Pan, float Reverb, float Volume)> Plucked = new()
    {
        ["harp"] = (.72f, 5.5f, .25f, .35f, .5f),
        ["lute"] = (1, 1.4f, -.3f, .2f, .7f),
    };

    /// <summary>
    /// Tone, how far it falls at the start, how fast it fades; noise, its fade, and the pitches between which it lies; pan, reverb.
    /// </summary>
    private static readonly Dictionary<string, Drum> Drums = new()
    {
        ["kick"] = new(50, 75, 10, .04f, 120, 200, 1800, 0, .05f),
        ["drum"] = new(66, 42, 5.5f, .22f, 42, 90, 1300, -.1f, .4f),
        ["snare"] = new(182, 40, 30, 1.1f, 19, 1300, 6000, .1f, .2f),
        ["shaker"] = new(0, 0, 1, 2.6f, 36, 4200, 8200, .35f, .1f),
        ["wood"] = new(760, 60, 52, .05f, 160, 700, 3000, -.35f, .3f),
    };

    /// <summary>A piece has few distinct notes: each is synthesised once.</summary>
    private readonly Dictionary<(string Voice, float Frequency, float Seconds, int VoiceIndex), float[]> _cache = [];

    /// <summary>
    /// Score refuses a part whose voice fails this test.
    /// </summary>
    public static bool Has(string voice) => Sustained.ContainsKey(voice) || Plucked.ContainsKey(voice) || Drums.ContainsKey(voice);

    public void Play(Mix mix, Note note)
    {
        if (Sustained.TryGetValue(note.Voice, out var instrument))
        {
            // Two voices, slightly detuned and panned apart, make a note wide and warm.
            var voices = instrument.Spread > 0 ? 2 : 1;
            for (var voiceIndex = 0; voiceIndex < voices; voiceIndex++)
            {
                var side = voices == 1 ? 0 : (voiceIndex * 2) - 1;
                // An octave has 1200 cents, and each voice moves by half the spread, hence 2400.
                // Strings with a spread of 11 turn 440 Hz into about 438.6 and 441.4 Hz.
                var pitch = note.Frequency * MathF.Pow(2, side * instrument.Spread / 2400);
                var samples = Cached(note, voiceIndex, () => Sustain(instrument, pitch, note.Seconds, voiceIndex));
                // The bell's pan of .3 becomes -.15 and .75. The clamp matters because Mix.Add
                // takes the root of 1 - pan and 1 + pan.
                mix.Add(samples, note.Start, note.Volume / voices, Math.Clamp(instrument.Pan + (side * .45f), -1, 1), instrument.Reverb);
            }
        }
        else if (Plucked.TryGetValue(note.Voice, out var plucked))
        {
            // A plucked string rings for its own time, so the length is struck from the key and
            // long and short notes share samples.
            var samples = Cached(note with { Seconds = 0 }, 0, () => Pluck(note.Frequency, plucked.Bright, plucked.Seconds));
            mix.Add(samples, note.Start, note.Volume * plucked.Volume, plucked.Pan, plucked.Reverb);
        }
        else
        {
            // No two beats are quite the same.
            var (drum, variation) = (Drums[note.Voice], (int)(note.Start * 8) % 5);
            // The variation, 0 to 4, is both the noise seed and part of the key. A beat at 1.5 s
            // gets 12 % 5 = 2.
            var samples = Cached(note with { Seconds = 0 }, variation, () => Beat(drum, variation));
            mix.Add(samples, note.Start, note.Volume, drum.Pan, drum.Reverb);
        }
    }

    private float[] Cached(Note note, int voiceIndex, Func<float[]> play)
    {
        // The sound may depend on nothing but this key, and the shared array must not be changed
        // once it is stored.
        var key = (note.Voice, note.Frequency, note.Seconds, voiceIndex);
        return _cache.TryGetValue(key, out var known) ? known : _cache[key] = play();
    }

    private static float[] Sustain(Instrument instrument, float pitch, float seconds, int voiceIndex)
    {
        var count = (int)((seconds + instrument.Release) * SampleRate);
        var samples = new float[count];
        foreach (var (multiple, strength) in instrument.Partials)
        {
            // Stays well below half the sample rate, above which partials would fold back as false
            // tones. At 2000 Hz the flute loses its fifth partial.
            if (pitch * multiple > 9000)
            {
                continue;
            }

            // A rotating phasor: cheaper than a sine for each sample.
            var (x, y) = (1f, 0f);
            // Carried from block to block and moved in a straight line to each target, so the
            // volume has no steps that could be heard.
            var level = 0f;
            // The horn's sixth partial takes .05 + .14 = .19 s to rise, its first only .05 s.
            var attack = instrument.Attack + (instrument.Bloom * (multiple - 1) / 5);
            // Higher partials fade faster: the first at Decay itself, the second at 1.45 times
            // that.
            var decay = instrument.Decay * (.55f + (.45f * multiple));
            for (var start = 0; start < count; start += BlockSize)
            {
                var time = start / (float)SampleRate;
                // Sets in after .15 s and is full at about .48 s, at some 5 Hz. The second voice
                // runs 2 radians ahead, so the two don't waver together.
                var vibrato = instrument.Vibrato * Math.Clamp((time - .15f) * 3, 0, 1) * MathF.Sin((time * 32) + (voiceIndex * 2));
                var (sin, cos) = MathF.SinCos(MathF.Tau * pitch * multiple * (1 + vibrato) / SampleRate);
                var end = Math.Min(start + BlockSize, count);
                var target = strength * Envelope(end / (float)SampleRate, attack, seconds, instrument.Release) * MathF.Exp(-decay * time);
                var slope = (target - level) / (end - start);
                for (var i = start; i < end; i++)
                {
                    (x, y) = ((x * cos) - (y * sin), (x * sin) + (y * cos));
                    level += slope;
                    samples[i] += y * level;
                }
            }
        }

        if (instrument.Breath > 0)
        {
            AddBreathNoise(samples, instrument, pitch, seconds);
        }

        return samples;
    }

    /// <summary>
    /// A smooth rise times a squared fall: halfway through the attack it gives .5, halfway through
    /// the release .25. Attack and release must be above 0, as both divide.
    /// </summary>
    private static float Envelope(float time, float attack, float seconds, float release)
    {
        var rise = Math.Clamp(time / attack, 0, 1);
        var fall = Math.Clamp((seconds + release - time) / release, 0, 1);
        return rise * rise * (3 - (2 * rise)) * fall * fall;
    }

    private static void AddBreathNoise(float[] samples, Instrument instrument, float pitch, float seconds)
    {
        // Seeded by the pitch, so that a note gets the same noise in each build.
        var random = new Random((int)pitch);
        var (low, high) = (0f, 0f);
        // Coefficients of two one-pole low-passes, at 2.2 times the pitch and at the pitch. The
        // difference of their outputs is the band between; the limit of 1 keeps them from
        // overshooting.
        var (k, h) = (MathF.Min(1, MathF.Tau * pitch * 2.2f / SampleRate), MathF.Min(1, MathF.Tau * pitch / SampleRate));
        for (var i = 0; i < samples.Length; i++)
        {
            low += ((random.NextSingle() * 2) - 1 - low) * k;
            high += (low - high) * h;
            samples[i] += (low - high) * instrument.Breath * 3
                * Envelope(i / (float)SampleRate, instrument.Attack, seconds, instrument.Release);
        }
    }

    /// <summary>Karplus-Strong synthesis: a delay line that is low-pass filtered on each round trip.</summary>
    private static float[] Pluck(float pitch, float bright, float seconds)
    {
        var period = SampleRate / pitch;
        var line = Excitation(period, bright);

        // High strings fall silent sooner.
        var rest = seconds * MathF.Pow(220 / pitch, .45f);
        // The gain of one round trip, chosen so that the string falls to a thousandth after rest
        // seconds. At 220 Hz and 5.5 s that is 1210 trips of about .9943 each.
        var keep = MathF.Pow(.001f, period / SampleRate / rest);
        // The share of the previous sample in each average, from .42 for a dull pluck to .06 for
        // the brightest. More of it kills high partials sooner.
        var damp = .42f - (.36f * bright);
        var samples = new float[(int)(Math.Min(rest, 4) * SampleRate)];
        // The averaging itself delays by about damp samples; without the subtraction the note
        // would be flat.
        var delay = period - damp;
        var last = 0f;
        for (var i = 0; i < samples.Length; i++)
        {
            var at = i - delay;
            float value;
            if (at < 0)
            {
                value = line[i % line.Length];
            }
            else
            {
                var whole = (int)at;
                // The delay is seldom a whole number, and rounding it would put high notes out of
                // tune. It must exceed 1, so that whole + 1 is already computed.
                value = samples[whole] + ((samples[whole + 1] - samples[whole]) * (at - whole));
            }

            samples[i] = keep * ((value * (1 - damp)) + (last * damp));
            last = value;
        }

        FadeIn(samples);
        FadeOut(samples);
        return samples;
    }

    /// <summary>The shape of the string as it is let go; a dull pluck is smoothed more.</summary>
    private static float[] Excitation(float period, float bright)
    {
        var length = (int)period + 2;
        var line = new float[length];
        for (var i = 0; i < length; i++)
        {
            // Plucked at a fifth of its length.
            line[i] = i < period * .2f ? 2f : -.5f;
        }

        for (var round = 0; round < 2; round++)
        {
            // Starting from the last value treats the line as a ring, whose end runs smoothly into
            // its start.
            var soft = line[^1];
            for (var i = 0; i < length; i++)
            {
                line[i] = soft += (line[i] - soft) * (.12f + (.8f * bright * bright));
            }
        }

        // An offset would never be damped, and would thump under each note.
        var mean = line[..(length - 1)].Average();
        return Array.ConvertAll(line, value => value - mean);
    }

    private static void FadeIn(float[] samples)
    {
        // Two milliseconds, 88 samples: the string starts away from zero and would click.
        var fade = Math.Min(samples.Length, SampleRate / 500);
        for (var i = 0; i < fade; i++)
        {
            samples[i] *= i / (float)fade;
        }
    }

    /// <summary>A note that still rings at the end of its samples would click.</summary>
    private static void FadeOut(float[] samples)
    {
        var fade = Math.Min(samples.Length, SampleRate / 4);
        for (var i = 0; i < fade; i++)
        {
            // Counts from the end, so the very last sample is multiplied by 0.
            samples[^(i + 1)] *= i / (float)fade;
        }
    }

    private static float[] Beat(Drum drum, int seed)
    {
        var samples = new float[SampleRate * 7 / 10];
        var random = new Random(seed);
        var (phase, low, high) = (0f, 0f, 0f);
        var (k, h) = (MathF.Min(1, MathF.Tau * drum.To / SampleRate), MathF.Min(1, MathF.Tau * drum.From / SampleRate));
        for (var i = 0; i < samples.Length; i++)
        {
            var time = i / (float)SampleRate;
            // Counted in cycles and summed, because the pitch moves: the kick starts at 125 Hz and
            // is near 54 Hz after a tenth of a second.
            phase += (drum.Tone + (drum.Drop * MathF.Exp(-time * 30))) / SampleRate;
            low += ((random.NextSingle() * 2) - 1 - low) * k;
            high += (low - high) * h;
            var tone = drum.Tone > 0 ? MathF.Sin(phase * MathF.Tau) * MathF.Exp(-time * drum.Fade) : 0;
            // A drum with a tone is at full height after 1.4 ms; one of pure noise, the shaker,
            // takes 11 ms and so starts softer.
            var rise = MathF.Min(1, time * (drum.Tone > 0 ? 700 : 90));
            samples[i] = rise * (tone + ((low - high) * 2 * drum.Noise * MathF.Exp(-time * drum.NoiseFade)));
        }

        FadeOut(samples);
        return samples;
    }

    /// <summary>
    /// Fade and NoiseFade are rates, not durations: at 10 the tone falls to about 37 % in a tenth
    /// of a second.
    /// </summary>
    private sealed record Drum(
        float Tone, float Drop, float Fade, float Noise, float NoiseFade, float From, float To, float Pan, float Reverb);
}
