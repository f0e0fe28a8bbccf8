/*
 * Buys a zodiac sign. The manager and the goods are updated before the zodiac popup, if open,
 * hears which signs were bought.
 */
namespace Brimoth;

public sealed class WWWBuyZodiacSign : WWWData<BuyZodiacSignReq, BuyZodiacSignAck>
{
    protected override void Ack(BuyZodiacSignReq req, BuyZodiacSignAck ack)
    {
        ZodiacSignManager.Instance.SetData(ack._zodiacSigns, contentsFunctionDataUpdate: true);
        Gain(ack._items, ack._itemMoneys);
        // The popup gets an empty list in place of null, while the manager above receives the null
        // itself.
        PopupManager.Find<PopupGuildZodiac>()?.BuyAck(ack._zodiacSigns ?? []);
    }
}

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
