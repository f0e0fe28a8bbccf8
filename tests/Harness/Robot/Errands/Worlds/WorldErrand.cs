/*
 * Gives errands the open worlds of the kinds they name, and a route of presses to each world's
 * screen. OpenWorlds filters the table rows by IsOpen, Open picks the route by the world's type,
 * and Fight joins that route with a battle. Each route starts with Hands.Open, which closes what
 * is open, so it doesn't matter which screen is on top before.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

/// <summary>An errand in the worlds beside the main road. Knows which of them are open, and the way to their screens.</summary>
internal abstract class WorldErrand(Hands hands, Advance advance) : Errand(hands)
{
    private static readonly string[] StartButtons =
        ["StartBtn/On", "StartBtn/Ads", "StartBtn_NoNeedItem/On", "StartBtn_NolimitItem/On", "BattleStart"];

    /// <summary>
    /// Lazy: a world is checked only when the caller's loop reaches it, after the visits to those
    /// before it. Worlds come in the order of the kinds given.
    /// </summary>
    protected static IEnumerable<DesignWorld.Data> OpenWorlds(params WorldMapType[] kinds) =>
        kinds.SelectMany(kind => TableManager.Require<DesignWorld>().GetWorldMapTypeList(kind)!).Where(IsOpen);

    protected bool Open(DesignWorld.Data world) => world._worldMapType switch
    {
        WorldMapType.Promotion => Hands.Open("Menu/Character") && Hands.Tab("Promotion"),
        WorldMapType.TrialTower => Hands.Open("Menu/World", "TrialTower/TrialTower"),
        WorldMapType.Trial => OpenTrial(world),
        WorldMapType.Adventure => Hands.Open("Menu/World", "Adventure/Adventure", $"WorldRoot/{world._id}"),
        WorldMapType.WorldBoss => Hands.Open("Menu/World") && Hands.Tab("WorldBoss"),
        WorldMapType.Boss or WorldMapType.BossScarecrow => OpenFromTab(world, WorldMapType.Boss),
        WorldMapType.Tower => OpenFromTab(world, WorldMapType.Tower),
        _ when world.IsEventWorld() => Hands.Open("EventWorldMap", $"Grid/{world._id}/Bg"),
        _ => OpenFromTab(world, WorldMapType.Dungeon),
    };

    /// <summary>Fights the stage that the world's screen offers, and comes back to the main road.</summary>
    protected bool Fight(DesignWorld.Data world) => Open(world) && advance.Fight(StartButtons);

    /// <summary>
    /// Kinds without a check of their own are open once the level, the opening world and the stages
    /// allow it.
    /// </summary>
    private static bool IsOpen(DesignWorld.Data world) =>
        WorldEntry.IsLevelReached(world) && !WorldEntry.WaitsForOpeningWorld(world) && Stages.IsActive(world._id)
        && world._worldMapType switch
        {
            WorldMapType.Dungeon => Stages.IsOpenDungeon(),
            WorldMapType.Pattern => Stages.IsOpenPattern(),
            WorldMapType.Passive => Stages.IsOpenPassive(),
            WorldMapType.WorldBoss => Stages.IsOpenWorldBoss(),
            _ => true,
        };

    private bool OpenTrial(DesignWorld.Data world)
    {
        var isOnTheWay = Hands.Open("Menu/World", "Trial/Trial");
        // Waits out the change of scene and closes what lies over the map, because PressTrial
        // looks for the world on the map itself.
        Hands.BackTo(null);
        return isOnTheWay && Hands.PressTrial(world._id);
    }

    private bool OpenFromTab(DesignWorld.Data world, WorldMapType tab) =>
        Hands.Open("Menu/World") && Hands.Tab($"{tab}") && Hands.Press($"{world._id}/Bg");
}
