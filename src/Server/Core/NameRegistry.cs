using System.Collections.Concurrent;

namespace Brimoth.GameServer;

/// <summary>Keeps player names unique, also between calls that run at once and have stored nothing yet.</summary>
internal sealed class NameRegistry(Database database)
{
    private readonly ConcurrentDictionary<string, bool> _reserved = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A reserved name is released once its call is stored or has failed.</summary>
    public bool TryReserve(string name)
    {
        if (!_reserved.TryAdd(name, true))
        {
            return false;
        }

        if (database.IsNameTaken(name))
        {
            Release(name);
            return false;
        }

        return true;
    }

    public void Release(string name) => _reserved.TryRemove(name, out _);
}
