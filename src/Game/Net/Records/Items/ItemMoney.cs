using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>A currency, a ticket, or a piece of equipment.</summary>
public sealed class ItemMoney : Item
{
    /// <summary>Milliseconds since 1970 on the game clock; for tickets the last charge.</summary>
    public double _timeDouble;

    /// <summary>The same as a date; the minimum when not set.</summary>
    [JsonIgnore]
    public DateTime _time
    {
        get => Util.gettimeof64bit(_timeDouble);
        set => _timeDouble = Util.gettimeof64bit(value);
    }

    public override ItemMoney Copy() => (ItemMoney)base.Copy();
}
