namespace Brimoth;

/// <summary>The time before the first season.</summary>
public sealed class GuildPreLeague
{
    public int _seasonSeq;
    public List<GuildLeagueUserScore> _userScores = [];
}
