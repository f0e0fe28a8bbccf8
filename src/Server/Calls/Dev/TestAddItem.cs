/*
 * Gives the account a number of one item, or of all items except soul stones, through call.Goods.
 * A count of 0 means 1000.
 */
namespace Brimoth.GameServer;

/// <summary>Item 0 stands for all that can be counted.</summary>
public sealed class TestAddItem : DevRule<TestAddItemReq, TestAddItemAck>
{
    private const long DefaultCount = 1000;

    /// <summary>Each stone is a record of its own.</summary>
    private const long MaxSoulStones = 100;

    protected override TestAddItemAck Change(Call call, TestAddItemReq request)
    {
        var items = Call.Table<DesignItem>();
        var count = request._itemCount == 0 ? DefaultCount : request._itemCount;
        // Soul stones are left out when all items are asked for; they come only by their own id.
        var chosen = request._itemId == 0 ? items._data.FindAll(item => !IsSoulStone(item)) : [Known(items.GetData(request._itemId))];
        // The cap holds for soul stones alone: the default of 1000 becomes 100 for them.
        chosen.ForEach(item => call.Goods.Give(item._id, IsSoulStone(item) ? Math.Min(count, MaxSoulStones) : count));
        return new() { _pets = call.Goods.Pets };
    }

    private static bool IsSoulStone(DesignItem.Data item) => item._type == DesignItem.Data.Type.SoulStone;
}
