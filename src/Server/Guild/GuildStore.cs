using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>All guilds as the file holds them. A made-up guild comes from the server's lists until somebody changes it.</summary>
internal sealed class GuildStore(Database database, Definitions definitions)
{
    private ImmutableSortedDictionary<int, GuildState>? _stored;

    /// <summary>Held by the one call that changes guilds, until it is stored. Readers need none.</summary>
    public SemaphoreSlim Gate { get; } = new(1);

    public ImmutableSortedDictionary<int, GuildState> Stored
    {
        get => LazyInitializer.EnsureInitialized(ref _stored, Load);
        set => Volatile.Write(ref _stored, value);
    }

    public bool IsMadeUp(int playerId) => definitions.IsMadeUp(playerId);

    private ImmutableSortedDictionary<int, GuildState> Load() => definitions.Guilds.Guilds
        .ToImmutableSortedDictionary(static guild => guild.Id, GuildState.Of)
        .SetItems(database.Guilds()
            .Select(static text => StoredJson.Read<GuildState>(StoredTimes.PullBack(text, Util.GetCurrentTime())))
            .ToDictionary(static guild => guild._guildId));
}
