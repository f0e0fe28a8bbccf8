/*
 * Checks the loaded stage and world tables for content that can't be reached or lacks what it
 * needs. One check plays the opening rules through to the end, and the others compare stages,
 * worlds and the game's settings with the tables they refer to. Each fault is led back from the
 * typed data to the raw row with the same key, and is reported there with its column. The checks
 * share no state, so their order only affects the order of the messages.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Pack;

/// <summary>Every stage of the loaded tables must open at some time, and have what the screen of its world shows.</summary>
internal sealed class StageChecks(Tables tables)
{
    public void Run()
    {
        if (TableManager.Get<DesignStage>() is { } stages && TableManager.Get<DesignWorld>() is { } worlds)
        {
            OpenAll(stages, worlds);
            CheckArtifacts(stages);
            CheckTreasureRoom(stages);
            CheckDealRewards(worlds);
            CheckAdsWorlds(worlds);
        }
    }

    private void CheckArtifacts(DesignStage stages)
    {
        foreach (var stage in stages._data.Where(stage =>
            stage._getArtifact.Count == 0 && stage.GetDesignWorld()?.Rules.IsTrial == true))
        {
            Report(stage, "getArtifact", "a trial needs the artifact that it gives.");
        }
    }

    /// <summary>No treasure is owned twice, so a place beyond the number of kinds could never be filled.</summary>
    private void CheckTreasureRoom(DesignStage stages)
    {
        // The ids of all stages are passed, so this is the room of a player who has cleared
        // everything.
        var room = TreasureRules.GetMaxCount(stages._data.Select(stage => stage._id));
        // Only rows with a positive makeSeed count as kinds; without the table there are none.
        var kinds = TableManager.Get<DesignTreasure>()?._data.Count(row => row.makeSeed > 0) ?? 0;
        // The total belongs to no single stage, so the last one that adds room takes the report.
        if (room > kinds && stages._data.FindLast(stage => stage.plusTreasureCount > 0) is { } last)
        {
            Report(last, "plusTreasureCount", $"the stages make room for {room} treasures, but only {kinds} kinds can be drawn.");
        }
    }

    private void CheckDealRewards(DesignWorld worlds)
    {
        var rewards = TableManager.Get<DesignEventDealReward>();
        // Without the reward table the lookup gives null for each scarecrow, so all of them are
        // reported.
        foreach (var world in worlds._data.Where(world =>
            world.IsScarecrow() && rewards?.GetData(world._eventDealRewardGroup, DesignEventDealReward.Data.DealType.Maximum) is null))
        {
            Report("World", "id", $"{world._id}", "eventDealRewardGroup", "a scarecrow needs a group with rewards for the best fight.");
        }
    }

    /// <summary>Only the calls that end the fights of towers and bosses can say that an advertisement has paid.</summary>
    private void CheckAdsWorlds(DesignWorld worlds)
    {
        // An id that no world has gives a null type, which is none of the four, so unknown worlds
        // are reported as well.
        foreach (var worldId in (TableManager.Get<DesignGameConfig>()?.adsPlayWorld ?? []).Where(id => worlds.GetData(id)?._worldMapType
            is not (WorldMapType.Tower or WorldMapType.Boss or WorldMapType.EventTower or WorldMapType.EventBoss)))
        {
            Report("GameConfig", "configName", "adsPlayWorld", "configValue", $"the world {worldId} is no tower and no boss.");
        }
    }

    /// <summary>Clears whatever is open until nothing new opens.</summary>
    private void OpenAll(DesignStage stages, DesignWorld worlds)
    {
        var cleared = new HashSet<int>();
        var left = stages._data.ToList();
        // The number of rows in the team level table serves as the highest level that can be
        // reached; without the table it is 0.
        var highest = TableManager.Get<DesignTeamLevel>()?._data.Count ?? 0;
        // The predicate does the work: a stage that opens is marked as cleared and leaves the list
        // at once, so later stages of the same pass can build on it. If 3 needs 2 and 2 needs 1,
        // the order 1, 2, 3 takes one pass and 3, 2, 1 takes three; a last pass that removes
        // nothing ends the loop. Clearing never closes a stage, so the order doesn't change the
        // result.
        while (left.RemoveAll(stage => IsOpen(stage) && cleared.Add(stage._id)) > 0)
        {
        }

        foreach (var stage in left.Where(stage => !IsAnnounced(stage)))
        {
            Report(stage, "openStage", "never opens: what must be cleared before it can't be.");
        }

        // All conditions must hold. In a normal world _openStage lists stage ids; elsewhere it
        // lists numbers within the world, which GetStage turns into ids, with 0 for an unknown
        // one. An _openWorld of 0 asks for nothing, while a world without stage data keeps the
        // stage shut.
        bool IsOpen(DesignStage.Data stage) => stage.GetDesignWorld() is { } world
            && world._openLevel <= highest
            && (world._openWorld == 0 || stages.GetDataFromWorld(world._openWorld)?.Values.All(s => cleared.Contains(s._id)) == true)
            && stage._openStage.TrueForAll(before =>
                cleared.Contains(world.IsNormalWorld() ? before : stages.GetStage(world._id, before)?._id ?? 0))
            && (stage._startCondition != DesignStage.Data.Condition.WorldId || cleared.Contains(stage._startConditionValue))
            && (stage._startCondition != DesignStage.Data.Condition.TeamLevel || stage._startConditionValue <= highest);

        // A world whose first stage waits for itself is shown as "coming soon".
        bool IsAnnounced(DesignStage.Data stage) =>
            worlds.GetData(stage._worldId) is { } world && stages.GetStage(world._id, 1)?._openStage.Contains(1) == true
            && !world.IsNormalWorld();
    }

    private void Report(DesignStage.Data stage, string column, string problem) => Report("Stage", "id", $"{stage._id}", column, problem);

    private void Report(string table, string keyColumn, string key, string column, string problem)
    {
        // Keys are compared as text, and the first row that matches takes the report; if none
        // does, nothing is reported.
        if (tables.Get(table).Find(row => row.GetValueOrDefault(keyColumn) == key) is { } row)
        {
            tables.Report(table, row, column, problem);
        }
    }
}
