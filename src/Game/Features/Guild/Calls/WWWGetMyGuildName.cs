/*
 * Fetches the name of the player's guild, with GuildCall's handling of results.
 */
namespace Brimoth;

public sealed class WWWGetMyGuildName : GuildCall<GetMyGuildNameReq, GetMyGuildNameAck>;

public sealed class GetMyGuildNameReq : ReqParam;

public sealed class GetMyGuildNameAck : AckParam
{
    public string _guildName = "";
}
