namespace Brimoth.GameServer;

/// <summary>The mails of an account. Each is a row of its own in the file: a full box is not written anew for every letter.</summary>
public sealed class Mailbox(List<byte[]> stored, ServerNotes notes)
{
    private readonly SortedDictionary<long, Storage> _mails = new(stored.Select(mail => StoredJson.Read<Storage>(mail)).ToDictionary(mail => mail._idx));
    private readonly Dictionary<long, Storage?> _changed = [];

    /// <summary>By rising index.</summary>
    public IEnumerable<Storage> All => _mails.Values;

    public Storage? Find(long idx) => _mails.GetValueOrDefault(idx);

    /// <param name="template">The row that gives sender, text and life.</param>
    public Storage Add(int itemId, long count, int template, DateTime now)
    {
        var hours = 0; // TODO
        var mail = new Storage
        {
            _idx = ++notes._lastMail,
            _itemId = itemId,
            _count = count,
            _createTime = now,
            _remainHour = (short)hours,
            _mailBoxId = (short)template,
        };
        _mails[mail._idx] = _changed[mail._idx] = mail;
        return mail;
    }

    public void Remove(long idx)
    {
        if (_mails.Remove(idx))
        {
            _changed[idx] = null;
        }
    }

    internal void Collect(Changes changes) =>
        changes.Mails.AddRange(_changed.Select(mail => (mail.Key, mail.Value is null ? null : StoredJson.Write(mail.Value))));

    internal void Keep() => _changed.Clear();
}
