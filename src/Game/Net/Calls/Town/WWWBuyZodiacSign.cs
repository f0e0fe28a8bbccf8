/*
 * Defines the purchase of a zodiac sign by design ID; it overrides nothing, so WWWData's own
 * handling of replies applies.
 */
namespace Brimoth;

public sealed class WWWBuyZodiacSign : WWWData<BuyZodiacSignReq, BuyZodiacSignAck>;

public sealed class BuyZodiacSignReq : ReqParam
{
    public int _designId;
}

public sealed class BuyZodiacSignAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    /// <summary>Those bought.</summary>
    public List<ZodiacSign>? _zodiacSigns;
}
