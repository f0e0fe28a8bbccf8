namespace Brimoth.GameServer;

/// <summary>
/// One player. Its records stay in memory between calls; whoever reads or changes them holds <see cref="Gate"/>. A family
/// of records is one object, mostly the answer record of the call that loads it, so that answer needs no building.
/// </summary>
public sealed class Account(int id, Database database) : IAccountRecords
{
    private readonly Dictionary<string, byte[]> _stored = database.Records(id);
    private readonly Dictionary<Type, object> _live = [];
    private readonly HashSet<Type> _touched = [];
    private Mailbox? _mails;

    /// <summary>Overrides the stored records, from <see cref="ReplaceRecords"/> to the end of that call.</summary>
    private Dictionary<string, byte[]>? _replacement;

    public int Id { get; } = id;

    public SemaphoreSlim Gate { get; } = new(1);

    /// <summary>Null until somebody has logged in or called since the server started.</summary>
    public string? SessionKey { get; internal set; }

    /// <summary>For calls that were waiting for <see cref="Gate"/> while the account was deleted.</summary>
    public bool IsDeleted { get; internal set; }

    /// <summary>The answers of the running session.</summary>
    public LastAnswers Answers => field ??= new(database.Answers(Id));

    public CUser User => Get<CUser>();

    public ServerNotes Notes => Get<ServerNotes>();

    public Mailbox Mails => _mails ??= new(database.Mails(Id), this);

    /// <summary>The text of each family by its name, without the changes of the running call.</summary>
    internal IReadOnlyDictionary<string, byte[]> StoredRecords => _replacement ?? _stored;

    /// <summary>
    /// The live record of that family, to read and to change; what has changed is stored when the call is answered. Only
    /// families asked for during that call are compared, so never keep the record beyond it.
    /// </summary>
    public T Get<T>() where T : class, new()
    {
        _touched.Add(typeof(T));
        return Peek<T>();
    }

    /// <summary>Like <see cref="Get{T}"/>, but read-only: changes are not tracked.</summary>
    public T Peek<T>() where T : class, new()
    {
        if (!_live.TryGetValue(typeof(T), out var record))
        {
            record = StoredRecords.TryGetValue(typeof(T).Name, out var text) ? StoredJson.Read<T>(text) : new T();
            _live[typeof(T)] = record;
        }

        return (T)record;
    }

    /// <summary>Bonuses read nearly every family and change none.</summary>
    T IAccountRecords.Get<T>() => Peek<T>();

    /// <summary>Resets the family to its default.</summary>
    public void Reset<T>() where T : class, new()
    {
        _touched.Add(typeof(T));
        _live[typeof(T)] = new T();
    }

    /// <summary>All families at once; those not named become empty. Records fetched earlier become stale.</summary>
    internal void ReplaceRecords(IReadOnlyDictionary<string, byte[]> records)
    {
        _replacement = _stored.Keys.Union(records.Keys).ToDictionary(name => name, name => records.GetValueOrDefault(name) ?? [.. "{}"u8]);
        _live.Clear();
        _touched.Clear();
    }

    /// <summary>What differs from the file in the families that this call has asked for.</summary>
    internal Changes CollectChanges()
    {
        var changes = new Changes { Account = Id };
        changes.Records.AddRange(_replacement?.Select(family => (family.Key, family.Value)) ?? []);
        foreach (var type in _touched)
        {
            var text = StoredJson.Write(_live[type]);
            if (!StoredRecords.TryGetValue(type.Name, out var before) || !text.AsSpan().SequenceEqual(before))
            {
                changes.Records.Add((type.Name, text));
            }
        }

        _touched.Clear();
        _mails?.CollectChanges(changes);
        return changes;
    }

    /// <summary>Call once the changes are stored.</summary>
    internal void Commit(Changes changes)
    {
        foreach (var (family, value) in changes.Records)
        {
            _stored[family] = value;
        }

        _replacement = null;
        _mails?.Commit();
    }

    /// <summary>Back to what the file holds: the call was refused or failed.</summary>
    internal void Rollback()
    {
        _live.Clear();
        _touched.Clear();
        _replacement = null;
        _mails = null;
    }
}
