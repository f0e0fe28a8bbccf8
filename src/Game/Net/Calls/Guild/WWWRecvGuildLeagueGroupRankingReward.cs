/*
 * Claims the group ranking reward, which WWWGetGuildLeague may request on its own when one is
 * waiting, and opens the popup that shows it.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueGroupRankingReward
    : GuildLeagueRewardCall<RecvGuildLeagueGroupRankingRewardReq, RecvGuildLeagueGroupRankingRewardAck>
{
    protected override ref bool IsWaiting => ref League._IsRewardGroupRanking;

    protected override void Show(RecvGuildLeagueGroupRankingRewardAck ack)
    {
        // An answer without a reward opens no popup.
        if (ack._rewardInfos is { } reward)
        {
            PopupManager.Open<PopupGuildBattle_LeagueRewardGet>().InitPopup(reward);
        }
    }
}

public sealed class RecvGuildLeagueGroupRankingRewardReq : ReqParam;

public sealed class RecvGuildLeagueGroupRankingRewardAck : AckParam
{
    public GuildLeagueGroupRankingReward? _rewardInfos;
}
