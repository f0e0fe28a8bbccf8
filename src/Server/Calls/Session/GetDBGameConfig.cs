/*
 * Hands out the timed config list from the definitions as it is, without filtering by time or
 * account.
 */
namespace Brimoth.GameServer;

public sealed class GetDBGameConfig : Rule<GetDBGameConfigReq, GetDBGameConfigAck>
{
    protected override GetDBGameConfigAck Answer(Call call, GetDBGameConfigReq request) =>
        new() { _list = call.Definitions.Lists.TimedConfig };
}
