/*
 * Answers with the guild name taken from the caller's guild book.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildName : Rule<GetMyGuildNameReq, GetMyGuildNameAck>
{
    protected override GetMyGuildNameAck Answer(Call call, GetMyGuildNameReq request) =>
        new() { _guildName = GuildBook.Of(call).Guild._name };
}
