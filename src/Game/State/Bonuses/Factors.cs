using Format = Brimoth.DesignContentsFunction.Data.FormatType;

namespace Brimoth;

/// <summary>What the bonuses of a stat come to: a value of the stat is the base through all three.</summary>
internal struct Factors()
{
    public double Product = 1;
    public double Share;
    public double Sum;

    /// <summary>The bonuses in it.</summary>
    public int Count;

    public void Add(Format format, double amount)
    {
        Count++;
        switch (format)
        {
            case Format.MultiplyMultiply:
                Product *= amount;
                break;
            case Format.Multiply:
                Share += amount;
                break;
            case Format.Sum:
                Sum += amount;
                break;
        }
    }

    public readonly double Apply(double baseValue) => Product * ((1 + Share) * (Sum + baseValue));

    /// <summary>The same, multiplied from the left: the special bonuses round like this.</summary>
    public readonly double ApplyInTurn(double baseValue) => Product * (1 + Share) * (Sum + baseValue);
}
