/*
 * Looks up one guild by name for a player without a guild; no match gives null, not a refusal.
 */
namespace Brimoth.GameServer;

public sealed class SearchGuild : Rule<SearchGuildReq, SearchGuildAck>
{
    protected override SearchGuildAck Answer(Call call, SearchGuildReq request)
    {
        var book = GuildBook.OfNoMember(call);
        return new() { GuildInfo = book.Find(request.GuildName) is { } guild ? book.Describe<SearchedGuildInfo>(guild) : null };
    }
}
