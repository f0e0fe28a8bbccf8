/*
 * Raises what makes a player stronger: characteristics, the altar, legends, masteries and keep
 * marks. Each rule takes its list from the account, checks the request against it, pays from the
 * purse and changes the record in place, so that the answer shows the new state. Some rules grant
 * one level per request; LevelUpLegend and LevelUpKeepMark catch up with steps the client has
 * already shown, and refuse as out of step when these can't be repeated. Growth holds the helpers
 * they share.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpCharacteristic : Rule<LevelUpCharacteristicReq, LevelUpCharacteristicAck>
{
    protected override LevelUpCharacteristicAck Answer(Call call, LevelUpCharacteristicReq request)
    {
        var list = call.Account.Get<GetCharacteristicAck>()._list;
        // One level at a time: who has level 3 can only ask for 4. One that isn't owned counts as
        // level 0, so its first level is 1. FindOpenLevel gets LevelOf to look up the levels the
        // player has.
        if (!call.Stages.IsOpenCharacteristic()
            || request._level != LevelOf(request._designId) + 1
            || CharacteristicRules.FindOpenLevel(request._designId, request._level, LevelOf) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        var record = list.Find(owned => owned._designId == request._designId);
        if (record is null)
        {
            // The first level creates the record, and only after it was paid for.
            list.Add(record = new() { _designId = request._designId });
        }

        record._level = request._level;
        return new() { _data = record, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };

        int LevelOf(int id) => list.Find(owned => owned._designId == id)?._level ?? 0;
    }
}

/// <summary>The altar takes pieces of equipment for their experience.</summary>
public sealed class AddAltarExp : Rule<AddAltarExpReq, AddAltarExpAck>
{
    protected override AddAltarExpAck Answer(Call call, AddAltarExpReq request)
    {
        var altar = call.Account.Get<GetAltarAck>()._data;
        if (!call.Stages.IsOpenAltar())
        {
            throw new Refusal(Texts.Closed);
        }

        foreach (var (itemId, count) in request._addItems)
        {
            // The count must be positive, since it multiplies both the price and the gain. Items
            // that aren't equipment, or give no experience, are refused too.
            if (count < 1 || Call.Table<DesignEquipment>().FindDataFromItemId(itemId) is not { _altarExp: > 0 } row)
            {
                throw new Refusal(Texts.Closed);
            }

            call.Purse.Pay(itemId, count);
            // Three pieces worth 5 each add 15.
            altar._exp = Purse.Add(altar._exp, Purse.Multiply(row._altarExp, count));
        }

        return new() { _data = altar, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>
/// Buys a legend the player doesn't own yet and adds it at level 1.
/// </summary>
public sealed class LearnLegend : Rule<LearnLegendReq, LearnLegendAck>
{
    protected override LearnLegendAck Answer(Call call, LearnLegendReq request)
    {
        var legends = call.Account.Get<GetLegendAck>()._legendList;
        if (Call.Table<DesignLegend>().GetData(request._legendId) is not { } row)
        {
            throw new Refusal(Texts.Closed);
        }

        if (legends.Exists(legend => legend._legendId == row._id))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        call.Purse.Pay(row._needItem);
        var learned = new Legend { _legendId = row._id, _level = 1 };
        legends.Add(learned);
        return new() { _legend = learned, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>The client has raised the levels already: each is paid for.</summary>
public sealed class LevelUpLegend : Rule<LevelUpLegendReq, LevelUpLegendAck>
{
    protected override LevelUpLegendAck Answer(Call call, LevelUpLegendReq request)
    {
        var legend = call.FindLegend(request._legendId);
        var row = legend.GetDesignLegend() ?? throw Refusal.OutOfStep;
        // The level asked for is a target. One below the present level is out of step; the same
        // level passes and costs nothing. A legend without level costs can't be raised at all, so
        // it is refused before the loop.
        if (request._level < legend._level || row._levelUpNeedItemType.Count == 0)
        {
            throw Refusal.OutOfStep;
        }

        // From level 3 to 5 this pays the price of 4, then that of 5. The level rises only after
        // its own step is paid.
        for (; legend._level < request._level; legend._level++)
        {
            call.PayStep(row.GetLevelUpNeedItem(legend._level + 1));
        }

        return new() { _legend = legend, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>
/// Raises a legend's fame by one row of its table, at the price of the row it reaches.
/// </summary>
public sealed class FameUpLegend : Rule<FameUpLegendReq, FameUpLegendAck>
{
    protected override FameUpLegendAck Answer(Call call, FameUpLegendReq request)
    {
        var legend = call.FindLegend(request._legendId);
        // A missing design row, a legend without a fame type and the last fame row all end here.
        if (legend.GetDesignLegend()?._fameUpType is not > 0 || legend.GetDesignLegendFameUp()?.Next() is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        legend._fame = next._fame;
        return new() { _legend = legend, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>One legend of each category is worn.</summary>
public sealed class EquipLegend : Rule<EquipLegendReq, EquipLegendAck>
{
    protected override EquipLegendAck Answer(Call call, EquipLegendReq request)
    {
        var legends = Call.Table<DesignLegend>();
        var worn = call.Account.Get<GetLegendAck>()._legendEquipId;
        // Id 0 means take off: the legend to remove is then named by _prevLegendEquipId, and
        // nothing changes if it isn't worn.
        if (request._legendEquipId == 0)
        {
            worn.Remove(request._prevLegendEquipId);
        }
        else
        {
            // FindLegend also refuses a legend the player doesn't own.
            var category = call.FindLegend(request._legendEquipId).GetDesignLegend()?._category;
            // Clearing the category first keeps one legend in it, and keeps a legend that is put
            // on twice from being listed twice.
            worn.RemoveAll(id => legends.GetData(id)?._category == category);
            worn.Add(request._legendEquipId);
        }

        return new() { _legendEquipId = worn };
    }
}

/// <summary>The request holds the mastery as it was before.</summary>
public sealed class LevelUpMastery : Rule<LevelUpMasteryReq, LevelUpMasteryAck>
{
    protected override LevelUpMasteryAck Answer(Call call, LevelUpMasteryReq request)
    {
        var masteries = call.Account.Get<GetMasteryAck>()._masterys;
        var id = request._mastery._designId;
        var mastery = masteries.Find(owned => owned._designId == id);
        // The level in the request must equal the stored one, with 0 for a mastery not yet owned.
        // A request sent again after it succeeded is refused here, because the level has risen, so
        // it isn't paid twice.
        if (request._mastery._level != (mastery?._level ?? 0)
            || !call.Stages.IsOpenMastery()
            || !MasteryRules.IsActive(id, other => masteries.Exists(owned => owned._designId == other)))
        {
            throw new Refusal(Texts.Closed);
        }

        // Levels are looked up by the mastery's levelupType, not by its id. No row for the next
        // level means the top is reached.
        if (Call.Table<DesignMasteryLevel>().GetLevelData(Call.Table<DesignMastery>().GetData(id)!.levelupType, request._mastery._level + 1)
            is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        if (mastery is null)
        {
            masteries.Add(mastery = new() { _designId = id });
        }

        mastery._level = next.level;
        return new() { _mastery = mastery, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
    }
}

/// <summary>The client has made the attempts already: they are repeated with the same draws, in the same order.</summary>
public sealed class LevelUpKeepMark : Rule<LevelUpKeepMarkReq, LevelUpKeepMarkAck>
{
    /// <summary>More than anybody makes before he lets go of the button.</summary>
    private const int MaxAttempts = 100_000;

    protected override LevelUpKeepMarkAck Answer(Call call, LevelUpKeepMarkReq request)
    {
        var marks = call.Account.Get<GetKeepMarkAck>()._list;
        // One seed serves all marks of the request and moves on with each attempt, so the order of
        // marks and attempts decides the results.
        var seed = call.Account.Get<GetRandomSeedAck>()._randomSeeds.Find(seed => seed._type == RandomSeed.eType.KeepMark) ?? throw Refusal.OutOfStep;
        var answer = new LevelUpKeepMarkAck { _seed = seed, _items = call.Purse.Items, _itemMoneys = call.Purse.Moneys };
        // Ids and counts are paired by place; Zip ends with the shorter list.
        foreach (var (id, attempts) in request._designId.Zip(request._count))
        {
            // Find is handed over so that the rule can look at other marks. It reads the live
            // list, so marks raised earlier in this request count.
            if (Call.Table<DesignKeepMark>().GetData(id) is not { } row || !KeepMarkRules.IsOpen(row, call.User._level, Find) || attempts > MaxAttempts)
            {
                throw Refusal.OutOfStep;
            }

            var mark = Find(id);
            if (mark is null)
            {
                marks.Add(mark = new() { _designId = id });
            }

            for (var i = 0; i < attempts; i++)
            {
                // Looked up again for each attempt, because the one before may have changed the
                // level.
                var next = Call.Table<DesignKeepMarkEnchant>().GetData(row.keepMarktype, mark._level + 1) ?? throw Refusal.OutOfStep;
                call.PayStep(next._needItem);
                // The draw uses the present seed, which moves on only afterwards. Changing this
                // order would give other results than the client has shown.
                KeepMarkRules.Enchant(mark, next, Call.Table<DesignRandomSeed>().GetData(seed._seed)!._value);
                seed._seed = Global.NextSeed(seed._seed);
            }

            answer._mark.Add(mark);
        }

        // The seed in the answer is the account's own object, so it stands where the last attempt
        // left it.
        return answer;

        KeepMark? Find(int id) => marks.Find(owned => owned._designId == id);
    }
}

public static class Growth
{
    public static Legend FindLegend(this Call call, int legendId) =>
        call.Account.Get<GetLegendAck>()._legendList.Find(legend => legend._legendId == legendId) ?? throw new Refusal(Texts.NotOwned);

    /// <summary>Pays a step that the client has taken ahead; one that can't be paid never happened.</summary>
    public static void PayStep(this Call call, ICollection<KeyValuePair<int, long>> cost)
    {
        // Asked beforehand, so that a lack of means is reported as out of step and not as a failed
        // payment.
        if (!call.Purse.Has(cost))
        {
            throw Refusal.OutOfStep;
        }

        call.Purse.Pay(cost);
    }
}
