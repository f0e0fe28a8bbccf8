/*
 * Removes the entries with the requested user code from the caller's block list; an unknown code
 * changes nothing.
 */
namespace Brimoth.GameServer;

public sealed class RemoveChatBlock : Rule<RemoveChatBlockReq, RemoveChatBlockAck>
{
    protected override RemoveChatBlockAck Answer(Call call, RemoveChatBlockReq request)
    {
        call.Account.Get<GetChatBlockAck>()._list.RemoveAll(player => player._userCode == request._blockUserCode);
        return new();
    }
}
