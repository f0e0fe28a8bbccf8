using Brimoth.Harness;

namespace Brimoth.Bench;

/// <summary>A second of the busiest fight behind the sleep cover, against the same second awake.</summary>
public sealed class SleepMeasure : IMeasure
{
    public string Name => "sleep";

    public double Allowed => 0.2;

    public (double Ours, double Yardstick) Run()
    {
        using var game = SteadyFight.Start(fighters: 32);
        return Stopclock.BestOfBoth(() => Second(game, isAsleep: true), () => Second(game, isAsleep: false));
    }

    private static void Second(HeadlessGame game, bool isAsleep)
    {
        SleepMode.Instance.SetSleepMode(isAsleep);
        for (var i = 0; i < 60; i++)
        {
            game.Battle!.User!.MakeImmortal();
            game.App.Draws = game.App.Frame % game.App.DrawInterval == 0;
            game.App.Step(1 / 60f);
        }
    }
}
