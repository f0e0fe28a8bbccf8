namespace Brimoth.GameServer;

/// <summary>An account's guild state, kept when the guild changes.</summary>
public sealed class GuildPlayer
{
    public DateTime _attended;

    /// <summary>When the player last left or disbanded a guild. Being expelled does not count.</summary>
    public DateTime _left;

    /// <summary>How many members the player has expelled on <see cref="_firedDay"/>.</summary>
    public int _fired;
    public DateTime _firedDay;
}
