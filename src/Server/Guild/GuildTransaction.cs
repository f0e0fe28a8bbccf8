using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>The guilds as one call sees them. What it changes is stored together with its account, or not at all.</summary>
public sealed class GuildTransaction : IDisposable
{
    /// <summary>Above the ids of the made-up guilds.</summary>
    private const int FirstFoundedId = 1_000_000;

    private readonly GuildStore _store;
    private readonly HashSet<int> _changed = [];
    private ImmutableSortedDictionary<int, GuildState> _guilds;
    private bool _isLocked;

    /// <param name="isLocked">The caller has entered the store's gate already.</param>
    internal GuildTransaction(GuildStore store, bool isLocked = false) => (_store, _isLocked, _guilds) = (store, isLocked, store.Stored);

    /// <summary>By rising id, without the disbanded ones.</summary>
    public IEnumerable<GuildState> All => _guilds.Values.Where(static guild => !guild._members.IsEmpty);

    public int NextId => Math.Max(FirstFoundedId, _guilds.Keys.LastOrDefault() + 1);

    public GuildState? Find(string name) => All.FirstOrDefault(guild => guild._name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public GuildState? OfMember(int playerId) => All.FirstOrDefault(guild => guild.FindMember(playerId) is not null);

    /// <summary>The guilds, disbanded ones too, in whose league something still waits for somebody who is no member any more.</summary>
    public IEnumerable<GuildState> OwingToFormerMember(int playerId) =>
        _guilds.Values.Where(guild => guild._league?.Owes(playerId) == true && guild.FindMember(playerId) is null);

    /// <summary>Keeps other calls from changing any guild until this one is over. What was read before may be out of date.</summary>
    /// <exception cref="GuildsBusyException">Another call has them: this one begins again after it.</exception>
    public void Lock()
    {
        if (!_isLocked)
        {
            // Waiting here would hold a thread, and so many at once that the call before could not end.
            _isLocked = _store.Gate.Wait(0) ? true : throw new GuildsBusyException();
            _guilds = _store.Stored;
        }
    }

    public void Put(GuildState guild)
    {
        if (!_isLocked)
        {
            throw new InvalidOperationException("Guilds must be locked before they are read for a change.");
        }

        _guilds = _guilds.SetItem(guild._guildId, guild);
        _changed.Add(guild._guildId);
    }

    /// <summary>The player's applications end, also those to other guilds.</summary>
    public void AddMember(int guildId, int playerId, GuildMemberRole role = GuildMemberRole.Normal)
    {
        WithdrawApplications(playerId);
        var guild = _guilds[guildId];
        Put(guild with { _members = guild._members.Add(new(playerId, role)) });
    }

    /// <summary>For an account that is deleted. A master's place goes to the highest member, and to a made-up one only without others.</summary>
    public void RemovePlayer(int playerId)
    {
        Lock();
        WithdrawApplications(playerId);
        if (OfMember(playerId)?.WithoutMember(playerId) is { } guild)
        {
            var highest = guild._members.MinBy(member => (_store.IsMadeUp(member._id), member._role));
            Put(highest is null ? guild : guild.WithRole(highest._id, GuildMemberRole.Master));
        }
    }

    public void Dispose()
    {
        if (_isLocked)
        {
            _isLocked = false;
            _store.Gate.Release();
        }
    }

    internal void CollectChanges(Changes changes) => changes.Guilds.AddRange(_changed.Select(id => (id, StoredJson.Write(_guilds[id]))));

    /// <summary>Call once the changes are stored.</summary>
    internal void Commit()
    {
        if (_isLocked)
        {
            _store.Stored = _guilds;
        }
    }

    private void WithdrawApplications(int playerId)
    {
        foreach (var guild in All.Where(guild => guild.FindApplication(playerId) is not null))
        {
            Put(guild.WithoutApplication(playerId));
        }
    }
}
