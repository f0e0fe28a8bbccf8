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
            if (WorldEntry.CanPay(world) && _fought.TryBegin(world._id))
            {
                Fight(world);
                _ = Open(world) && Game.Shows("RewardButton/New") && Hands.Use("RewardButton", "GetAll");
            }
        }
    }
}
