using Format = Brimoth.DesignContentsFunction.Data.FormatType;

namespace Brimoth;

/// <summary>The bonuses of a stat, folded into a product, a sum of percentages and a flat sum.</summary>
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

    /// <summary>The special bonuses multiply in this order, which rounds differently.</summary>
    public readonly double ApplyLeftToRight(double baseValue) => Product * (1 + Share) * (Sum + baseValue);
}
