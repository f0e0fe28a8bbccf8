/*
 * Gives back the account's client saves: the whole list when the request names no types, otherwise
 * those whose type it names.
 */
namespace Brimoth.GameServer;

public sealed class ClientSaveGet : Rule<ClientSaveGetReq, ClientSaveGetAck>
{
    protected override ClientSaveGetAck Answer(Call call, ClientSaveGetReq request)
    {
        var all = call.Account.Get<ClientSaveGetAck>();
        return request._types.Count == 0
            ? all
            : new() { _clientSaves = all._clientSaves.FindAll(save => request._types.Contains(save._type)) };
    }
}
