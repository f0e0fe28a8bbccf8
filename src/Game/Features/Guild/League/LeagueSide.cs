namespace Brimoth;

/// <summary>A guild as the league's screens show it: in the nodes "GuildIcon" and "Name".</summary>
/// <param name="Mark">Empty draws nothing.</param>
public sealed record LeagueSide(int GuildId, string Name, string Mark)
{
    /// <summary>The name of the player's own guild in a list.</summary>
    public static readonly Color OwnColor = Util.GetColor(0, 255, 27);

    /// <summary>Today's opponent, real or of the pre-season.</summary>
    public static LeagueSide Rival => League.PreSeasonRival is { } rival
        ? new(0, Texts.Get(rival.name), rival._sprite._image)
        : Of(League.GetCurrentMatchGuildId());

    public bool IsOwn => GuildId == League._guildId;

    private static GuildBattleManager League => GuildBattleManager.Instance;

    /// <summary>From the hall's record, which is newer than the league's.</summary>
    public static LeagueSide Own(GuildData guild) => new(League._guildId, guild._name, guild._markSpriteName);

    /// <summary>A guild of the group.</summary>
    public static LeagueSide Of(int guildId) => League._regularLeagueInfo._guilds.TryGetValue(guildId, out var guild)
        ? new(guildId, guild._Name, guild._MarkSpriteName)
        : new(guildId, Texts.Get(Texts.NoGuild), "");

    /// <summary>Returns the label of the name.</summary>
    public UILabel Show(Node node, string namePath = "Name")
    {
        node.SetIcon("GuildIcon", Mark);
        return node.SetText(namePath, Name);
    }

    /// <summary>Among other guilds, where the own one stands out.</summary>
    public void ShowInList(Node node, string namePath = "Name") => Show(node, namePath).Color = IsOwn ? OwnColor : Color.White;
}
