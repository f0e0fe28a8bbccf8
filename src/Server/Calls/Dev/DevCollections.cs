/*
 * Sets the player's collections and counters directly for development, without taking a price. The
 * handlers look up design rows, bring the requested level into range and write the record into the
 * account's own lists. Where a request can ask for a reset, that is handled first and returns
 * early. The gacha handler works differently: it clears a whole chain of steps and then counts
 * summons into it again.
 */
namespace Brimoth.GameServer;

/// <summary>
/// Gives all owned legends the same level. A request below 1 becomes 1, and there is no upper
/// bound.
/// </summary>
public sealed class TestLegendLevel : DevRule<TestLegendLevelReq, TestLegendLevelAck>
{
    protected override TestLegendLevelAck Change(Call call, TestLegendLevelReq request)
    {
        call.Account.Get<GetLegendAck>()._legendList.ForEach(legend => legend._level = Math.Max(1, request._level));
        return new();
    }
}

/// <summary>The level may lie beyond the last one.</summary>
public sealed class TestKeepMark : DevRule<TestKeepMarkReq, TestKeepMarkAck>
{
    protected override TestKeepMarkAck Change(Call call, TestKeepMarkReq request)
    {
        var records = call.Account.Get<GetKeepMarkAck>()._list;
        if (request._id == TestKeepMarkReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        foreach (var row in Choose(Call.Table<DesignKeepMark>()._data, row => row.id, request._id, TestKeepMarkReq.All))
        {
            Put(records, new() { _designId = row.id, _level = Math.Max(0, request._level) }, record => record._designId);
        }

        return new() { _list = records };
    }
}

/// <summary>
/// Sets relics to a level without the check for open groups that buying goes through.
/// </summary>
public sealed class TestRelicLevel : DevRule<TestRelicLevelReq, TestRelicLevelAck>
{
    protected override TestRelicLevelAck Change(Call call, TestRelicLevelReq request)
    {
        var records = call.Account.Get<GetRelicAck>()._relicList;
        if (request._designId == TestRelicLevelReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        foreach (var row in Choose(Call.Table<DesignRelic>()._data, row => row._id, request._designId))
        {
            // The lower bound is applied last: with a last level of 10, a request of 50 gives 10
            // and one of 0 gives 1.
            Put(records, new() { _relicId = row._id, _level = Math.Max(1, Math.Min(request._level, row.LastLevel)) },
                record => record._relicId);
        }

        return new() { _relicList = records };
    }
}

/// <summary>
/// Resets all power stones or sets the level of one. The steps of the slots are left alone when a
/// level is set.
/// </summary>
public sealed class TestPowerStoneLevel : DevRule<TestPowerStoneLevelReq, TestPowerStoneLevelAck>
{
    protected override TestPowerStoneLevelAck Change(Call call, TestPowerStoneLevelReq request)
    {
        if (request._isReset)
        {
            call.Account.Reset<GetPowerStoneAck>();
            return new() { _isReset = true };
        }

        // The row is used below without a null check, so Known must not let a missing one through.
        var row = Known(Call.Table<DesignPowerStoneFunction>().GetData(request._powerStoneId));
        var stone = new PowerStone
        {
            _powerStoneId = row._id,
            _level = Reachable(request._level, level => row.GetPowerStoneFunctionLevel(level) is not null),
        };
        // The answer holds just the stone that was set, not the player's whole list.
        return new() { _powerStoneList = [Put(call.Account.Get<GetPowerStoneAck>()._powerStoneList, stone, record => record._powerStoneId)] };
    }
}

/// <summary>
/// Drops a soul stone of the given design at a position on the board.
/// </summary>
public sealed class TestSoulStone : DevRule<TestSoulStoneReq, TestSoulStoneAck>
{
    protected override TestSoulStoneAck Change(Call call, TestSoulStoneReq request)
    {
        call.Goods.GiveSoulStone(Known(Call.Table<DesignSoulStone>().GetData(request._id)).id, request._posX, request._posY);
        // Read after the stone is given, so that the answer can include it.
        return new() { _soulStones = call.Goods.SoulStones, _soulStoneAcquireds = call.Goods.SoulStoneKinds };
    }
}

/// <summary>
/// Gives a treasure at a chosen level. Neither the price nor the count limit of BuyTreasure
/// applies.
/// </summary>
public sealed class TestAddTreasure : DevRule<TestAddTreasureReq, TestAddTreasureAck>
{
    protected override TestAddTreasureAck Change(Call call, TestAddTreasureReq request)
    {
        var row = Known(Call.Table<DesignTreasure>().GetData(request._treasureId));
        var level = Reachable(request._level, level => Call.Table<DesignTreasureLevel>().GetData(row.levelUpType, level) is not null);
        var records = call.Account.Get<GetTreasureAck>()._list ??= [];
        // The record is built anew, so its creation time is now even for a treasure already owned.
        Put(records, new() { _treasureId = row.id, _level = level, _createTime = call.Now }, record => record._treasureId);
        return new() { _list = records };
    }
}

/// <summary>Counts views of one buff, or without an id of all.</summary>
public sealed class TestAddAdsBuffExp : DevRule<TestAddAdsBuffExpReq, TestAddAdsBuffExpAck>
{
    protected override TestAddAdsBuffExpAck Change(Call call, TestAddAdsBuffExpReq request)
    {
        var buffs = call.Account.Get<GetPlayAdsAck>()._adsBuffList;
        var answer = new TestAddAdsBuffExpAck();
        // Negative ids are raised to 0 and so choose the same rows as 0.
        foreach (var row in Choose(Call.Table<DesignAdsBuff>()._data, row => row._id, Math.Max(0, request._adsBuffType)))
        {
            // Only a new record gets the current time; one that exists keeps its last update.
            var buff = buffs.Find(other => other._buffType == row._id) ?? new() { _buffType = row._id, _lastUpdateTime = call.Now };
            // Added as long so that the sum cannot wrap: 2,147,483,000 plus 1,000 stays at
            // 2,147,483,647. A negative amount stops at 0.
            buff._viewCount = (int)Math.Clamp((long)buff._viewCount + request._exp, 0, int.MaxValue);
            answer._adsBuffList.Add(Put(buffs, buff, record => record._buffType));
        }

        return answer;
    }
}

/// <summary>Begins a chain of offers anew, at the start of a step.</summary>
public sealed class TestGachaLevel : DevRule<TestGachaLevelReq, TestGachaLevelAck>
{
    /// <summary>
    /// The number of summons to count when the request names no step above 0.
    /// </summary>
    private const int SummonsWithoutStep = 10_000;

    protected override TestGachaLevelAck Change(Call call, TestGachaLevelReq request)
    {
        var summons = new SummonBook(call);
        // The order matters, because Count fills the steps from the first on.
        var chain = summons.Chain(request._stepGroup).OrderBy(step => step._step).ToList();
        // An empty chain must be caught here, before any record is removed.
        Known(chain.FirstOrDefault());

        var records = call.Account.Get<GetGachaRecordAck>();
        foreach (var step in chain)
        {
            records._list.RemoveAll(record => record._gachaGroupIdx == step._idx);
            records._rewards.RemoveAll(reward => reward._gachaGroupIdx == step._idx);
            records._rewardRepeats.RemoveAll(repeat => repeat._gachaGroupIdx == step._idx);
        }

        var earlier = chain.Where(step => step._step < request._step);
        // With steps of 10, 20 and 30 summons, asking for step 3 counts 30, which fills the first
        // two and leaves the third untouched. Step 1 counts nothing, so the chain is just cleared.
        Count(summons, chain, request._step > 0 ? earlier.Sum(step => step._stepCompleteValue) : SummonsWithoutStep);
        return new() { _list = records._list, _rewards = records._rewards, _rewardRepeats = records._rewardRepeats };
    }

    /// <summary>
    /// Spreads the summons over the steps in order. With 10,000 and steps of 100, 200 and an
    /// endless one, they get 100, 200 and 9,700. Without an endless step, what is left over is
    /// dropped.
    /// </summary>
    private static void Count(SummonBook summons, List<GachaGroup> chain, int left)
    {
        // TakeWhile is evaluated lazily and reads left as the loop lowers it, so it ends once all
        // are spent.
        foreach (var step in chain.TakeWhile(_ => left > 0))
        {
            var isEndless = step._stepCompleteValue < 1;
            // A step without a positive complete value takes all that is left, which also ends the
            // loop.
            var count = isEndless ? left : Math.Min(left, step._stepCompleteValue);
            summons.Count(step, count);
            left -= count;
            if (isEndless)
            {
                summons.Repeat(step._idx)._stepCompleteValue = count;
            }
        }
    }
}
