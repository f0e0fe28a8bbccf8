namespace Brimoth.GameServer;

/// <summary>What an account keeps of its life in guilds, whichever it belongs to.</summary>
public sealed class GuildPlayer
{
    public DateTime _attended;

    /// <summary>When the player last left a guild of his own will.</summary>
    public DateTime _left;

    /// <summary>Members expelled on a day.</summary>
    public int _fired;
    public DateTime _firedDay;
}
