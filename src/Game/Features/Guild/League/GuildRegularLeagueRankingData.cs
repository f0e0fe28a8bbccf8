namespace Brimoth;

/// <summary>The ranking of all guilds in the league.</summary>
public sealed class GuildRegularLeagueRankingData
{
    /// <summary>The player's own guild; 0 while no ranking is held.</summary>
    public int _guildId;
    public List<GuildLeagueRanking> _rankings = [];
    public List<Guild> _guilds = [];

    public void Init(GetGuildLeagueRankingAck ack) => (_guildId, _rankings, _guilds) = (ack._guildId, ack._rankings, ack._guilds);

    public void Clear() => (_guildId, _rankings, _guilds) = (0, [], []);
}
