/*
 * Adds altar experience by giving up items. The answer carries goods and the altar's data, and the
 * base class does the handling.
 */
namespace Brimoth;

public sealed class WWWAddAltarExp : WWWData<AddAltarExpReq, AddAltarExpAck>;

public sealed class AddAltarExpReq : ReqParam
{
    /// <summary>Item id and count.</summary>
    public List<(int, long)> _addItems = [];
}

public sealed class AddAltarExpAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public AltarData _data = new();
}
