/*
 * Takes the player out of the guilds, then marks the call as deleting the account.
 */
namespace Brimoth.GameServer;

public sealed class ResetAccount : Rule<ResetAccountReq, ResetAccountAck>
{
    protected override ResetAccountAck Answer(Call call, ResetAccountReq request)
    {
        call.Guilds.RemovePlayer(call.User._id);
        call.IsDeleted = true;
        return new();
    }
}
