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

    /// <summary>Stands in for what is stored, from <see cref="ReplaceRecords"/> to the end of that call.</summary>
    private Dictionary<string, byte[]>? _replacement;

    public int Id { get; } = id;

    public SemaphoreSlim Gate { get; } = new(1);

    /// <summary>Null until somebody has logged in or called since the server started.</summary>
    public string? SessionKey { get; internal set; }

    /// <summary>For whoever waited at the gate while the account went.</summary>
    public bool IsDeleted { get; internal set; }

    /// <summary>The answers of the running session.</summary>
    public LastAnswers Answers { get; } = new(database.Answers(id));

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

    /// <summary>The same, only to read: nobody looks whether it has changed.</summary>
    public T Peek<T>() where T : class, new()
    {
        if (!_live.TryGetValue(typeof(T), out var record))
        {
            record = StoredRecords.TryGetValue(typeof(T).Name, out var text) ? StoredJson.Read<T>(text) : new T();
            _live[typeof(T)] = record;
        }

        return (T)record;
    }

    /// <summary>Bonuses read nearly all there is, and change nothing.</summary>
    T IAccountRecords.Get<T>() => Peek<T>();

    /// <summary>The family becomes that of an account which never had any.</summary>
    public void Reset<T>() where T : class, new()
    {
        _touched.Add(typeof(T));
        _live[typeof(T)] = new T();
    }

    /// <summary>All families at once; those not named become empty. Records that were asked for before are void.</summary>
    internal void ReplaceRecords(IReadOnlyDictionary<string, byte[]> records)
    {
        _replacement = _stored.Keys.Union(records.Keys).ToDictionary(name => name, name => records.GetValueOrDefault(name) ?? [.. "{}"u8]);
        _live.Clear();
        _touched.Clear();
    }

    /// <summary>What differs from the file in the families that this call has asked for.</summary>
    internal Changes Collect()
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
        _mails?.Collect(changes);
        return changes;
    }

    /// <summary>The changes are in the file.</summary>
    internal void Keep(Changes changes)
    {
        foreach (var (family, value) in changes.Records)
        {
            _stored[family] = value;
        }

        _replacement = null;
        _mails?.Keep();
    }

    /// <summary>Back to what the file holds: the call was refused or failed.</summary>
    internal void Forget()
    {
        _live.Clear();
        _touched.Clear();
        _replacement = null;
        _mails = null;
    }
}
