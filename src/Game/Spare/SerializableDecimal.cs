using System.Globalization;

namespace Brimoth;

/// <summary>A decimal that is stored and edited as text.</summary>
public sealed class SerializableDecimal
{
    /// <summary>A text that is no number becomes "0", and leaves the value as it was.</summary>
    public string inspectorField
    {
        get;
        set
        {
            var isNumber = decimal.TryParse(value, CultureInfo.InvariantCulture, out var number);
            (field, this.value) = isNumber ? (value, number) : ("0", this.value);
        }
    } = "0";

    public decimal value { get; private set; }
}
