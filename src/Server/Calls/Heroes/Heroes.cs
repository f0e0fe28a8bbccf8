namespace Brimoth.GameServer;

public static class Heroes
{
    /// <summary>The account's own record of a hero that the client has sent.</summary>
    public static Character Owned(Call call, Character hero) =>
        call.Account.Get<GetCharactersAck>()._chars.Find(other => other._idx == hero._idx) ?? throw new Refusal(Texts.NotOwned);
}

/// <summary>Fills one of the slots of the hero's next enchant level; slots count from 1.</summary>
public sealed class EquipItemCharacter : Rule<EquipItemCharacterReq, EquipItemCharacterAck>
{
    protected override EquipItemCharacterAck Answer(Call call, EquipItemCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        var items = hero.GetDesignCharacterEnchantNext()?._needItemType ?? throw new Refusal(Texts.TopLevel);
        var slot = request._equipSlot;
        if (slot < 1 || slot > Math.Min(items.Count, hero._equip.Count) || hero._equip[slot - 1])
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        call.Purse.Pay(items[slot - 1], 1);
        hero._equip[slot - 1] = true;
        return new() { _chars = [hero] };
    }
}

public sealed class UpEnchantCharacter : Rule<UpEnchantCharacterReq, UpEnchantCharacterAck>
{
    protected override UpEnchantCharacterAck Answer(Call call, UpEnchantCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        if (!hero.IsEnchant())
        {
            throw new Refusal(Texts.Closed);
        }

        hero._enchantLevel++;
        hero._equip = [.. new bool[hero._equip.Count]];
        return new() { _chars = [hero] };
    }
}

public sealed class LevelUpCharacteristic : Rule<LevelUpCharacteristicReq, LevelUpCharacteristicAck>
{
    protected override LevelUpCharacteristicAck Answer(Call call, LevelUpCharacteristicReq request)
    {
        var records = call.Account.Get<GetCharacteristicAck>()._list;
        var record = records.Find(other => other._designId == request._designId);
        if (CharacteristicRules.FindOpenLevel(request._designId, LevelOf(request._designId) + 1, LevelOf) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        if (record is null)
        {
            record = new() { _designId = request._designId };
            records.Add(record);
        }

        record._level = next.level;
        return new() { _data = record };

        int LevelOf(int id) => records.Find(other => other._designId == id)?._level ?? 0;
    }
}

/// <summary>
/// The altar takes copies of equipment, also the last: a piece once owned stays held. The copy that reaches the highest level
/// may bring too much, and the excess is lost; any further copy is refused.
/// </summary>
public sealed class AddAltarExp : Rule<AddAltarExpReq, AddAltarExpAck>
{
    protected override AddAltarExpAck Answer(Call call, AddAltarExpReq request)
    {
        var altar = call.Account.Get<GetAltarAck>()._data;
        var (exp, largestCopy) = (altar._exp, 0L);
        foreach (var (item, count) in request._addItems)
        {
            var row = Equipments.Row(call, item);
            if (row._altarExp <= 0 || count < 1)
            {
                throw new Refusal(Texts.NotEnough);
            }

            call.Purse.Pay(item, count);
            exp = Purse.Add(exp, Purse.Multiply(row._altarExp, count));
            largestCopy = Math.Max(largestCopy, row._altarExp);
        }

        var maxExp = Call.Table<DesignAltar>().MaxLevelExp;
        if (exp - largestCopy >= maxExp)
        {
            throw new Refusal(Texts.TopLevel);
        }

        altar._exp = Math.Min(exp, maxExp);
        return new() { _data = altar };
    }
}
