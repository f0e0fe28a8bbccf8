/*
 * Goes through the open worlds of the listed kinds in order, and in each either fights the next
 * stage or spends a waiting ticket, not both. Fight notes the power used by stage id, and
 * IsWorthATry reads that note on later runs, so a stage that wasn't won is left alone until the
 * hero has grown. Starting and finishing a battle is left to the shared Advance, while the methods
 * here find the way to each world's screen.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

/// <summary>The other worlds: fights their next stage once it is strong enough, and else spends the tickets on what it has won.</summary>
internal sealed class Expeditions(Hands hands, Advance advance) : Errand(hands)
{
    /// <summary>It wants so much more than the asked power, and again so much more after a defeat.</summary>
    private const double Margin = 1.15;

    private static readonly WorldMapType[] Kinds =
    [
        WorldMapType.Promotion, WorldMapType.Dungeon, WorldMapType.Pattern, WorldMapType.Passive, WorldMapType.Boss, WorldMapType.Tower,
        WorldMapType.TrialTower, WorldMapType.Trial, WorldMapType.WorldBoss,
    ];

    /// <summary>By stage id.</summary>
    private readonly Dictionary<int, double> _triedWith = [];

    public override void Run()
    {
        // The filter runs as the loop reaches each world, so one that opens through an earlier
        // fight can still be visited in the same run.
        foreach (var world in Kinds.SelectMany(kind => TableManager.Require<DesignWorld>().GetWorldMapTypeList(kind)!).Where(IsOpen))
        {
            var next = WorldEntry.RequireStage(world._id, WorldEntry.GetNextStage(world._id));
            if (IsWorthATry(next) && (IsEntryFree(world) || WorldEntry.CanPay(world)))
            {
                Fight(world, next);
            }
            else if (HasFought(world) && IsTicketWaiting(world) && Open(world))
            {
                // The sweep is tried only when the reward button led to nothing.
                _ = Hands.Use("Buttons/RewardBtn/On", "RewardGetBtn") || Hands.Use("Buttons/SweepBtn", "Btn/SweepBtn");
            }
        }
    }

    /// <summary>
    /// The general conditions hold for all kinds; the switch adds the feature's own lock where
    /// there is one, and other kinds pass.
    /// </summary>
    private static bool IsOpen(DesignWorld.Data world) =>
        WorldEntry.IsLevelReached(world) && WorldEntry.DescribeOpeningWorld(world) is null && Stages.IsActive(world._id)
        && world._worldMapType switch
        {
            WorldMapType.Dungeon => Stages.IsOpenDungeon(),
            WorldMapType.Pattern => Stages.IsOpenPattern(),
            WorldMapType.Passive => Stages.IsOpenPassive(),
            WorldMapType.WorldBoss => Stages.IsOpenWorldBoss(),
            _ => true,
        };

    /// <summary>There a ticket pays for the reward, not for the fight.</summary>
    private static bool IsEntryFree(DesignWorld.Data world) =>
        world._worldMapType is WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss || world._needItemType < 1;

    /// <summary>
    /// The world boss needs no cleared stage before its reward can be fetched.
    /// </summary>
    private static bool HasFought(DesignWorld.Data world) =>
        world._worldMapType == WorldMapType.WorldBoss || Stages.GetLastStage(world._id) > 0;

    /// <summary>The last ticket is kept for the next stage.</summary>
    private static bool IsTicketWaiting(DesignWorld.Data world) =>
        Inventory.IsApType(world._needItemType) && WorldEntry.CountPayable(world) > (IsEntryFree(world) ? 0 : 1);

    /// <summary>
    /// For a stage that asks for 1000, the first try needs 1150. After a try with 1200 the next
    /// needs 1380, as the higher of the two numbers is multiplied. A stage without a note counts as
    /// 0, so the asked power decides.
    /// </summary>
    private bool IsWorthATry(DesignStage.Data stage) => !Stages.IsClear(stage) && Stages.IsOpen(stage)
        && Advance.Power >= Margin * Math.Max(stage._minBattlePoint, _triedWith.GetValueOrDefault(stage._id));

    private void Fight(DesignWorld.Data world, DesignStage.Data stage)
    {
        // Noted before the screen opens, so an attempt that doesn't get as far as a battle also
        // raises the bar for the next one.
        _triedWith[stage._id] = Advance.Power;
        if (Open(world) && Hands.PressAny("StartBtn/On", "StartBtn_NoNeedItem/On", "StartBtn_NolimitItem/On", "BattleStart"))
        {
            advance.ConfirmStart();
        }

        advance.FinishSideBattle();
    }

    /// <summary>
    /// Kinds without a line of their own, such as Pattern and Passive, are reached through the
    /// Dungeon tab.
    /// </summary>
    private bool Open(DesignWorld.Data world) => world._worldMapType switch
    {
        WorldMapType.Promotion => Hands.Open("Menu/Character") && Hands.Tab("Promotion"),
        WorldMapType.TrialTower => Hands.Open("Menu/World", "TrialTower/TrialTower"),
        WorldMapType.Trial => OpenTrial(world),
        WorldMapType.WorldBoss => Hands.Open("Menu/World") && Hands.Tab("WorldBoss"),
        WorldMapType.Boss or WorldMapType.Tower => OpenFromTab(world, world._worldMapType),
        _ => OpenFromTab(world, WorldMapType.Dungeon),
    };

    private bool OpenTrial(DesignWorld.Data world)
    {
        // The result is kept because BackTo runs in either case, before the world's own button is
        // pressed.
        var isOnTheWay = Hands.Open("Menu/World", "Trial/Trial");
        Hands.BackTo(null);
        return isOnTheWay && Hands.Press($"Root/{world._id}");
    }

    private bool OpenFromTab(DesignWorld.Data world, WorldMapType tab) =>
        Hands.Open("Menu/World") && Hands.Tab($"{tab}") && Hands.Press($"{world._id}/Bg");
}
