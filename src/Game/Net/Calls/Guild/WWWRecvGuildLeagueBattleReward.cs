/*
 * Claims the league battle reward, whose content is worked out on the client from a
 * DesignGuildBossRank row and the _fights in the answer.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueBattleReward
    : GuildLeagueRewardCall<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>
{
    protected override ref bool IsWaiting => ref League._IsRewardBattleReward;

    /// <summary>
    /// A missing reward or an unknown design id ends in Announce(null).
    /// </summary>
    protected override void Show(RecvGuildLeagueBattleRewardAck ack) =>
        Announce(ack._rewardInfo is { } info && TableManager.Require<DesignGuildBossRank>().GetData(info._designId) is { } rank
            ? GuildLeagueBattleReward.For(rank, info._fights)
            : null);
}

public sealed class RecvGuildLeagueBattleRewardReq : ReqParam;

public sealed class RecvGuildLeagueBattleRewardAck : AckParam
{
    public GuildLeagueBattleReward? _rewardInfo;
}
