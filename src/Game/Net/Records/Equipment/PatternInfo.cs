namespace Brimoth;

/// <summary>The pattern inventory. Nothing reads it.</summary>
public sealed class PatternInfo
{
    public int _invenCount;
    public DateTime _updateTime;
    public List<long> _equips = [];
}
