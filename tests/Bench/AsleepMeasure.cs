namespace Brimoth.Bench;

/// <summary>The frames that are drawn anew behind the sleep cover during a busy fight, when only its clock may move, against all.</summary>
public sealed class AsleepMeasure : IMeasure
{
    private const int Frames = 60 * 60;

    public string Name => "asleep";

    public double Allowed => 0.02;

    public (double Ours, double Yardstick) Run()
    {
        using var game = SteadyFight.Start(fighters: 32);
        SleepMode.Instance.SetSleepMode(true);
        game.App.Draws = true;
        game.Step();
        var drawn = 0;
        for (var frame = 0; frame < Frames; frame++)
        {
            game.Battle!.User!.MakeImmortal();
            var version = game.App.DrawList.Version;
            game.Step();
            drawn += game.App.DrawList.Version != version ? 1 : 0;
        }

        return (drawn, Frames);
    }
}
