namespace Brimoth.Pack;

/// <summary>
/// Where all notes come together, left and right, with the hall around them. In a loop, what rings on behind the end sounds at
/// the start.
/// </summary>
internal sealed class Mix(float seconds, bool loops)
{
    private const int Rate = Instruments.Rate;

    /// <summary>Behind the end of what does not loop, for the hall.</summary>
    private const float Tail = 2.2f;

    /// <summary>Loudness of music and of effects, as the mean square of what the ear hears: effects stand out.</summary>
    private const float MusicLevel = .075f;
    private const float EffectLevel = .13f;
    private const float Peak = .89f;

    private readonly float[] _room = new float[(int)((seconds + (loops ? 0 : Tail)) * Rate)];

    public float[] Left { get; private set; } = new float[(int)((seconds + (loops ? 0 : Tail)) * Rate)];

    public float[] Right { get; private set; } = new float[(int)((seconds + (loops ? 0 : Tail)) * Rate)];

    public void Add(float[] samples, float start, float volume, float pan, float room)
    {
        var (left, right) = (volume * MathF.Sqrt((1 - pan) / 2), volume * MathF.Sqrt((1 + pan) / 2));
        var at = (int)(start * Rate);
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
            _room[at] += sample * volume * room;
            at++;
        }
    }

    /// <summary>Adds the hall, brings the piece to its loudness, and ends it where nothing more is heard.</summary>
    public void Finish(float volume)
    {
        Resound(Left, 0);
        Resound(Right, 23);
        var gain = volume * (loops ? MusicLevel : EffectLevel) / Loudness();
        for (var i = 0; i < Left.Length; i++)
        {
            Left[i] = Bend(Left[i] * gain);
            Right[i] = Bend(Right[i] * gain);
        }

        if (!loops)
        {
            End();
        }
    }

    /// <summary>Loud moments are rounded off rather than cut.</summary>
    private static float Bend(float value) => MathF.Abs(value) < .5f ? value
        : MathF.CopySign(.5f + ((Peak - .5f) * MathF.Tanh((MathF.Abs(value) - .5f) / (Peak - .5f))), value);

    private void End()
    {
        var length = Left.Length;
        while (length > Rate / 20 && MathF.Abs(Left[length - 1]) < .001f && MathF.Abs(Right[length - 1]) < .001f)
        {
            length--;
        }

        var fade = Rate / 25;
        (Left, Right) = (Left[..length], Right[..length]);
        for (var i = 0; i < Math.Min(fade, length); i++)
        {
            Left[^(i + 1)] *= i / (float)fade;
            Right[^(i + 1)] *= i / (float)fade;
        }
    }

    /// <summary>
    /// Eight echoes that feed back and four that blur them, dull like a wooden hall. A loop starts with the hall still full of
    /// its end.
    /// </summary>
    private void Resound(float[] side, int offset)
    {
        int[] combs = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617];
        int[] blurs = [556, 441, 341, 225];
        var (lines, dull) = (combs.Select(c => new float[c + offset]).ToArray(), new float[combs.Length]);
        var blurLines = blurs.Select(b => new float[b + offset]).ToArray();
        var (at, blurAt) = (new int[combs.Length], new int[blurs.Length]);
        var keep = loops ? .82f : .74f;
        for (var i = loops ? -Math.Min(side.Length, 4 * Rate) : 0; i < side.Length; i++)
        {
            var input = _room[i < 0 ? i + side.Length : i] * .06f;
            var sum = 0f;
            for (var c = 0; c < lines.Length; c++)
            {
                var line = lines[c];
                var back = line[at[c]];
                dull[c] += (back - dull[c]) * .55f;
                line[at[c]] = input + (dull[c] * keep);
                at[c] = at[c] + 1 == line.Length ? 0 : at[c] + 1;
                sum += back;
            }

            for (var b = 0; b < blurLines.Length; b++)
            {
                var line = blurLines[b];
                var back = line[blurAt[b]];
                line[blurAt[b]] = sum + (back * .5f);
                blurAt[b] = blurAt[b] + 1 == line.Length ? 0 : blurAt[b] + 1;
                sum = back - sum;
            }

            if (i >= 0)
            {
                side[i] += sum * 1.6f;
            }
        }
    }

    /// <summary>
    /// The ear hardly hears low notes. Music counts as a whole, pauses left out; an effect counts by its loudest fifth of a second.
    /// </summary>
    private float Loudness()
    {
        var length = Rate / 5;
        var parts = new List<float>();
        var (low, sum) = (0f, 0f);
        for (var i = 0; i < Left.Length; i++)
        {
            var middle = (Left[i] + Right[i]) / 2;
            low += (middle - low) * .03f;
            sum += (middle - low) * (middle - low);
            if ((i + 1) % length == 0 || i + 1 == Left.Length)
            {
                parts.Add(MathF.Sqrt(sum / length));
                sum = 0;
            }
        }

        var loudest = parts.Max();
        return Math.Max(1e-5f, loops ? parts.Where(p => p > loudest * .2f).Average() : loudest);
    }
}
