namespace Brimoth.GameServer;

/// <summary>
/// The mails of an account. Each is a row of its own in the file: a full mailbox is not rewritten for every mail.
/// </summary>
public sealed class Mailbox(List<byte[]> stored, Account account)
{
    private const int DefaultHours = 30 * 24;

    private readonly SortedDictionary<long, Storage> _mails = new(stored.Select(mail => StoredJson.Read<Storage>(mail))
        .ToDictionary(mail => mail._idx));
    private readonly Dictionary<long, Storage?> _changed = [];

    /// <summary>By rising index.</summary>
    public IEnumerable<Storage> All => _mails.Values;

    public Storage? Find(long idx) => _mails.GetValueOrDefault(idx);

    /// <param name="template">The mailbox row that gives sender, text and lifetime.</param>
    /// <param name="isBought">A bought mail never expires, which is stored as 0 hours.</param>
    public Storage Add(int itemId, long count, int template, DateTime now, bool isBought = false)
    {
        var hours = isBought ? 0
            : TableManager.Get<DesignMailbox>()?.GetData(template)?._time is > 0 and var time ? time : DefaultHours;
        var mail = new Storage
        {
            _idx = NextIndex(),
            _itemId = itemId,
            _count = count,
            _createTime = now,
            _remainHour = (short)Math.Min(hours, short.MaxValue),
            _mailBoxId = (short)template,
        };
        Put(mail);
        return mail;
    }

    /// <summary>Stores a mail under the index that it has.</summary>
    public void Put(Storage mail) => _mails[mail._idx] = _changed[mail._idx] = mail;

    public void Clear() => _mails.Keys.ToList().ForEach(Remove);

    public void DropExpired(DateTime now)
    {
        foreach (var mail in _mails.Values.Where(mail => MailRules.IsExpired(mail, now)).ToList())
        {
            Remove(mail._idx);
        }
    }

    public void Remove(long idx)
    {
        if (_mails.Remove(idx))
        {
            _changed[idx] = null;
        }
    }

    internal void CollectChanges(Changes changes) =>
        changes.Mails.AddRange(_changed.Select(mail => (mail.Key, mail.Value is null ? null : StoredJson.Write(mail.Value))));

    internal void Commit() => _changed.Clear();

    /// <summary>Files of earlier versions may hold mails beyond the counter.</summary>
    private long NextIndex()
    {
        var notes = account.Notes;
        while (_mails.ContainsKey(++notes._lastMail))
        {
        }

        return notes._lastMail;
    }
}
