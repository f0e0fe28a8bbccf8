/*
 * Keeps a rating with its time, but no id of the guild.
 */
namespace Brimoth;

/// <summary>The guild's rating.</summary>
public sealed class GuildLeagueRatingScore
{
    public double _ratingScore;
    public DateTime _updateTime;
}
