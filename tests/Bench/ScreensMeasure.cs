namespace Brimoth.Bench;

/// <summary>
/// The slowest second opening of any screen on the advanced account, against the time that a frame may take. Many samples use up
/// what they show, so each opening has a new game, which takes over the templates that the earlier ones have built.
/// </summary>
public sealed class ScreensMeasure : IMeasure
{
    /// <summary>The frame that makes the screen, and the next two, in which its first tab is filled. The slowest one counts.</summary>
    private const int FramesOfAnOpening = 3;

    /// <summary>Over all samples, so that a busy moment of the machine spoils only one opening of each. The fastest counts.</summary>
    private const int Passes = 3;
    private const int Listed = 10;

    public string Name => "screens";

    public bool IsLong => true;

    public double Allowed => 1;

    public (double Ours, double Yardstick) Run()
    {
        var samples = Sample.All.Where(sample => sample is { Popup: not null, Account: SampleAccount.Advanced, IsDev: false })
            .Take(Timing.IsDryRun ? 1 : int.MaxValue)
            .ToList();

        // The first openings compile the code and build the templates.
        samples.ForEach(sample => Open(sample));
        var passes = Enumerable.Range(0, Timing.Rounds(Passes)).Select(_ => samples.ConvertAll(Open)).ToList();
        var slowest = samples.Select((sample, i) => (sample.Name, Cost: passes.Select(pass => pass[i]).MinBy(cost => cost.Milliseconds)))
            .OrderByDescending(opening => opening.Cost.Milliseconds)
            .ToList();
        slowest.Take(Listed).ToList().ForEach(opening => Console.Error.WriteLine($"{opening.Cost}\t{opening.Name}"));
        Console.Error.WriteLine($"{samples.Count} samples measured.");
        return (slowest[0].Cost.Milliseconds, Timing.FrameMilliseconds);
    }

    private static FrameCost Open(Sample sample)
    {
        using var game = new HeadlessGame(sample.OptionsFor("english") with { KeepsTemplates = true });
        game.App.Draws = true;
        game.Step();

        // A player's game is old. Here all of it is new, and a collection that had to promote it would take a frame by itself.
        GC.Collect(generation: 1);
        var frames = new List<FrameCost>();
        var last = FrameCost.SoFar();
        game.Stepped = () =>
        {
            var cost = FrameCost.SoFar() - last;
            if (frames.Count < FramesOfAnOpening && game.App.Root.AllBelow<PopupBase>().Exists(sample.Popup!.IsInstanceOfType))
            {
                frames.Add(cost);
            }

            last = FrameCost.SoFar();
        };
        sample.Show(game);
        if (frames.Count == 0)
        {
            sample.Then?.Invoke(game);
            game.Step();
        }

        return frames.Count > 0
            ? frames.MaxBy(cost => cost.Milliseconds)
            : throw new InvalidOperationException($"{sample.Name} never opens.");
    }
}
