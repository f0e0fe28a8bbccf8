/*
 * Answers with the name of the player's guild, passed through the book's Translate.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildName : Rule<GetMyGuildNameReq, GetMyGuildNameAck>
{
    protected override GetMyGuildNameAck Answer(Call call, GetMyGuildNameReq request)
    {
        var book = GuildBook.Of(call);
        return new() { _guildName = book.Translate(book.Guild._name) };
    }
}
