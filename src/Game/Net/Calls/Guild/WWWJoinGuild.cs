namespace Brimoth;

public sealed class WWWJoinGuild : WWWData<JoinGuildReq, JoinGuildAck>;

public sealed class JoinGuildReq : ReqParam
{
    public string GuildName = "";
}

public sealed class JoinGuildAck : AckParam
{
    public TimeSpan RemainedJoiningTimeLimit;
    public double TotalMemberBattlePoint_DECIMAL;
    public string Notice = "";
    public List<GuildMemberInfo> GuildMemberInfos = [];
    public int MyMemberID;
}
