/*
 * Renames the player through Names.Change and answers with the name before.
 */
namespace Brimoth.GameServer;

public sealed class ChangeName : Rule<ChangeNameReq, ChangeNameAck>
{
    protected override ChangeNameAck Answer(Call call, ChangeNameReq request) =>
        new() { _prevUserName = Names.Change(call, request._userName) };
}
