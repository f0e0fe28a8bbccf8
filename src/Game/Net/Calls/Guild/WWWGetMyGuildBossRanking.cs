/*
 * Fetches the player's guild boss ranking and hands it to the boss screen, if there is one.
 */
namespace Brimoth;

public sealed class WWWGetMyGuildBossRanking : GuildBossCall<GetMyGuildBossRankingReq, GetMyGuildBossRankingAck>
{
    protected override void Ack(GetMyGuildBossRankingReq req, GetMyGuildBossRankingAck ack)
    {
        // The player may have lost the guild while the request was under way; then the whole
        // answer is dropped, the reward date included.
        if (Global.Instance._isJoinedGuild)
        {
            Global.Instance._guildNotification?.UpdateDailyRewardDate(ack.MyReceivedDailyRewardDate, ack);
            BossScreen?.InitPopup(ack);
        }
    }
}

public sealed class GetMyGuildBossRankingReq : ReqParam;

public sealed class GetMyGuildBossRankingAck : AckParam
{
    public double MyHighScore_DECIMAL;
    public int MyHighStage;
    public int MyLastStage;
    public DateTime MyReceivedDailyRewardDate;
    public List<GuildMemberBossRankingInfo> MemberBossRankingInfos = [];

    /// <summary>-1 for none.</summary>
    public int MyRankInMemberBossRankingInfos = -1;
}
