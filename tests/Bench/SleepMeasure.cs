/*
 * Plays the same fight of 32 asleep and then awake in each round, and compares the fastest run of
 * each kind. Taking them in turns lets a slow spell of the machine touch both.
 */
using System.Diagnostics;

namespace Brimoth.Bench;

/// <summary>Ten seconds of the busiest fight behind the sleep cover, against ten awake.</summary>
public sealed class SleepMeasure : IMeasure
{
    private const int Rounds = 12;
    private const int Frames = 10 * 60;

    public string Name => "sleep";

    public double Allowed => 0.2;

    public (double Ours, double Yardstick) Run()
    {
        var rounds = Enumerable.Range(0, Timing.Rounds(Rounds))
            .Select(_ => (Asleep: Milliseconds(isAsleep: true), Awake: Milliseconds(isAsleep: false)))
            .ToList();
        return (rounds.Min(round => round.Asleep), rounds.Min(round => round.Awake));
    }

    /// <summary>Each time the same fight, from its start.</summary>
    private static double Milliseconds(bool isAsleep)
    {
        using var game = SteadyFight.Start(fighters: 32);
        // Set in both cases, so that an awake run doesn't depend on what the asleep one before it
        // left in the singleton.
        SleepMode.Instance.SetSleepMode(isAsleep);
        var start = Stopwatch.GetTimestamp();
        for (var frame = 0; frame < Frames; frame++)
        {
            game.Battle!.User!.MakeImmortal();
            // Decided before the step, from the frame number so far: with an interval of 4, frames
            // 0, 4 and 8 draw.
            game.App.Draws = game.App.Frame % game.App.DrawInterval == 0;
            game.App.Step(1 / 60f);
        }

        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
