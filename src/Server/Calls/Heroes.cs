/*
 * Raises a player's heroes, characteristics, altar, masteries and keep marks. The rules share one
 * path: find the stored record, look up the design row for the next step, check its conditions,
 * pay from the purse and change the record in place. Keep marks also depend on a stored random
 * seed from Seeds, which must advance in step with the client.
 */
namespace Brimoth.GameServer;

public static class Heroes
{
    /// <summary>
    /// Matches by _idx and returns the account's own character. Callers must change this one and
    /// not the copy in the request, whose other values are ignored.
    /// </summary>
    public static Character Owned(Call call, Character hero) =>
        call.Account.Get<GetCharactersAck>()._chars.Find(other => other._idx == hero._idx) ?? throw new Refusal(Texts.NotOwned);

    /// <summary>
    /// Finds the row for the hero's enchant type and present level. A missing design or enchant row
    /// is refused, so callers never get null.
    /// </summary>
    public static DesignCharacterEnchant.Data Enchant(Character hero) =>
        Call.Table<DesignCharacter>().GetData(hero._designId) is { } row
        && Call.Table<DesignCharacterEnchant>().GetData(row._enchantType, hero._enchantLevel) is { } enchant
            ? enchant
            : throw new Refusal(Texts.TopLevel);
}

/// <summary>Fills one of the six enchant slots.</summary>
public sealed class EquipItemCharacter : Rule<EquipItemCharacterReq, EquipItemCharacterAck>
{
    protected override EquipItemCharacterAck Answer(Call call, EquipItemCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        var items = Heroes.Enchant(hero)._needItemType;
        // The slot must exist in both the item list and the hero's slots, so the shorter one sets
        // the limit. The bounds are tested first, as the last test indexes with the slot.
        if (request._equipSlot < 0 || request._equipSlot >= Math.Min(items.Count, hero._equip.Count)
            || hero._equip[request._equipSlot])
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        call.Purse.Pay(items[request._equipSlot], 1);
        hero._equip[request._equipSlot] = true;
        return new() { _chars = [hero] };
    }
}

public sealed class UpEnchantCharacter : Rule<UpEnchantCharacterReq, UpEnchantCharacterAck>
{
    protected override UpEnchantCharacterAck Answer(Call call, UpEnchantCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        // There must be a next enchant level, and no slot may still be empty.
        if (Heroes.Enchant(hero).Next() is null || hero._equip.Contains(false))
        {
            throw new Refusal(Texts.Closed);
        }

        hero._enchantLevel++;
        // The new level starts with the same number of slots, all empty.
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
        if (Call.Table<DesignCharacteristic>().GetData(request._designId) is not { } row
            || Call.Table<DesignCharacteristicLevel>().GetData(row.levelUpType, (record?._level ?? 0) + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        // A type of 0 or less means no requirement; otherwise that characteristic must have
        // reached the given level.
        if (next.needCharacteristicType > 0 && !records.Exists(other =>
            other._designId == next.needCharacteristicType && other._level >= next.needCharacteristicLevel))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        // The first level creates the record only after payment, so a refusal above leaves no
        // record at level 0.
        if (record is null)
        {
            record = new() { _designId = row.id };
            records.Add(record);
        }

        record._level = next.level;
        return new() { _data = record };
    }
}

/// <summary>The altar takes spare equipment.</summary>
public sealed class AddAltarExp : Rule<AddAltarExpReq, AddAltarExpAck>
{
    protected override AddAltarExpAck Answer(Call call, AddAltarExpReq request)
    {
        var altar = call.Account.Get<GetAltarAck>()._data;
        foreach (var (item, count) in request._addItems)
        {
            var row = Equipments.Row(call, item);
            // A worn item needs one more than the count given: offering 2 of a worn item takes 3
            // in the purse, so that one stays to be worn. Items worth no altar experience and
            // counts below 1 are refused too.
            if (row._altarExp <= 0 || count < 1 || (Equipments.IsWorn(call, item) && !call.Purse.Has(item, Purse.Add(count, 1))))
            {
                throw new Refusal(Texts.NotEnough);
            }

            call.Purse.Pay(item, count);
            altar._exp = Purse.Add(altar._exp, Purse.Multiply(row._altarExp, count));
        }

        return new() { _data = altar };
    }
}

/// <summary>The request holds the level before.</summary>
public sealed class LevelUpMastery : Rule<LevelUpMasteryReq, LevelUpMasteryAck>
{
    protected override LevelUpMasteryAck Answer(Call call, LevelUpMasteryReq request)
    {
        var records = call.Account.Get<GetMasteryAck>()._masterys;
        var record = records.Find(other => other._designId == request._mastery._designId);
        // The level comes from the stored record and not from the request, which only names the
        // mastery.
        if (Call.Table<DesignMastery>().GetData(request._mastery._designId) is not { } row
            || Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, (record?._level ?? 0) + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        // One of the listed masteries at level 1 or above is enough; an empty list means no
        // requirement.
        if (row.needMastery.Count > 0 && !records.Exists(other => other._level > 0 && row.needMastery.Contains(other._designId)))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        if (record is null)
        {
            record = new() { _designId = row.id };
            records.Add(record);
        }

        record._level++;
        return new() { _mastery = record };
    }
}

/// <summary>Repeats the tries that the client has made, in their order.</summary>
public sealed class LevelUpKeepMark : Rule<LevelUpKeepMarkReq, LevelUpKeepMarkAck>
{
    protected override LevelUpKeepMarkAck Answer(Call call, LevelUpKeepMarkReq request)
    {
        var records = call.Account.Get<GetKeepMarkAck>()._list;
        var seed = Seeds.Of(call, RandomSeed.eType.KeepMark);
        var changed = new List<KeepMark>();
        // Ids and counts are paired by position, and Zip stops at the shorter list. The order
        // matters because the tries share one seed.
        foreach (var (id, count) in request._designId.Zip(request._count))
        {
            if (Call.Table<DesignKeepMark>().GetData(id) is not { } row || !IsOpen(call, row, records))
            {
                throw Refusal.OutOfStep;
            }

            var record = records.Find(other => other._designId == id);
            if (record is null)
            {
                record = new() { _designId = id };
                records.Add(record);
            }

            for (var i = 0; i < count; i++)
            {
                // Looked up anew for each try, since a success raises the level and with it the
                // price and the odds row.
                var next = Call.Table<DesignKeepMarkEnchant>().GetData(row.keepMarktype, record._level + 1)
                    ?? throw Refusal.OutOfStep;
                // Each try is paid for, whether it succeeds or not.
                call.Purse.Pay(next._needItem);
                // The draw uses the fail count and seed from before this try. Advancing the seed
                // first would give other results than the client saw.
                var isSuccess = SeededDraws.Enchants(next, record._failCount, seed._seed);
                seed._seed = SeededDraws.Next(seed._seed);
                (record._level, record._failCount) = isSuccess ? (record._level + 1, 0) : (record._level, record._failCount + 1);
            }

            changed.Add(record);
        }

        return new() { _mark = changed, _seed = seed };
    }

    /// <summary>
    /// Needs the player's level and, if the row lists at least two numbers, another mark: 12 and 5
    /// ask for mark 12 at level 5 or above. A shorter list asks for no other mark.
    /// </summary>
    private static bool IsOpen(Call call, DesignKeepMark.Data row, List<KeepMark> records) =>
        call.User._level >= row.needCharacterLevel
        && (row.needkeepMark is not [var needed, var level, ..]
            || records.Exists(other => other._designId == needed && other._level >= level));
}

public static class Seeds
{
    /// <summary>
    /// Returns the stored seed object itself, so setting its _seed moves the account's sequence on.
    /// A type without a seed is refused as out of step.
    /// </summary>
    public static RandomSeed Of(Call call, RandomSeed.eType type) =>
        call.Account.Get<GetRandomSeedAck>()._randomSeeds.Find(seed => seed._type == type) ?? throw Refusal.OutOfStep;
}
