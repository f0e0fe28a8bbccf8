/*
 * Answers the calls that wear, enchant, level, extend and upgrade equipment, with an EquipmentBook
 * made for each call. A rule for a single piece gets its row from Held, and the rules that grow or
 * upgrade check the request before they touch the purse. The price is paid before a level, an
 * extension or a copy is given. The answers of those rules carry the purse's items and moneys as
 * they stand after payment.
 */
namespace Brimoth.GameServer;

public sealed class WearEquipment : Rule<EquipmentReq, EquipmentAck>
{
    protected override EquipmentAck Answer(Call call, EquipmentReq request)
    {
        var book = new EquipmentBook(call);
        return new() { _equipmentEquip = book.Wear(book.Held(request._itemId)) };
    }
}

/// <summary>One try at the next level of a charm. The price is gone either way.</summary>
public sealed class EnchantEquipment : Rule<EnchantEquipmentReq, EnchantEquipmentAck>
{
    protected override EnchantEquipmentAck Answer(Call call, EnchantEquipmentReq request)
    {
        var book = new EquipmentBook(call);
        var row = book.Held(request._itemId);
        // A piece that is no charm is refused just like a charm without a further enchant row,
        // before anything is paid.
        if (!row.IsCharm() || book.GetNextDesignEnchant(row._itemId) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        var record = book.Open(row);
        // The draw runs from 1 to 10000, since the upper bound is left out. A _successRate of 2500
        // thus succeeds in a quarter of the tries, 10000 in all of them and 0 in none.
        if (call.Random.Next(1, 10001) <= next._successRate)
        {
            record._level = next._enchantLevel;
        }

        return new() { _equipment = record, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>The client has raised the levels already: each is paid for.</summary>
public sealed class LevelUpEquipment : Rule<LevelUpEquipmentReq, LevelUpEquipmentAck>
{
    protected override LevelUpEquipmentAck Answer(Call call, LevelUpEquipmentReq request)
    {
        var book = new EquipmentBook(call);
        var row = book.Held(request._equipment._itemId);
        var record = book.Open(row);
        // The level sent must lie between the stored one and the highest allowed. An equal level
        // passes and costs nothing, since the loop below does not run.
        if (row.IsCharm() || request._equipment._level < record._level || request._equipment._level > book.GetMaxLevel(row._itemId))
        {
            throw Refusal.OutOfStep;
        }

        // From level 3 to 5 this pays the cost at 3 and then at 4. The record rises with each
        // payment because the cost is read from its present level.
        for (; record._level < request._equipment._level; record._level++)
        {
            call.PayStep([new(row._needItemType, row.GetLevelUpCost(record, record._level))]);
        }

        return new() { _equipment = record, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>
/// Raises the level limit of a piece, which must have reached its present limit and have a further
/// expand row.
/// </summary>
public sealed class LevelExtendEquipment : Rule<LevelExtendEquipmentReq, LevelExtendEquipmentAck>
{
    protected override LevelExtendEquipmentAck Answer(Call call, LevelExtendEquipmentReq request)
    {
        var book = new EquipmentBook(call);
        var row = book.Held(request._equipment._itemId);
        if (!book.IsMaxLevel(row._itemId) || book.GetNextExpandLevel(row._itemId) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        var record = book.Open(row);
        record._levelExtend = next._expandLevel;
        return new() { _equipment = record, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>Copies of a piece become fewer of the next grade.</summary>
public sealed class UpgradeEquipment : Rule<UpgradeEquipmentReq, UpgradeEquipmentAck>
{
    protected override UpgradeEquipmentAck Answer(Call call, UpgradeEquipmentReq request)
    {
        var book = new EquipmentBook(call);
        var row = book.Held(request._itemId);
        // A count below 1 has to be refused here, or the payment and the gain below would be zero
        // or negative.
        if (request._count < 1 || book.IsGradeLocked(row._itemId) || !book.CanUpgrade(row))
        {
            throw new Refusal(Texts.Closed);
        }

        // With a _needUpgradeCount of 5 and a count of 3, 15 copies go and 3 of the next grade
        // come.
        call.Purse.Pay(row._itemId, Purse.Multiply(row._needUpgradeCount, request._count));
        call.Purse.Gain(row.GetNext(1)!._itemId, request._count);
        return new() { _itemId = row._itemId, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>All that a slot has, from the lowest grade on: what comes out of one goes into the next.</summary>
public sealed class UpgradeAllEquipment : Rule<UpgradeAllEquipmentReq, UpgradeAllEquipmentAck>
{
    private const int NothingText = 46107;

    protected override UpgradeAllEquipmentAck Answer(Call call, UpgradeAllEquipmentReq request)
    {
        var book = new EquipmentBook(call);
        var answer = new UpgradeAllEquipmentAck();
        // A gain must be in the purse before the next grade is counted: at 5 copies each, 25 of
        // the lowest grade become 5 of the second and those become 1 of the third. A slot without
        // a list ends in the refusal below.
        foreach (var row in (Call.Table<DesignEquipment>().FindSlotList(request._slot) ?? []).OrderBy(row => row._slotGrade))
        {
            // Whole division leaves the rest behind: 13 copies at 5 each give a count of 2, and 3
            // copies stay. The pattern tests for at least 1 and names the count in one go.
            if (!book.CanUpgrade(row) || book.IsGradeLocked(row._itemId) || call.Purse.Count(row._itemId) / row._needUpgradeCount is not (>= 1 and var count))
            {
                continue;
            }

            var made = row.GetNext(1)!._itemId;
            call.Purse.Pay(row._itemId, count * row._needUpgradeCount);
            call.Purse.Gain(made, count);
            answer._makeItemIdList.Add(made);
            answer._upgradeCount += count;
        }

        // A total of 0 means that no row got as far as paying, so the refusal has nothing to give
        // back.
        if (answer._upgradeCount == 0)
        {
            throw new Refusal(NothingText);
        }

        (answer._items, answer._itemMoneys) = (call.Purse.Items, call.Purse.Moneys);
        return answer;
    }
}
