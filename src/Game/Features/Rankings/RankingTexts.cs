using RankingRule = Brimoth.WorldRules.RankingRule;
using RewardType = Brimoth.DesignRankingReward.Data.RewardType;

namespace Brimoth;

/// <summary>Formats ranks, scores and reward tiers.</summary>
public static class RankingTexts
{
    private const int FloorText = 21903;
    private const int TopShareText = 21905;
    private const int RangeTierText = 51471;
    private const int ShareTierText = 51472;
    private const int ScoreTierText = 51473;
    private const int LastExactRank = 20_000;

    /// <summary>The rank as a number, or as "Top n%" for a very low rank.</summary>
    public static string Standing(int rank, long totalCount) => rank switch
    {
        < 1 => Texts.Get(Texts.NotRanked),
        <= LastExactRank => Texts.Format(Texts.Rank, rank),
        _ => Texts.Format(TopShareText, Ranking.GetPercent(rank, totalCount)),
    };

    /// <summary>The score, the floor, or both, by what the world ranks.</summary>
    public static string Score(RankingRule rule, Ranking.Data entry) => rule switch
    {
        RankingRule.Boss =>
            $"{UnitNumberLabel.ConvertUnitText(entry._score)}\n[B4BEE6]{Texts.Format(Texts.Stage, entry._stageNum)}[-]",
        RankingRule.WorldBoss => UnitNumberLabel.ConvertUnitText(entry._score),
        _ => Texts.Format(FloorText, entry._stageNum),
    };

    /// <param name="previous">The tier above it; null for the first.</param>
    public static string Tier(DesignRankingReward.Data tier, DesignRankingReward.Data? previous) => Texts.Format(
        tier._rewardType switch
        {
            RewardType.Score => ScoreTierText,
            RewardType.RankRatio => ShareTierText,
            _ => tier._rewardCondition - (previous?._rewardCondition ?? 0) < 2 ? Texts.PrizeRank : RangeTierText,
        },
        tier._rewardCondition);
}
