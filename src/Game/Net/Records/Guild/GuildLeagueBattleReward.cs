namespace Brimoth;

/// <summary>The reward for the best score.</summary>
public sealed class GuildLeagueBattleReward
{
    public int _guildId;
    public long _leagueIdx;
    public double _highScore;

    /// <summary>A guild-boss-rank row.</summary>
    public int _designId;
}
