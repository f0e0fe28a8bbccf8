/*
 * Pages through the tiers of the rating table, starting at the player's own. OpenOwnTier is the
 * guarded way in; InitPopup remembers the own tier and draws it, and the pager then calls
 * UpdateView with the tier of the chosen page. The own tier's id stays fixed meanwhile, so its
 * mark shows on that page alone.
 */
namespace Brimoth;

/// <summary>The league's tiers, one a page: which guilds play in it, and what it pays.</summary>
public sealed class PopupGuildBattleRankingTier : PopupBase
{
    private const int RanksText = 51608;
    private const int TopPercentText = 51609;

    private int _ownTierId;

    private static DesignLeagueMatchRating Tiers => TableManager.Require<DesignLeagueMatchRating>();

    /// <summary>Unless the league is closed, or in its pre-season.</summary>
    public static void OpenOwnTier()
    {
        if (!GuildBattleManager.LockGuildLeague() && GuildBattleManager.Instance.GetMyGuildMatchRating() is { } tier)
        {
            PopupManager.Open<PopupGuildBattleRankingTier>().InitPopup(tier);
        }
    }

    public void InitPopup(DesignLeagueMatchRating.Data tier)
    {
        _ownTierId = tier.id;
        UpdateView(tier);
    }

    /// <summary>The condition of a tier by rank counts whole groups.</summary>
    private static string DescribeRange(DesignLeagueMatchRating.Data tier)
    {
        if (tier.type == DesignLeagueMatchRating.Data.eType.RankRatio)
        {
            return Texts.Format(TopPercentText, tier.condition);
        }

        // A tier starts right after the last group of the tier before it. With groups of 8, a
        // condition of 1 above and 3 here, the range is 1 * 8 + 1 = 9 to 3 * 8 = 24. The first
        // tier finds no predecessor and starts at rank 1.
        var groupsAbove = Tiers.GetData(tier.id - 1)?.condition ?? 0;
        return Texts.Format(RanksText, (groupsAbove * LeagueRules.GroupSize) + 1, tier.condition * LeagueRules.GroupSize);
    }

    private void UpdateView(DesignLeagueMatchRating.Data tier)
    {
        // Tier ids double as page numbers, so they must run from 1 to the table's count without
        // gaps; Require would otherwise be asked for an id that does not exist.
        Node.Require<Pager>("TierSelect").Show(tier.id, Tiers._data.Count, id => UpdateView(Tiers.Require(id)), Texts.Get(tier.name));
        LeaguePictures.ShowBadge(Node.Require("Header"), tier);
        Node.SetText("Header/RankingGroupLabel", DescribeRange(tier));
        Node.SetActive("Header/Own", tier.id == _ownTierId);

        // The tier's first area stands for all of its areas in the reward rows below, so a tier
        // needs at least one area in the table.
        var area = LeagueRules.GetAreas(tier)[0];
        Node.Require<RewardRow>("StageClearReward/ItemCardPosition").Show(StageRewards.OfClears(WorldEntry.RequireStage(area.worldId, 1), 1));
        Node.Require<RewardRow>("RegionWinReward/ItemCardPosition").Show(area._winRewards);
        Node.Require<RewardRow>("RegionLossReward/ItemCardPosition").Show(area._loseRewards);
        // One row for each place a group can have; a place without a reward entry keeps its row
        // and shows no items.
        Node.Require<RowList>("WeeklyRankingReward").Fill(Enumerable.Range(1, LeagueRules.GroupSize), (row, rank) =>
        {
            RankingList.ShowRank(row.Require("Place"), rank);
            row.Require<RewardRow>("ItemCardPosition").Show(LeagueRules.GetGroupReward(tier, rank)?._rewards ?? []);
        });
    }
}
