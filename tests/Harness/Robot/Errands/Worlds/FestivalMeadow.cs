/*
 * Run hands each open event world that can be paid for to DailyChores under its id, and Visit
 * enters the highest stage there that isn't judged too hard, then lets the game run for
 * StaySeconds.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

/// <summary>Spends a few minutes a day in the event world, whose monsters carry festival coins.</summary>
internal sealed class FestivalMeadow(Hands hands, Advance advance) : WorldErrand(hands, advance)
{
    private const float StaySeconds = 120;

    private readonly DailyChores _visited = new(hands.Game);

    public override bool IsPastime => true;

    public override void Run()
    {
        foreach (var world in OpenWorlds(WorldMapType.Event).Where(WorldEntry.CanPay))
        {
            _visited.Do(() => Visit(world), world._id);
        }
    }

    private bool Visit(DesignWorld.Data world)
    {
        var stages = TableManager.Require<DesignStage>().GetDataFromWorld(world._id)!.Values;
        // MaxBy gives null when all stages are too hard, and then nothing is pressed. Open has to
        // come before the press, since the grid is on the screen it brings up.
        if (stages.Where(stage => !WorldEntry.IsTooWeakFor(stage)).MaxBy(stage => stage._stage) is not { } best
            || !Open(world) || !Hands.Press($"Grid/{best._id}/Bg", "Move/On"))
        {
            return false;
        }

        Game.Wait(StaySeconds);
        return true;
    }
}
