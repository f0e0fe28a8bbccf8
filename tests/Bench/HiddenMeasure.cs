using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>
/// The draw calls of the Hero screen, the Shop and the World over a fight, against those of the same screens with nothing below but
/// the menu bar.
/// </summary>
public sealed class HiddenMeasure : IMeasure
{
    private static readonly string[] Screens = ["Character", "Shop", "World"];

    public string Name => "hidden";

    public double Allowed => 1.1;

    public (double Ours, double Yardstick) Run()
    {
        using var game = new HeadlessGame(new HarnessOptions { Fights = true });
        var (ours, yardstick) = (0, 0);
        foreach (var screen in Screens)
        {
            game.Press($"Menu/{screen}");
            game.Watch(seconds: 1);
            var all = game.App.DrawList.Batches.Count;
            var below = Below(game).Where(node => node.ActiveSelf).ToList();
            below.ForEach(node => node.SetActive(false));
            game.Step();
            var alone = game.App.DrawList.Batches.Count;
            below.ForEach(node => node.SetActive(true));
            Console.Error.WriteLine($"{screen}: {all} draw calls, {alone} alone");
            (ours, yardstick) = (ours + all, yardstick + alone);
            game.CloseAll();
        }

        return (ours, yardstick);
    }

    /// <summary>The field, the bars over it, and the buttons beside the menu bar.</summary>
    private static IEnumerable<Node> Below(HeadlessGame game)
    {
        var menu = game.App.Find("Globalmenu")!;
        return menu.Children.Where(node => !node.Name.StartsWith("Menu", StringComparison.Ordinal))
            .Concat(menu.Parent!.Children.Where(node => node != menu && node.Below("PopupRoot") is null && node.Name != "PopupRoot"));
    }
}
