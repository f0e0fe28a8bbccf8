/*
 * Renders one take of a score to the bytes of an Ogg Vorbis file. Render adds the notes and then
 * the slides to one Mix, finishes it and hands both channels to Encode, which pads them, feeds the
 * encoder in blocks and gathers the pages in memory. Notes are played without regard to the take;
 * slides are varied and panned from the second one on.
 */
using OggVorbisEncoder;

namespace Brimoth.Pack;

/// <summary>Plays a score into a file.</summary>
internal static class Synthesiser
{
    /// <summary>The encoder drops so many samples at the start.</summary>
    private const int LeadInSamples = 1024;

    private const float TakePan = .35f;

    public static byte[] Render(Score score, int take)
    {
        // The seed is the take, so the same score and take get the same variations again.
        var random = new Random(take);

        // A crowd stands to the left and to the right.
        var pan = take == 1 ? 0 : take % 2 == 0 ? -TakePan : TakePan;
        var mix = new Mix(score.Seconds, score.Loops);
        var instruments = new Instruments();
        foreach (var note in score.Notes)
        {
            instruments.Play(mix, note);
        }

        foreach (var slide in score.Slides)
        {
            var varied = take > 1 ? slide.Vary(random) : slide;
            mix.Add(Slide(varied, take), varied.Start, varied.Volume, pan, .03f);
        }

        mix.Finish(score.Volume);
        return Encode(mix.Left, mix.Right, score.Loops);
    }

    private static float[] Slide(Slide slide, int seed)
    {
        var random = new Random(seed);
        var (phase, low, lower, rumble) = (0f, 0f, 0f, 0f);
        var samples = new float[(int)(slide.Seconds * Instruments.SampleRate)];
        for (var i = 0; i < samples.Length; i++)
        {
            var part = i / (float)samples.Length;
            // Glides by ratio, not by difference: from 400 to 100 the middle is 200, not 250. From
            // is a divisor and must not be zero.
            var frequency = slide.From * MathF.Pow(slide.To / slide.From, part);
            // Counted in cycles and summed sample by sample, so the wave stays unbroken while the
            // frequency changes.
            phase += frequency / Instruments.SampleRate;

            // Twice through the same filter: noise without a hard edge.
            var k = MathF.Min(1, MathF.Tau * frequency / Instruments.SampleRate);
            low += ((random.NextSingle() * 2) - 1 - low) * k;
            lower += (low - lower) * k;
            // A slower third stage; taking it away from lower removes the deepest part, which
            // gives "air".
            rumble += (lower - rumble) * k / 3;
            var wave = slide.Wave switch
            {
                "noise" => lower * 3,
                "air" => (lower - rumble) * 5,
                "soft" => MathF.Sin(phase * MathF.Tau) + (.3f * MathF.Sin(phase * 2 * MathF.Tau))
                    + (.12f * MathF.Sin(phase * 3 * MathF.Tau)),
                _ => MathF.Sin(phase * MathF.Tau),
            };
            // Rises from silence within 5 ms and falls back towards it, so that neither end
            // clicks; halfway through, about a third of the volume is left.
            samples[i] = wave * MathF.Min(1, i / (Instruments.SampleRate * .005f)) * MathF.Pow(1 - part, 1.6f);
        }

        return samples;
    }

    private static byte[] Encode(float[] left, float[] right, bool loops)
    {
        float[][] samples = [WithLeadIn(left), WithLeadIn(right)];
        var info = VorbisInfo.InitVariableBitRate(2, Instruments.SampleRate, .1f);
        var stream = new OggStream(1);
        var file = new MemoryStream();
        // The three headers must come first and in this order, and the forced flush lets the audio
        // start on a new page.
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(force: true);
        var state = ProcessingState.Create(info);
        for (var at = 0; at < samples[0].Length; at += LeadInSamples)
        {
            state.WriteData(samples, Math.Min(LeadInSamples, samples[0].Length - at), at);
            Drain();
        }

        // Makes the encoder release what it still holds; the forced flush then writes the last
        // page, full or not.
        state.WriteEndOfStream();
        Drain();
        Flush(force: true);
        return file.ToArray();

        // What comes before a loop is its own end.
        float[] WithLeadIn(float[] channel) => [.. loops ? channel[^LeadInSamples..] : new float[LeadInSamples], .. channel];

        void Drain()
        {
            while (!stream.Finished && state.PacketOut(out var packet))
            {
                stream.PacketIn(packet);
                Flush(force: false);
            }
        }

        void Flush(bool force)
        {
            while (stream.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
