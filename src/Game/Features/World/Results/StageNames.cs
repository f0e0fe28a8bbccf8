using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>How the HUD and the results name a stage.</summary>
public static class StageNames
{
    private const int FloorOfWorldText = 830305;
    private const int WaveOfWorldText = 830306;

    /// <summary>"2-5" in a normal world, the number alone in others, and empty in a world of one stage.</summary>
    public static string Number(DesignStage.Data stage)
    {
        if (stage.GetDesignWorld() is { } world && world.IsNormalWorld())
        {
            return $"{world._order}-{stage._stage}";
        }

        return TableManager.Require<DesignStage>().GetLastStage(stage._worldId) > 1 ? $"{stage._stage}" : "";
    }

    /// <summary>What worlds that are climbed or held call a stage of theirs.</summary>
    public static string Floor(DesignStage.Data stage) => Texts.Format(
        stage.GetDesignWorld()?._worldMapType == WorldMapType.Pattern ? Texts.Wave : Texts.Floor, stage._stage);

    /// <summary>The place on the main road, from 1. Ladders count by it.</summary>
    public static int Place(DesignStage.Data stage) => ((stage.GetDesignWorld()!._order - 1) * StageManager.LastNormalStage) + stage._stage;

    public static string World(DesignStage.Data stage) => Texts.Get(TableManager.Require<DesignWorld>().Require(stage._worldId)._name);

    /// <summary>"Dusk Meadow 2-5". Some languages count floors and waves by words of their own.</summary>
    public static string Of(DesignStage.Data stage)
    {
        var (world, number) = (World(stage), Number(stage));
        return number.Length == 0 ? world : stage.GetDesignWorld()?._worldMapType switch
        {
            WorldMapType.Tower or WorldMapType.EventTower or WorldMapType.TrialTower or WorldMapType.Dungeon or WorldMapType.Adventure
                or WorldMapType.Passive => Texts.Format(FloorOfWorldText, world, number),
            WorldMapType.Pattern => Texts.Format(WaveOfWorldText, world, number),
            _ => $"{world} {number}",
        };
    }
}
