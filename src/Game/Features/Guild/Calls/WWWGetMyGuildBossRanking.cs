/*
 * Fetches the player's best score, stages and rank at the guild boss with the members' ranking,
 * from which PopupGuildBoss fills its whole screen.
 */
namespace Brimoth;

public sealed class WWWGetMyGuildBossRanking : GuildCall<GetMyGuildBossRankingReq, GetMyGuildBossRankingAck>;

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
