using System.Collections.Concurrent;

namespace Brimoth.GameServer;

/// <summary>
/// What others see of real players. Guild lists and ranks ask for every member of every guild, so an account is read from the
/// file only when it has changed since the last time.
/// </summary>
internal sealed class ProfileCache(Func<int, PlayerProfile?> read)
{
    // Lazy, so that an entry is listed before its account is read: a change that is stored meanwhile then drops it.
    private readonly ConcurrentDictionary<int, Lazy<PlayerProfile?>> _profiles = [];

    /// <summary>Null when there is no such account.</summary>
    public PlayerProfile? Find(int userId)
    {
        var profile = _profiles.GetOrAdd(userId, id => new(() => read(id), LazyThreadSafetyMode.PublicationOnly)).Value;
        if (profile is null)
        {
            Drop(userId);
        }

        return profile;
    }

    /// <summary>Call once a change of the account is stored.</summary>
    public void Drop(int userId) => _profiles.TryRemove(userId, out _);
}
