/*
 * Sells or splits items, turns hero pieces into a hero, and records item locks. SellItem checks
 * and books its lines one by one through the purse, then sorts the purse's entries into paid and
 * received for the answer. UseItem pays pieces and adds the hero, and UpdateItemLock keeps the
 * account's lock list.
 */
namespace Brimoth.GameServer;

/// <summary>Sells items, and splits equipment into what it is made of.</summary>
public sealed class SellItem : Rule<SellItemReq, SellItemAck>
{
    private const int MaxLines = 100;

    protected override SellItemAck Answer(Call call, SellItemReq request)
    {
        // Refused before any line is booked.
        if (request._items.Count > MaxLines)
        {
            throw Refusal.OutOfStep;
        }

        var book = new EquipmentBook(call);
        var received = new HashSet<int>();
        foreach (var line in request._items)
        {
            // Each line must name a design item that sells for something, at a count of at least
            // 1; a zero or negative count would otherwise reach the purse.
            if (line._type != (int)ItemReward.eType.DesignItem
                || line._count < 1
                || Call.Table<DesignItem>().GetData(line._itemId) is not { _sellItemType: > 0 } item)
            {
                throw new Refusal(Texts.Closed);
            }

            if (Call.Table<DesignEquipment>().FindDataFromItemId(item._id) is not null)
            {
                // The last copy of a piece stays where it is worn.
                if (book.IsWorn(item._id) && call.Purse.Count(item._id) <= line._count)
                {
                    // With 3 copies of a worn piece, 2 may go; a line of 3 is refused.
                    throw new Refusal(Texts.NotEnough);
                }

                // Without a configured cost, splitting is free.
                if (TableManager.Get<DesignGameConfig>()?._equipmentDivideCost is { } cost)
                {
                    call.Purse.Pay(cost._itemId, Purse.Multiply(cost._count, line._count));
                }
            }

            // Selling 4 at a value of 25 takes 4 items and gains 100 of the sell type.
            call.Purse.Pay(item._id, line._count);
            call.Purse.Gain(item._sellItemType, Purse.Multiply(item._sellItemValue, line._count));
            received.Add(item._sellItemType);
        }

        // Ids gained by the sale go into the add lists and the rest, such as the items sold, into
        // the plain ones. An id both paid and gained counts as gained.
        return new()
        {
            _items = call.Purse.Items.FindAll(item => !received.Contains(item._designId)),
            _itemMoneys = call.Purse.Moneys.FindAll(item => !received.Contains(item._designId)),
            _addItems = call.Purse.Items.FindAll(item => received.Contains(item._designId)),
            _addItemMoneys = call.Purse.Moneys.FindAll(item => received.Contains(item._designId)),
        };
    }
}

/// <summary>Pieces of a hero become the hero.</summary>
public sealed class UseItem : Rule<UseItemReq, UseItemAck>
{
    protected override UseItemAck Answer(Call call, UseItemReq request)
    {
        // The item must summon a hero, and that hero must exist in the design table, before any
        // piece is spent.
        if (Call.Table<DesignItem>().GetData(request._itemId) is not { _useFunctionType: DesignItem.Data.UseFunctionType.Character_Summon } item
            || Call.Table<DesignCharacter>().GetData(item._useFunctionValue) is null)
        {
            throw new Refusal(Texts.Closed);
        }

        // A hero is held once, so pieces of an owned one aren't used up.
        if (call.Account.Get<GetCharactersAck>()._chars.Exists(hero => hero._designId == item._useFunctionValue))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        // The condition is the number of pieces: 30 costs 30, while 0 still costs one.
        call.Purse.Pay(item._id, Math.Max(1, item._useFunctionCondition));
        return new() { _chars = [call.AddHero(item._useFunctionValue)], _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

public sealed class UpdateItemLock : Rule<UpdateItemLockReq, UpdateItemLockAck>
{
    protected override UpdateItemLockAck Answer(Call call, UpdateItemLockReq request)
    {
        var entry = request._data;
        // None and Max only bound the range and aren't lock types themselves.
        if (entry._type is not (> ItemLock.Type.None and < ItemLock.Type.Max) || Call.Table<DesignItem>().GetData(entry._itemId) is null)
        {
            throw Refusal.Silent;
        }

        var locks = call.Account.Get<GetItemLockAck>()._list;
        // Removing first leaves one entry per type and item, however often it is sent.
        locks.RemoveAll(other => other._type == entry._type && other._itemId == entry._itemId);
        locks.Add(entry);
        return new();
    }
}
