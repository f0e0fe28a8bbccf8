namespace Brimoth;

/// <summary>A story that is told before a battle, once an account.</summary>
/// <param name="SaveType">The client save that marks it as seen.</param>
public sealed record BattleStory(string Name, int SaveType)
{
    private bool IsDue => Name.Length > 0 && !Global.Instance._gameData.IsClientSave(SaveType);

    /// <summary>
    /// That of the world and that of the stage. In a normal world also those of the stages that were cleared while nobody looked,
    /// and the first that closes a cleared world.
    /// </summary>
    public static List<BattleStory> Unseen(DesignStage.Data stage, DesignWorld.Data world)
    {
        BattleStory[] openings =
        [
            new(world._scenario, (int)ClientSave.eType.WorldScenario + world._id),
            .. world.IsNormalWorld() ? ClearedStages().Except([stage]).Select(OfStage) : [],
            OfStage(stage),
        ];
        return [.. openings.Where(story => story.IsDue), .. world.IsNormalWorld() ? UnseenEndings().Take(1) : []];
    }

    private static BattleStory OfStage(DesignStage.Data stage) => new(stage._scenario, (int)ClientSave.eType.StageScenario + stage._id);

    private static IEnumerable<DesignStage.Data> ClearedStages() => TableManager.Require<DesignStage>()._data
        .Where(static stage => stage._scenario.Length > 0 && stage.GetDesignWorld()?.IsNormalWorld() == true && StageManager.Instance.IsClear(stage));

    private static IEnumerable<BattleStory> UnseenEndings() => TableManager.Require<DesignWorld>()._data
        .Where(static world => world.IsNormalWorld() && world._id <= StageManager.Instance.GetMaxClearNormalWorld(world._worldMapType))
        .Select(static world => new BattleStory(world._clearScenario, (int)ClientSave.eType.ClearWorldScenario + world._id))
        .Where(static story => story.IsDue);
}
