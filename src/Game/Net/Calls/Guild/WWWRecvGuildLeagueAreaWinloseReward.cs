/*
 * Claims the league's area win/lose reward and shows it in a popup.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueAreaWinloseReward
    : GuildLeagueRewardCall<RecvGuildLeagueAreaWinloseRewardReq, RecvGuildLeagueAreaWinloseRewardAck>
{
    /// <summary>
    /// Returned by ref, so that the caller can change the mark in League itself and not a copy.
    /// </summary>
    protected override ref bool IsWaiting => ref League._IsRewardAreaWinlose;

    protected override void Show(RecvGuildLeagueAreaWinloseRewardAck ack)
    {
        // Without reward info, or with its area results missing, no popup opens.
        if (ack._rewardInfo is { _areaWinloses: not null } reward)
        {
            PopupManager.Open<PopupGuildBattle_RewardGet>().InitPopup(reward);
        }
    }
}

public sealed class RecvGuildLeagueAreaWinloseRewardReq : ReqParam;

public sealed class RecvGuildLeagueAreaWinloseRewardAck : AckParam
{
    public GuildLeagueAreaWinloseReward? _rewardInfo;
}
