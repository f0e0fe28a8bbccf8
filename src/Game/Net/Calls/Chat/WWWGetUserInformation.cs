/*
 * Completes the profile of another user and opens it. The chat popup holds the profile begun in
 * _reqUserInfo, and Ack fills in the answer's values and passes the result to
 * PopupChattingUserInfo.
 */
namespace Brimoth;

public sealed class WWWGetUserInformation : WWWData<GetUserInformationReq, GetUserInformationAck>
{
    protected override void Ack(GetUserInformationReq req, GetUserInformationAck ack)
    {
        // Nothing opens if the chat popup is gone when the answer comes, or if it holds no
        // profile.
        if (PopupManager.Find<PopupChatting>()?._reqUserInfo is { } profile)
        {
            // Works on a copy: _reqUserInfo stays as it was, and members not listed keep its
            // values.
            PopupManager.Open<PopupChattingUserInfo>().InitPopup(profile with
            {
                Level = ack.Level,
                RecentlyLoggedInAt = ack.RecentlyLoggedInAt,
                DesignCharacterID = ack.DesignCharacterID,
                BattlePoint = ack.BattlePoint_DECIMAL,
                LegendID = ack.LegendID,
                DesignStageId = ack.DesignStageId,
                GuildName = ack.GuildName,
            });
        }
    }
}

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
