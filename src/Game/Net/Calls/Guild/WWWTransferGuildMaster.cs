/*
 * Hands the guild over to another member; the hall, if open, is given the new master's MemberID
 * and the player's own new role.
 */
namespace Brimoth;

public sealed class WWWTransferGuildMaster : GuildCall<TransferGuildMasterReq, TransferGuildMasterAck>
{
    protected override void Ack(TransferGuildMasterReq req, TransferGuildMasterAck ack) =>
        Hall?.ChangeMaster(req.MemberID, ack.MyNewRole);
}

public sealed class TransferGuildMasterReq : ReqParam
{
    /// <summary>The new master.</summary>
    public int MemberID;
}

public sealed class TransferGuildMasterAck : AckParam
{
    public GuildMemberRole MyNewRole;
}
