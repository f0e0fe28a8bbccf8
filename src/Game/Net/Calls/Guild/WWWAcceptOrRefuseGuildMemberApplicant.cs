/*
 * Accepts or refuses someone who applied to the guild. Success passes request and answer to the
 * guild's screen; refusals that show the screen is out of date are settled here, and the rest go
 * to GuildCall.
 */
namespace Brimoth;

public sealed class WWWAcceptOrRefuseGuildMemberApplicant
    : GuildCall<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        switch (ack._result)
        {
            case STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED:
                // The applicant has joined a guild meanwhile. The id comes from GetReq, as this
                // method receives only the answer.
                Hall?.ApplyError(GetReq().ApplicantID);
                return Handled(ack);
            case STATE.STATE_GUILD_ALREADY_JOINED:
                return Handled(ack);
            case STATE.STATE_GUILD_EXCEEDING_CAPACITY:
                // The member count on screen is out of date if the guild is full, so it is loaded
                // again before the toast.
                PopupGuild.Reload();
                return HandledWithToast(ack, GuildTexts.Full);
            case STATE.STATE_GUILD_WRONG_ROLE:
                return WrongRole(ack);
            default:
                return base.GetAckState(ack);
        }
    }

    /// <summary>
    /// The answer has the new member's details but not the decision, so the screen needs the
    /// request too.
    /// </summary>
    protected override void Ack(AcceptOrRefuseGuildMemberApplicantReq req, AcceptOrRefuseGuildMemberApplicantAck ack) =>
        Hall?.CallbackApplyConfirm(req, ack);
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
