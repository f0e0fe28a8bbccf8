/*
 * Answers with the last mail index that the account's notes hold.
 */
namespace Brimoth.GameServer;

public sealed class GetLastStorage : Rule<GetLastStorageReq, GetLastStorageAck>
{
    protected override GetLastStorageAck Answer(Call call, GetLastStorageReq request) =>
        new() { _normalStorageLastIdx = call.Account.Notes._lastMail };
}
