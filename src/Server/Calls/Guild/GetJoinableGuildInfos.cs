/*
 * Lists guilds through GuildBook.OfNoMember, the book for a player without a guild.
 */
namespace Brimoth.GameServer;

public sealed class GetJoinableGuildInfos : Rule<GetJoinableGuildInfosReq, GetJoinableGuildInfosAck>
{
    protected override GetJoinableGuildInfosAck Answer(Call call, GetJoinableGuildInfosReq request) =>
        new() { JoinableGuildInfos = GuildBook.OfNoMember(call).List() };
}
