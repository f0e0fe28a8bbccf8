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
            var stages = TableManager.Require<DesignStage>().GetDataFromWorld(world._id)!.Values;
            if (stages.Where(stage => Stages.IsOpen(stage) && !WorldEntry.IsTooWeakFor(stage)).MaxBy(stage => stage._stage) is { } best
                && _visited.TryBegin(world._id) && Open(world) && Hands.Press($"Grid/{best._id}/Bg", "Move/On"))
            {
                Game.Wait(StaySeconds);
                                _ = Hands.Open("Menu/World") && Hands.PressAny("ConquestStart", "Buttons/Move");

            }
        }
    }
}
