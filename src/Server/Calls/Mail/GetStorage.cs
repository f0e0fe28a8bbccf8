/*
 * Lists the mailbox after sending unclaimed rewards and dropping expired mails, so the answer
 * reflects both.
 */
namespace Brimoth.GameServer;

public sealed class GetStorage : Rule<GetStorageReq, GetStorageAck>
{
    protected override GetStorageAck Answer(Call call, GetStorageReq request)
    {
        UnclaimedRewards.Send(call);
        call.Account.Mails.DropExpired(call.Now);
        return new() { _listData = [.. call.Account.Mails.All] };
    }
}
