namespace Brimoth.Bench;

/// <summary>A frame in which a held button buys a level over a running battle, draw list included, against the time that it may take.</summary>
public sealed class HoldMeasure : IMeasure
{
    /// <summary>Fewer than a row has levels.</summary>
    private const int Frames = 240;

    /// <summary>A round for each row; the first open the later ones.</summary>
    private static readonly int[] Upgrades = [1, 2, 3, 4, 5];

    public string Name => "hold";

    public double Allowed => 0.25;

    public (double Ours, double Yardstick) Run()
    {
        using var game = new HeadlessGame();
        game.Fights = true;
        game.Press("Menu/Character");
        game.App.Draws = true;
        return (Upgrades.Min(id => MillisecondsPerFrame(game, id)), Timing.FrameMilliseconds);
    }

    private static double MillisecondsPerFrame(HeadlessGame game, int upgradeId)
    {
        var spent = TimeSpan.Zero;
        game.Hold($"Grid/{upgradeId}/State/Normal/Use/On", AutoButtonPush.DELAY, () =>
        {
            var start = Environment.CpuUsage.TotalTime;
            for (var frame = 0; frame < Frames; frame++)
            {
                game.App.Step(1 / 60f);
            }

            spent = Environment.CpuUsage.TotalTime - start;
        });

        return UpgradeManager.Instance.GetLevel(upgradeId) >= Frames && game.Battle is { IsPlaying: true }
            ? spent.TotalMilliseconds / Frames
            : throw new InvalidOperationException($"The hold of upgrade {upgradeId}, or the battle behind it, did not last.");
    }
}
