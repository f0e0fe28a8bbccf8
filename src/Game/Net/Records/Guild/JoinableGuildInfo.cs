namespace Brimoth;

/// <summary>A guild in the list of guilds.</summary>
public class JoinableGuildInfo
{
    public string Name = "";
    public string MasterUserName = "";
    public double TotalMemberBattlePoint_DECIMAL;
    public byte MemberCount;
    public GuildJoinWay JoinWay;
    public string Introduction = "";
    public string MarkSpriteName = "";
    public int BossRank;
    public int _guildId;

    /// <summary>Below 1 without a rank.</summary>
    public int GuildLeagueRanking;
}
