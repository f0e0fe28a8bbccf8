/*
 * Checks particle effects by counting the quads that reach the app's draw list. Play builds an
 * effect from emitters, and Quads steps the app before it counts, so successive calls add up in
 * time.
 */
namespace Brimoth.Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    private readonly TestApp _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_burst_lives_its_time_and_starts_again_when_shown_again()
    {
        var effect = Play(new EmitterFile { Image = "dot", Burst = 5, Seconds = 0, Life = [0.1f, 0.1f] });
        // The counts are taken after 1, 4 and 10 frames in all. Particles that live 0.1 s, or 6
        // frames, are there at the first two and gone at the third.
        Assert.Equal([5, 5, 0], [Quads(1), Quads(3), Quads(6)]);

        effect.Node.SetActive(false);
        Assert.Equal(0, Quads(1));
        effect.Node.SetActive(true);
        Assert.Equal(5, Quads(1));
    }

    [Fact]
    public void A_stream_goes_on_in_loops_until_it_is_told_to_end()
    {
        var effect = Play(new EmitterFile { Image = "dot", Rate = 60, Seconds = 0.5f, Loop = true, Life = [0.25f, 0.25f] });
        // 60 particles a second that live 0.25 s make about 15 at a time. The 2 s span four loops.
        Assert.InRange(Quads(120), 13, 17);
        effect.Emits = false;
        // 20 frames outlast the 0.25 s of the last particle.
        Assert.Equal(0, Quads(20));
    }

    [Fact]
    public void A_missing_picture_is_named_once_and_the_rest_plays()
    {
        Play(new EmitterFile { Image = "none", Burst = 1 }, new EmitterFile { Image = "dot", Burst = 1 });
        Assert.Equal(1, Quads(5));
        // Five frames were drawn, yet the missing picture gives one line.
        Assert.Contains("none", Assert.Single(_test.Log.Lines));
    }

    private Particles Play(params EmitterFile[] emitters)
    {
        _test.WriteAtlas("Sparks");
        // Quads reads the draw list that a step fills, which needs drawing switched on.
        _test.App.Draws = true;
        var effect = _test.Root.AddChild("Effect").Add<Particles>();
        effect.File = new EffectFile { Name = "Test", Atlas = "Fx/Sparks", Emitters = emitters };
        return effect;
    }

    private int Quads(int frames)
    {
        _test.Step(frames);
        return _test.App.DrawList.QuadCount;
    }
}
