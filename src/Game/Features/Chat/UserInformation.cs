namespace Brimoth;

/// <summary>Another player's profile: the fields of the chat line, and those that the game server adds.</summary>
public sealed record UserInformation
{
    /// <summary>In place of the level of a player whom this game server doesn't know.</summary>
    public const int OtherServerLevel = -1;

    public required string UserCode { get; init; }

    public required string UserName { get; init; }

    public int Level { get; init; }

    public DateTime RecentlyLoggedInAt { get; init; }

    public int DesignCharacterID { get; init; }

    public double BattlePoint { get; init; }

    public int LegendID { get; init; }

    /// <summary>A number, or "-".</summary>
    public required string Rank { get; init; }

    public int DesignStageId { get; init; }

    public string GuildName { get; init; } = "";

    public required string selectedGameServer { get; init; }
}
