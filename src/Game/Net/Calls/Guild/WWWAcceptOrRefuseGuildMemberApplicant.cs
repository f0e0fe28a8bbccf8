namespace Brimoth;

public sealed class WWWAcceptOrRefuseGuildMemberApplicant : WWWData<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>;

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
