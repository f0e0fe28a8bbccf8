namespace Brimoth;

/// <summary>A mail. Newer ones have higher numbers.</summary>
public sealed class Storage
{
    public long _idx;
    public int _itemId;
    public long _count;
    public eType _type;
    public DateTime _createTime;

    /// <summary>Valid that long from its creation; below 1 no time is shown.</summary>
    public short _remainHour;

    /// <summary>The row with its title and text.</summary>
    public short _mailBoxId;
    public int _value1;
    public int _value2;

    public enum eType
    {
        NormalStorage = 0,
        size = 1,
    }
}
