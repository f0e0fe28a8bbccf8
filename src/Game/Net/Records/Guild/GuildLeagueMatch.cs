/*
 * Pairs two guild ids under one league and group, without any result.
 */
namespace Brimoth;

/// <summary>Two guilds that meet.</summary>
public sealed class GuildLeagueMatch
{
    public long _leagueIdx;
    public int _bigGroupIdx;
    public long _groupIdx;
    public int _guildId1;
    public int _guildId2;
}
