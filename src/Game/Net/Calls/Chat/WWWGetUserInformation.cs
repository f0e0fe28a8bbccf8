namespace Brimoth;

public sealed class WWWGetUserInformation : WWWData<GetUserInformationReq, GetUserInformationAck>;

public sealed class GetUserInformationReq : ReqParam
{
    public string _otherUserCode = "";
}

public sealed class GetUserInformationAck : AckParam
{
    public int Level;
    public DateTime RecentlyLoggedInAt;
    public int DesignCharacterID;
    public double BattlePoint_DECIMAL;
    public int LegendID;
    public int DesignStageId;
    public string GuildName = "";
}
