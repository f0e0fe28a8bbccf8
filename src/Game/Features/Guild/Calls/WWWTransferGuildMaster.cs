/*
 * Hands the guild to another member and brings back the player's own new role.
 */
namespace Brimoth;

public sealed class WWWTransferGuildMaster : GuildCall<TransferGuildMasterReq, TransferGuildMasterAck>;

public sealed class TransferGuildMasterReq : ReqParam
{
    /// <summary>The new master.</summary>
    public int MemberID;
}

public sealed class TransferGuildMasterAck : AckParam
{
    public GuildMemberRole MyNewRole;
}
