namespace Brimoth.Pack;

/// <summary>Renders scores. A voice is the sum of a few partials that fade; a drum is a sweep and a burst of noise.</summary>
internal static class Synthesiser
{
    public const int Rate = 22050;

    /// <summary>
    /// Attack, release and decay a second; tremble of the pitch; partials as (multiple, strength). A partial fades the
    /// faster the higher it is.
    /// </summary>
    private sealed record Voice(float Attack, float Release, float Decay, float Vibrato,
        (float Multiple, float Strength)[] Partials);

    private static readonly Dictionary<string, Voice> Voices = new()
    {
        ["harp"] = new(.004f, .25f, 3.2f, 0, [(1, 1), (2, .45f), (3, .22f), (4, .1f), (5, .05f)]),
        ["bell"] = new(.002f, .6f, 2.2f, 0, [(1, 1), (2.01f, .35f), (3.02f, .3f), (5.4f, .12f)]),
        ["flute"] = new(.05f, .12f, .25f, .004f, [(1, 1), (2, .22f), (3, .08f)]),
        ["strings"] = new(.28f, .45f, 0, .003f, [(1, 1), (1.004f, .8f), (2, .42f), (2.995f, .24f), (4, .12f), (5.01f, .06f)]),
        ["horn"] = new(.06f, .16f, .4f, .002f, [(1, .8f), (2, .7f), (3, .5f), (4, .3f), (5, .16f), (6, .08f)]),
        ["bass"] = new(.008f, .1f, 1.4f, 0, [(1, 1), (2, .4f), (3, .12f)]),
        ["pipe"] = new(.03f, .2f, 0, .002f, [(1, 1), (2, .5f), (3, .1f), (4, .26f), (8, .08f)]),
        ["kick"] = new(0, 0, 0, 0, []),
        ["snare"] = new(0, 0, 0, 0, []),
        ["shaker"] = new(0, 0, 0, 0, []),
        ["wood"] = new(0, 0, 0, 0, []),
    };

    public static bool Has(string voice) => Voices.ContainsKey(voice);

    public static short[] Render(Score score)
    {
        // What rings on behind the end of a loop belongs to its start: the second of two rounds is kept.
        var length = (int)(score.Seconds * Rate);
        var rounds = score.Loops ? 2 : 1;
        var samples = new float[(length * rounds) + (score.Loops ? 0 : Rate * 6 / 10)];
        for (var round = 0; round < rounds; round++)
        {
            foreach (var note in score.Notes)
            {
                Add(samples, note, round * length);
            }
        }

        foreach (var slide in score.Slides)
        {
            Add(samples, slide);
        }

        Echo(samples, score.Notes.Count > 0 ? .3f : .12f);
        var kept = score.Loops ? samples.AsSpan(length, length) : samples;
        var peak = .001f;
        foreach (var sample in kept)
        {
            peak = MathF.Max(peak, MathF.Abs(sample));
        }

        var result = new short[kept.Length];
        var fade = score.Loops ? 1 : Rate / 50;

        // Music stays below the effects.
        var loudness = score.Loops ? .45f : .72f;
        for (var i = 0; i < result.Length; i++)
        {
            result[i] = (short)(kept[i] / peak * loudness * 32767 * MathF.Min(1, (result.Length - i) / (float)fade));
        }

        return result;
    }

    public static byte[] Wav(short[] samples)
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write("RIFF"u8);
        writer.Write(36 + (samples.Length * 2));
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (var sample in samples)
        {
            writer.Write(sample);
        }

        writer.Flush();
        return memory.ToArray();
    }

    private static void Add(float[] samples, Note note, int offset)
    {
        var start = offset + (int)(note.Start * Rate);
        var voice = Voices[note.Voice];
        if (voice.Partials.Length == 0)
        {
            Drum(samples, note.Voice, start, note.Volume);
            return;
        }

        var count = Math.Min((int)((note.Seconds + voice.Release) * Rate), samples.Length - start);
        foreach (var (multiple, strength) in voice.Partials)
        {
            if (note.Frequency * multiple > Rate * .45f)
            {
                continue;
            }

            var (phase, fade) = (0f, 1f);
            var perSample = MathF.Exp(-voice.Decay * (.6f + (.4f * multiple)) / Rate);
            for (var i = 0; i < count; i++)
            {
                var time = i / (float)Rate;
                var tremble = voice.Vibrato * MathF.Min(1, time * 2) * MathF.Sin(time * 33);
                phase += note.Frequency * multiple * (1 + tremble) / Rate;
                phase -= MathF.Floor(phase);
                fade *= perSample;
                var rest = note.Seconds + voice.Release - time;
                var envelope = MathF.Min(1, time / voice.Attack) * Math.Clamp(rest / voice.Release, 0, 1);
                samples[start + i] += MathF.Sin(phase * MathF.Tau) * envelope * fade * strength * note.Volume;
            }
        }
    }

    private static void Drum(float[] samples, string drum, int start, float volume)
    {
        var (tone, drop, toneDecay, noise, noiseDecay, bright) = drum switch
        {
            "kick" => (52f, 110f, 9f, .05f, 90f, .3f),
            "snare" => (175f, 60f, 24f, .55f, 19f, .75f),
            "wood" => (820f, 0f, 46f, .04f, 120f, .8f),
            _ => (0f, 0f, 1f, .3f, 42f, .97f),
        };
        var random = new Random(start % 7);
        var (phase, last) = (0f, 0f);
        for (var i = 0; i < Math.Min(Rate / 2, samples.Length - start); i++)
        {
            var time = i / (float)Rate;
            phase += (tone + (drop * MathF.Exp(-time * 28))) / Rate;
            var white = (random.NextSingle() * 2) - 1;
            var hiss = white - (last * bright);
            last = white;
            samples[start + i] += volume * ((tone > 0 ? MathF.Sin(phase * MathF.Tau) * MathF.Exp(-time * toneDecay) : 0)
                + (hiss * noise * MathF.Exp(-time * noiseDecay)));
        }
    }

    private static void Add(float[] samples, Slide slide)
    {
        var random = new Random(1);
        var (phase, low, start) = (0f, 0f, (int)(slide.Start * Rate));
        var count = Math.Min((int)(slide.Seconds * Rate), samples.Length - start);
        for (var i = 0; i < count; i++)
        {
            var part = i / (float)count;
            var frequency = slide.From * MathF.Pow(slide.To / slide.From, part);
            phase += frequency / Rate;
            low += ((random.NextSingle() * 2) - 1 - low) * MathF.Min(1, MathF.Tau * frequency / Rate);
            var wave = slide.Wave switch
            {
                "noise" => low * 2,
                "soft" => MathF.Sin(phase * MathF.Tau) + (.3f * MathF.Sin(phase * 2 * MathF.Tau))
                    + (.12f * MathF.Sin(phase * 3 * MathF.Tau)),
                _ => MathF.Sin(phase * MathF.Tau),
            };
            samples[start + i] += wave * slide.Volume * MathF.Min(1, i / (Rate * .004f)) * MathF.Pow(1 - part, 1.6f);
        }
    }

    /// <summary>A small room: four delays that feed back, dull like soft walls.</summary>
    private static void Echo(float[] samples, float amount)
    {
        var wet = new float[samples.Length];
        foreach (var delay in new[] { 887, 1117, 1447, 1693 })
        {
            var line = new float[delay];
            var dull = 0f;
            for (var i = 0; i < samples.Length; i++)
            {
                var back = line[i % delay];
                dull += (back - dull) * .45f;
                line[i % delay] = samples[i] + (dull * .74f);
                wet[i] += back;
            }
        }

        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] += wet[i] * amount * .25f;
        }
    }
}
