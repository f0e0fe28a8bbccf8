using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

/// <summary>The other worlds: fights their next stage once it is strong enough, and sweeps with the tickets that are left.</summary>
internal sealed class Expeditions(Hands hands, Advance advance) : WorldErrand(hands, advance)
{
    /// <summary>It wants so much more than the asked power, and again so much more after a defeat.</summary>
    private const double Margin = 1.15;

    private static readonly WorldMapType[] Kinds =
    [
        WorldMapType.Promotion, WorldMapType.Dungeon, WorldMapType.Pattern, WorldMapType.Passive, WorldMapType.Boss, WorldMapType.Tower,
        WorldMapType.TrialTower, WorldMapType.Trial, WorldMapType.WorldBoss, WorldMapType.Adventure, WorldMapType.EventBoss,
        WorldMapType.EventTower,
    ];

    /// <summary>By stage id.</summary>
    private readonly Dictionary<int, double> _triedWith = [];

    public override void Run()
    {
        foreach (var world in OpenWorlds(Kinds))
        {
            var next = NextStage(world);
            if (IsWorthATry(next) && (IsEntryFree(world) || WorldEntry.CanPay(world) || WorldEntry.HasAdsEntry(world)))
            {
                _triedWith[next._id] = Advance.Power;
                Fight(world);
            }
        }

        // Worlds share their tickets, and the hardest stage pays best.
        foreach (var world in OpenWorlds(Kinds).Where(CanSweep).OrderByDescending(world => NextStage(world)._minBattlePoint))
        {
            Sweep(world);
        }
    }

    private static DesignStage.Data NextStage(DesignWorld.Data world) =>
        WorldEntry.RequireStage(world._id, WorldEntry.GetNextStage(world._id));

    /// <summary>There a ticket pays for the reward, not for the fight.</summary>
    private static bool IsEntryFree(DesignWorld.Data world) =>
        world._worldMapType is WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss || world._needItemType < 1;

    private static bool CanSweep(DesignWorld.Data world) => Inventory.IsApType(world._needItemType) && world._clearLimit < 1
        && (world._worldMapType == WorldMapType.WorldBoss || Stages.GetLastStage(world._id) > 0);

    private bool IsWorthATry(DesignStage.Data stage) => !Stages.IsClear(stage) && Stages.IsOpen(stage)
        && Advance.Power >= Margin * Math.Max(stage._minBattlePoint, _triedWith.GetValueOrDefault(stage._id));

    /// <summary>While a ticket could pay for a new stage, it is kept for the next round.</summary>
    private bool IsTicketWanted(DesignWorld.Data world) => !IsEntryFree(world)
        && OpenWorlds(Kinds).Any(other => other._needItemType == world._needItemType && IsWorthATry(NextStage(other)));

    private void Sweep(DesignWorld.Data world)
    {
        if (WorldEntry.CanPay(world) && !IsTicketWanted(world) && Open(world))
        {
            _ = Hands.Use("Buttons/RewardBtn/On", "RewardGetBtn") || Hands.Use("Buttons/SweepBtn", "Btn/SweepBtn");
        }

        if (!WorldEntry.CanPay(world) && WorldEntry.HasAdsEntry(world) && !IsWorthATry(NextStage(world)) && Open(world))
        {
            Hands.Use("Buttons/SweepBtn", "Btn/Ads");
        }
    }
}
