namespace Brimoth;

/// <summary>One condition of a mission or achievement: what is counted, with which arguments, up to which value.</summary>
public sealed class CriteriaData
{
    public int _type;
    public List<int> _conditionList = [];
    public long _value;
}
