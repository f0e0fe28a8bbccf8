/*
 * Searches for a guild by name and shows the result in the guild list, if that is still open.
 */
namespace Brimoth;

public sealed class WWWSearchGuild : GuildCall<SearchGuildReq, SearchGuildAck>
{
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_ALREADY_JOINED => AlreadyJoined(ack),
        STATE.STATE_GUILD_WRONG_NAME_LENGTH => HandledWithToast(ack, GuildTexts.NameLength),
        _ => base.GetAckState(ack),
    };

    /// <summary>
    /// A hit becomes a list of one; no hit gives an empty list and not null.
    /// </summary>
    protected override void Ack(SearchGuildReq req, SearchGuildAck ack) => GuildList?.InitGuildList(ack.GuildInfo is { } found ? [found] : []);
}

public sealed class SearchGuildReq : ReqParam
{
    public string GuildName = "";
}

public sealed class SearchGuildAck : AckParam
{
    /// <summary>Absent when no guild has that name.</summary>
    public SearchedGuildInfo? GuildInfo;
}
