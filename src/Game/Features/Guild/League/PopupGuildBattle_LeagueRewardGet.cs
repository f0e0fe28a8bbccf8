namespace Brimoth;

/// <summary>The guild's place in its group at the end of a week, and what it has paid.</summary>
public sealed class PopupGuildBattle_LeagueRewardGet : PopupCelebration
{
    public void InitPopup(GuildLeagueGroupRankingReward reward)
    {
        if (LeagueRules.GetTier(reward._leagueGroup) is not { } tier || reward._ranking is not { _rank: var rank })
        {
            return;
        }

        LeaguePictures.ShowBadge(Subject, tier);
        Node.Require<RewardRow>("AniRoot/ItemCardPosition").Show(LeagueRules.GetGroupReward(tier, rank)?._rewards ?? []);
        Celebrate(Texts.Format(Texts.PrizeRank, rank), Texts.Get(tier.name));
    }
}
