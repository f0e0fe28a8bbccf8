/*
 * Run opens each active labyrinth for which enough step items are held, and repeats Step until
 * they run short, a press fails or Hands.Repeat reaches its limit. NextCell picks each step
 * greedily: of the cells that can be entered and aren't open yet, the one nearest to the goal.
 */
using CellType = Brimoth.DesignLabyrinthStageMap.Data.CellType;

namespace Brimoth.Harness;

/// <summary>Walks to the main prize of each floor and then to its exit, as far as the steps last.</summary>
internal sealed class Labyrinth(Hands hands) : Errand(hands)
{
    /// <summary>Fewer steps aren't worth the way there.</summary>
    private const int LeastSteps = 5;

    public override void Run()
    {
        foreach (var row in TableManager.Require<DesignLabyrinth>().GetActiveList() ?? [])
        {
            if (Count(row.needItem) >= LeastSteps && Hands.Open("EventWorldMap", $"Grid/{row.id}/Bg"))
            {
                var run = Global.Instance._eventLabyrinthManager.GetData(row.id)!;
                Hands.Repeat(() => Count(row.needItem) >= row.needItemValue && Step(run));
                Hands.Use("GetBtn");
            }
        }
    }

    private static (int X, int Y) NextCell(CalcEventLabyrinthData run)
    {
        // Looked up anew for each step, so the goal moves to the exit once the main reward is
        // taken.
        var goal = TableManager.Require<DesignLabyrinthStageMap>()
            .FindCell(run._designLabyrinthStage.id, run.GetMainReward() ? CellType.Exit : CellType.MainReward)!.Value;
        return Enumerable.Range(0, EventLabyrinthData.Width)
            .SelectMany(_ => Enumerable.Range(0, EventLabyrinthData.Height), (x, y) => (X: x, Y: y))
            .Where(cell => run.IsMove(cell.X, cell.Y) && !run.IsOpen(cell.X, cell.Y))
            .MinBy(cell => Math.Abs(cell.X - goal.X) + Math.Abs(cell.Y - goal.Y));
    }

    private bool Step(CalcEventLabyrinthData run)
    {
        // The map is remembered before the press, so that BackTo can close what the cell opens
        // without closing the map too.
        var (map, (x, y)) = (Hands.Top, NextCell(run));
        var isPressed = Hands.Press($"Grid/{x}-{y}");
        Hands.Press("Yes");
        Hands.BackTo(map);
        return isPressed;
    }
}
