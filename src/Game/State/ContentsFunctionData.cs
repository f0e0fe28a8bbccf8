namespace Brimoth;

/// <summary>One stat bonus: a row of the bonus table, its condition and its values.</summary>
public sealed class ContentsFunctionData
{
    public int _designId;
    public int _condition;
    public double _value;
    public double _valuePlus;
}
