namespace Brimoth;

/// <summary>What each place in the league's ranking pays at the end of a week.</summary>
public sealed class PopupGuildBossRankingRewardList : PopupRankingTiersBase
{
    public void Init(int groupId) => ShowTiers(groupId);
}
