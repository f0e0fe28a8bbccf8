/*
 * Sells the lines of a request through the purse, each paid and credited in turn. Equipment also
 * costs a fee that grows with the count. The answer then separates the ids that were sold from all
 * others in the purse.
 */
namespace Brimoth.GameServer;

/// <summary>Sells goods, or splits equipment into its materials, which costs something for each copy.</summary>
public sealed class SellItem : Rule<SellItemReq, SellItemAck>
{
    protected override SellItemAck Answer(Call call, SellItemReq request)
    {
        if (request._items.Count > SellItemReq.MostLines)
        {
            throw new Refusal(Texts.Closed);
        }

        foreach (var line in request._items)
        {
            var item = Call.Table<DesignItem>().GetData(line._itemId);
            // Refuses unknown items, those that sell for nothing, and counts below 1.
            if (item is not { _sellItemType: > 0 } || line._count < 1)
            {
                throw new Refusal(Texts.Closed);
            }

            if (Call.Table<DesignEquipment>().FindDataFromItemId(line._itemId) is not null)
            {
                call.Purse.Pay(EquipmentRules.GetDivideCost(line._count));
            }

            call.Purse.Pay(line._itemId, line._count);
            call.Purse.Gain(item._sellItemType, Num.Multiply(item._sellItemValue, line._count));
        }

        // Sold ids fill the plain lists. All else, including what was gained, goes into the add
        // lists, unless its id was itself sold.
        var sold = request._items.Select(line => line._itemId).ToHashSet();
        return new()
        {
            _items = call.Purse.Items.FindAll(item => sold.Contains(item._designId)),
            _itemMoneys = call.Purse.Moneys.FindAll(item => sold.Contains(item._designId)),
            _addItems = call.Purse.Items.FindAll(item => !sold.Contains(item._designId)),
            _addItemMoneys = call.Purse.Moneys.FindAll(item => !sold.Contains(item._designId)),
        };
    }
}
