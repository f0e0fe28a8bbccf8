namespace Brimoth.GameServer;

/// <summary>
/// The mails of an account. Each is a row of its own in the file: a full mailbox is not rewritten for every mail.
/// </summary>
public sealed class Mailbox(List<byte[]> stored, Account account)
{
    private readonly SortedDictionary<long, Storage> _mails = new(stored.Select(Read).ToDictionary(mail => mail._idx));
    private readonly Dictionary<long, Storage?> _changed = [];

    /// <summary>By rising index.</summary>
    public IEnumerable<Storage> All => _mails.Values;

    /// <summary>The mail that the client has read. If it has grown since, it has another index now.</summary>
    public Storage? Find(Storage read) => _mails.GetValueOrDefault(read._idx) ?? All.FirstOrDefault(mail => IsSameKind(mail, read));

    /// <summary>Plain goods join those of the same sender that still lie there: one mail comes anew, with all of them.</summary>
    /// <inheritdoc cref="Add"/>
    public void Send(int itemId, long count, int template, DateTime now, bool isBought = false)
    {
        DropExpired(now);
        var mail = Add(itemId, count, template, now, isBought);
        foreach (var earlier in All.Where(other => other != mail && IsSameKind(other, mail)).ToList())
        {
            mail._count = Num.Add(mail._count, earlier._count);
            Remove(earlier._idx);
        }
    }

    /// <summary>Stores a mail of its own.</summary>
    /// <param name="template">The mailbox row that gives sender, text and lifetime.</param>
    /// <param name="isBought">It never expires, whatever the template says.</param>
    public Storage Add(int itemId, long count, int template, DateTime now, bool isBought = false)
    {
        var mail = new Storage
        {
            _idx = NextIndex(),
            _itemId = itemId,
            _count = count,
            _createTime = now,
            _remainHour = isBought ? (short)0 : HoursOf(template),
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

    private static Storage Read(byte[] stored)
    {
        var mail = StoredJson.Read<Storage>(stored);
        if (HoursOf(mail._mailBoxId) == 0)
        {
            // An earlier version let every mail expire.
            mail._remainHour = 0;
        }

        return mail;
    }

    /// <summary>0 for ever.</summary>
    private static short HoursOf(int template) =>
        (short)Math.Clamp(TableManager.Get<DesignMailbox>()?.GetData(template)?._time ?? 0, 0, short.MaxValue);

    /// <summary>Boxes, scrolls and keepsakes are opened one by one.</summary>
    public static bool IsSameKind(Storage mail, Storage other) =>
        (mail._itemId, mail._mailBoxId, mail._remainHour) == (other._itemId, other._mailBoxId, other._remainHour)
        && MailRules.UseOf(mail) == DesignItem.Data.UseFunctionType.None;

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
