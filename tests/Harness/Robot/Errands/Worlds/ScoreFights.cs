/*
 * Run goes through the open worlds of the listed Kinds and lets DailyChores call FightAndClaim
 * under each world's id, provided that CanEnter agrees.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

/// <summary>Sets a new score at the world boss and each scarecrow once a day, and takes the rewards for the damage.</summary>
internal sealed class ScoreFights(Hands hands, Advance advance) : WorldErrand(hands, advance)
{
    private static readonly WorldMapType[] Kinds =
        [WorldMapType.WorldBoss, WorldMapType.BossScarecrow, WorldMapType.Scarecrow, WorldMapType.Scarecrow_Custom];

    private readonly DailyChores _fought = new(hands.Game);

    public override bool IsPastime => true;

    public override void Run()
    {
        foreach (var world in OpenWorlds(Kinds))
        {
            _fought.Do(() => CanEnter(world) && FightAndClaim(world), world._id);
        }
    }

    /// <summary>
    /// The world boss is let through without asking CanPay.
    /// </summary>
    private static bool CanEnter(DesignWorld.Data world) => world._worldMapType == WorldMapType.WorldBoss || WorldEntry.CanPay(world);

    private bool FightAndClaim(DesignWorld.Data world)
    {
        var hasFought = Fight(world);
        // The fight has left the world's screen, so it is opened again to look for the mark on the
        // reward button. This happens after a failed fight too, but only the fight decides the
        // result.
        if (world.IsScarecrow() && Open(world) && Game.Shows("RewardButton/New"))
        {
            Hands.Use("RewardButton", "GetAll");
        }

        return hasFought;
    }
}
