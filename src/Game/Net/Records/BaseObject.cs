namespace Brimoth;

/// <summary>Something countable that the player owns: a hero, an item, a currency.</summary>
public abstract class BaseObject
{
    /// <summary>For items the item id, for heroes a number of their own.</summary>
    public long _idx;

    /// <summary>Id of its table row.</summary>
    public int _designId;

    /// <summary>Before the change that the server reports.</summary>
    public long _prevCount;
    public long _count;
    public int _enchantLevel;
    public int _grade = 1;
    public bool _isNew;
    public bool _isLock;

    public virtual string GetName() => "";

    public virtual int GetGrade() => _grade;

    public virtual BaseObject Copy() => (BaseObject)MemberwiseClone();

    protected void CopyTo(BaseObject target)
    {
        target._idx = _idx;
        target._designId = _designId;
        target._prevCount = _prevCount;
        target._count = _count;
        target._enchantLevel = _enchantLevel;
        target._grade = _grade;
        target._isNew = _isNew;
        target._isLock = _isLock;
    }
}
