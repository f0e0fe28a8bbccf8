namespace Brimoth;

public sealed class WWWSearchGuild : WWWData<SearchGuildReq, SearchGuildAck>;

public sealed class SearchGuildReq : ReqParam
{
    public string GuildName = "";
}

public sealed class SearchGuildAck : AckParam
{
    /// <summary>Absent when no guild has that name.</summary>
    public SearchedGuildInfo? GuildInfo;
}
