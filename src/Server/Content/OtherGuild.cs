namespace Brimoth.GameServer;

/// <summary>A made-up guild, as it is before any real player changes it.</summary>
public sealed class OtherGuild
{
    public int Id { get; set; }

    /// <summary>Stored in English, and told to each player in his language.</summary>
    public LocalText Name { get; set; } = [];

    public string Mark { get; set; } = "";

    /// <summary>0 by approval, 1 free.</summary>
    public int JoinWay { get; set; }

    public LocalText Introduction { get; set; } = [];

    public LocalText Notice { get; set; } = [];

    public List<int> Members { get; set; } = [];
}
