/*
 * Writes the world's name, adds a further text for world boss rankings only, and leaves the rows
 * to ShowTiers with the world's _rankingGroup.
 */
namespace Brimoth;

/// <summary>What each rank of a world's ranking pays.</summary>
public sealed class PopupRankingRewardList : PopupRankingTiersBase
{
    private const int ForSweepsTooText = 22707;

    public void Init(DesignWorld.Data designWorld)
    {
        Node.SetText("WorldLabel", designWorld._name);
        if (designWorld.Rules.Ranking == WorldRules.RankingRule.WorldBoss)
        {
            Node.SetText("StaticLabel", ForSweepsTooText);
        }

        ShowTiers(designWorld._rankingGroup);
    }
}
