namespace Brimoth;

/// <summary>A widget that shows the count of a currency.</summary>
public interface ICurrencyWidget
{
    void UpdateCurrency();
}
