namespace Brimoth;

/// <summary>Who may found a guild and do what in it. Shared by client and server.</summary>
public static class GuildRules
{
    private const int MinNameLength = 2;
    private const int MostExpulsionsByDeputy = 3;

    public static int OpenLevel => TableManager.GameConfig("openMenu_Guild", 0);

    public static int MaxNameLength => TableManager.Require<DesignGameConfig>()._guildNameLength;

    public static (int ItemId, long Count) GetFoundingPrice() =>
        Util.GetSplitList<int>(TableManager.GameConfig("guildMakePrice")) is [var itemId, var count]
            ? (itemId, count)
            : throw new InvalidDataException("The game configuration guildMakePrice must be an item id and a count.");

    public static bool IsNameLength(string name) => name.Length >= MinNameLength && name.Length <= MaxNameLength;

    public static bool IsProhibited(string text) => TableManager.Require<DesignProhibitedWords>().CheckProhibitedWords(text);

    /// <summary>Masters and deputies manage the roles below their own: they give them, take them and expel their holders.</summary>
    public static bool MayManage(GuildMemberRole manager, GuildMemberRole role) => manager <= GuildMemberRole.Deputy && role > manager;

    public static bool MayExpelAnother(GuildMemberRole role, int expelledToday) =>
        role == GuildMemberRole.Master || expelledToday < MostExpulsionsByDeputy;
}
