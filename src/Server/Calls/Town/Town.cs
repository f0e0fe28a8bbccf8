/*
 * Runs the town: opening it, raising the town and its buildings, producing goods and collecting or
 * buying yield. Every rule reaches the town through GetTownFacility.Of, which creates it once its
 * stage allows, so no rule needs another to be called before it. Facilities.Owned adds the lookup
 * of one building with its design row. Prices and yields come from TownRules, while the rules here
 * pay, change the records and give the goods. A building's _profitTime is the clock that
 * collecting moves on.
 */
namespace Brimoth.GameServer;

/// <summary>The town opens with a stage, at its first level.</summary>
public sealed class GetTownFacility : Rule<GetTownFacilityReq, GetTownFacilityAck>
{
    protected override GetTownFacilityAck Answer(Call call, GetTownFacilityReq request) => Of(call);

    /// <summary>
    /// Returns the account's own record, which callers change in place. Before the town opens, its
    /// _facilitys may be null, and callers have to handle that.
    /// </summary>
    public static GetTownFacilityAck Of(Call call)
    {
        var town = call.Account.Get<GetTownFacilityAck>();
        // Tests _townInfo rather than the buildings, so a town that has been opened is not set up
        // again.
        if (town._townInfo is null && call.Stages.IsOpenTown())
        {
            town._townInfo = new() { _level = 1 };
            town._facilitys = Open(call, 1);
        }

        return town;
    }

    /// <summary>
    /// Gives new records for the buildings of exactly the level asked for, and an empty list if the
    /// table has none. Their clocks start now, so nothing waits to be collected yet.
    /// </summary>
    public static List<TownFacility> Open(Call call, int level) =>
    [
        .. (Call.Table<DesignFacility>().GetOpenFacility(level) ?? [])
            .Select(row => new TownFacility { _designId = row.id, _type = (int)row.type, _level = 1, _profitTime = call.Now }),
    ];
}

public sealed class LevelUpTown : Rule<LevelUpTownReq, LevelUpTownAck>
{
    protected override LevelUpTownAck Answer(Call call, LevelUpTownReq request)
    {
        var town = GetTownFacility.Of(call);
        var info = town._townInfo ?? throw new Refusal(Texts.Closed);
        // No price means there is no further level. The refusal comes before Pay is called, so
        // nothing is spent.
        call.Purse.Pay(TownRules.GetLevelUpPrice(info) ?? throw new Refusal(Texts.TopLevel));
        info._level++;
        // Comes after the level is raised, since it must fetch what the new level opens: going
        // from 2 to 3 adds the buildings of level 3.
        var opened = GetTownFacility.Open(call, info._level);
        town._facilitys = [.. town._facilitys ?? [], .. opened];
        return new() { _townInfo = info, _facilitys = opened };
    }
}

public static class Facilities
{
    /// <summary>
    /// Needs both the account's record and the design row. A closed town, a building not owned and
    /// an id without a row all end in the same refusal.
    /// </summary>
    public static (TownFacility Record, DesignFacility.Data Row) Owned(Call call, int id) =>
        GetTownFacility.Of(call)._facilitys?.Find(other => other._designId == id) is { } record
        && Call.Table<DesignFacility>().GetData(id) is { } row ? (record, row) : throw new Refusal(Texts.Closed);
}

public sealed class LevelUpTownFacility : Rule<LevelUpTownFacilityReq, LevelUpTownFacilityAck>
{
    protected override LevelUpTownFacilityAck Answer(Call call, LevelUpTownFacilityReq request)
    {
        var (record, _) = Facilities.Owned(call, request._facility._designId);
        call.Purse.Pay(TownRules.GetLevelUpPrice(record) ?? throw new Refusal(Texts.TopLevel));
        record._level++;
        return new() { _facilitys = [record] };
    }
}

public sealed class ProduceTownFacility : Rule<ProduceTownFacilityReq, ProduceTownFacilityAck>
{
    protected override ProduceTownFacilityAck Answer(Call call, ProduceTownFacilityReq request)
    {
        var (_, row) = Facilities.Owned(call, request._facility._designId);
        // A recipe of another building is not found here, even if its id exists. One that is not
        // open yet or has reached its maximum is refused the same way, before anything is paid.
        if (row.GetProduction()?.Find(recipe => recipe.id == request._designId) is not { } recipe
            || !TownRules.IsOpen(recipe, call.Purse.Count)
            || TownRules.IsMaxed(recipe, call.Purse.Count))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(recipe._needItem);
        call.Goods.Give(recipe.productItem, 1);
        return new();
    }
}

/// <summary>Collects what one building has yielded, or all of them.</summary>
public sealed class ProfitTownFacility : Rule<ProfitTownFacilityReq, ProfitTownFacilityAck>
{
    protected override ProfitTownFacilityAck Answer(Call call, ProfitTownFacilityReq request)
    {
        var answer = new ProfitTownFacilityAck { _facilitys = [] };
        foreach (var record in GetTownFacility.Of(call)._facilitys ?? [])
        {
            // An id above 0 narrows the search to one building; without it all are visited.
            // Buildings that yield nothing are passed over.
            if ((request._facility is { _designId: > 0 } asked && asked._designId != record._designId)
                || TownRules.GetProfit(record) is not { } profit)
            {
                continue;
            }

            var periods = TownRules.GetPeriods(profit, call.Now - record._profitTime);
            // Less than one full period leaves the clock alone, so the time waited so far is not
            // lost.
            if (periods < 1)
            {
                continue;
            }

            answer._rewards.Add(new(profit.profitItemType, Purse.Multiply(profit.profitItemValue, periods)));
            // Below the maximum the clock moves by full periods only: with periods of 10 minutes,
            // 25 minutes after 12:00 pay 2 and set it to 12:20, so 5 minutes carry over. At the
            // maximum it restarts from now, and time beyond that is not carried over.
            record._profitTime = periods == profit.profitMaxCount ? call.Now
                : record._profitTime.AddMinutes(periods * profit.profitTime);
            answer._facilitys.Add(record);
        }

        call.Goods.Give(answer._rewards);
        return answer;
    }
}

/// <summary>Hours of yield at once, for gems.</summary>
public sealed class BuyProfitTownFacility : Rule<BuyProfitTownFacilityReq, BuyProfitTownFacilityAck>
{
    protected override BuyProfitTownFacilityAck Answer(Call call, BuyProfitTownFacilityReq request)
    {
        // Refused below 1, since the price is multiplied by it.
        var count = request._count >= 1 ? request._count : throw Refusal.OutOfStep;
        // Checked before the payment, so a player without a town is not charged.
        var facilities = GetTownFacility.Of(call)._facilitys ?? throw new Refusal(Texts.Closed);
        var (item, price) = TownRules.ProfitPrice;
        call.Purse.Pay(item, Purse.Multiply(price, count));
        var answer = new BuyProfitTownFacilityAck { _rewards = TownRules.GetBoughtProfit(facilities, count) };
        call.Goods.Give(answer._rewards);
        return answer;
    }
}
