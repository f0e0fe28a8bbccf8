namespace Brimoth;

/// <summary>
/// The player record. It is never changed in place: each answer that carries one replaces it, each request carries a copy.
/// </summary>
public sealed class CUser
{
    /// <summary>0 or less in an answer: it carries no record.</summary>
    public int _id;
    public DateTime _createTime = DateTime.UnixEpoch.Date;
    public int _level;
    public long _exp;
    public string _name = "";
    public int _itemInvenMax;
    public int _charInvenMax;
    public int _partySlot;
    public bool _isCreated;
    public DateTime _prevConnectTime = DateTime.UnixEpoch.Date;
    public DateTime _lastConnectTime = DateTime.UnixEpoch.Date;

    public CUser Copy() => (CUser)MemberwiseClone();
}
