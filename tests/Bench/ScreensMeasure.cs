using System.Diagnostics;
using Brimoth.Engine;
using Brimoth.Harness;

namespace Brimoth.Bench;

/// <summary>
/// The slowest second opening of any screen on the advanced account, against the time that a frame may take. An opening counts with its
/// slowest frame: the one that makes the screen, or one of the next two, in which its first tab is filled.
/// </summary>
public sealed class ScreensMeasure : IMeasure
{
    private const double FrameMilliseconds = 1000 / 60.0;
    private const int FramesOfAnOpening = 3;

    /// <summary>The fastest counts, so that a busy machine doesn't.</summary>
    private const int Rounds = 3;

    public string Name => "screens";

    public bool IsLong => true;

    public double Allowed => 1;

    public (double Ours, double Yardstick) Run()
    {
        var openings = Sample.All.Where(sample => sample is { Popup: not null, Account: SampleAccount.Advanced, IsDev: false })
            .Select(sample => (sample.Name, Milliseconds: Enumerable.Range(0, Rounds).Min(_ => SecondOpening(sample))))
            .ToList();
        var measured = openings.Where(opening => opening.Milliseconds is not null).OrderByDescending(opening => opening.Milliseconds).ToList();
        foreach (var (name, milliseconds) in measured.Take(10))
        {
            Console.Error.WriteLine(FormattableString.Invariant($"{milliseconds:F1} ms\t{name}"));
        }

        Console.Error.WriteLine($"{measured.Count} samples measured; {openings.Count - measured.Count} can't be shown twice.");
        return (measured[0].Milliseconds!.Value, FrameMilliseconds);
    }

    /// <summary>Null for a sample that uses up what it shows, such as a reward.</summary>
    private static double? SecondOpening(Sample sample)
    {
        using var game = (sample with { Then = null }).Play("english");
        var (name, frames) = (PopupManager.Instance.GetPopupName(sample.Popup!), new List<double>());
        try
        {
            game.CloseAll();
            var last = Stopwatch.GetTimestamp();
            game.Stepped = () =>
            {
                if (frames.Count < FramesOfAnOpening && PopupManager.Instance.IsOpenPopup(name))
                {
                    frames.Add(Stopwatch.GetElapsedTime(last).TotalMilliseconds);
                }

                last = Stopwatch.GetTimestamp();
            };
            sample.Show(game);
        }
        catch (Exception exception) when (exception is DriverException or InvalidOperationException)
        {
            return null;
        }

        return frames.Count > 0 ? frames.Max() : null;
    }
}
