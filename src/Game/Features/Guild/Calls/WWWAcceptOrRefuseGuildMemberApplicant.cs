/*
 * Sends the decision on one applicant, named by ApplicantID.
 */
namespace Brimoth;

public sealed class WWWAcceptOrRefuseGuildMemberApplicant
    : GuildCall<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>
{
    /// <summary>
    /// These four results go straight to Handled, without the toast or closing of the hall that
    /// other guild calls may add. Anything else goes to GuildCall, where a player who is no longer
    /// a member loses his membership.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_ALREADY_JOINED or STATE.STATE_GUILD_WRONG_ROLE
            or STATE.STATE_GUILD_EXCEEDING_CAPACITY or STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED => Handled(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class AcceptOrRefuseGuildMemberApplicantReq : ReqParam
{
    public int ApplicantID;
    public bool IsAccepted;
}

public sealed class AcceptOrRefuseGuildMemberApplicantAck : AckParam
{
    public int MemberID;
    public int Level;
    public DateTime RecentlyLoggedInAt;
    public int DesignCharacterID;
    public double BattlePoint_DECIMAL;
    public int LegendID;
    public int DesignStageId;
}
