/*
 * Applies to or joins a guild by its name, and tells the player in a box why he has to wait or was
 * refused.
 */
namespace Brimoth;

public sealed class WWWJoinGuild : GuildCall<JoinGuildReq, JoinGuildAck>
{
    /// <summary>
    /// The waiting time is read from the typed answer, as whole hours over all days: 1 day, 2 hours
    /// and 50 minutes gives 26, and 30 minutes gives 0.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_ALREADY_JOINED => AlreadyJoined(ack),
        STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED =>
            HandledWithBox(ack, string.Format(TableManager.String(46042), (int)GetAck().RemainedJoiningTimeLimit.TotalHours)),
        STATE.STATE_GUILD_ALREADY_APPLIED => HandledWithBox(ack, 46046),
        STATE.STATE_GUILD_EXCEEDING_APPLICANT_CAPACITY => HandledWithBox(ack, 46040),
        STATE.STATE_GUILD_NOT_EXIST or STATE.STATE_GUILD_EXCEEDING_CAPACITY => Handled(ack),
        _ => base.GetAckState(ack),
    };
}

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
