/*
 * Changes an account directly for testing: items, mails, currencies, heroes, team level, stages
 * and dates. Each rule stands alone, takes its values from the request and charges nothing. Where
 * the game has its own way to make a change, such as AddHero, GainExp or Stages.Clear, the rule
 * goes through it. Others write fields themselves and must keep related values in step, as with
 * level and experience.
 */
namespace Brimoth.GameServer;

public sealed class TestAddItem : DevRule<TestAddItemReq, TestAddItemAck>
{
    protected override TestAddItemAck Change(Call call, TestAddItemReq request)
    {
        call.Goods.Give(request._itemId, request._itemCount);
        return new() { _pets = call.Goods.Pets };
    }
}

/// <summary>Sends a mail; -1 empties the box.</summary>
public sealed class TestStorage : DevRule<TestStorageReq, TestStorageAck>
{
    protected override TestStorageAck Change(Call call, TestStorageReq request)
    {
        // Any id of 0 or less empties the box, not just -1.
        if (request._itemId > 0)
        {
            call.Mail(request._itemId, request._count, request._mailId);
        }
        else
        {
            // The ids are copied to a list first, because removing mails while walking through
            // them would change the collection being read.
            call.Account.Mails.All.Select(mail => mail._idx).ToList().ForEach(call.Account.Mails.Remove);
        }

        return new();
    }
}

/// <summary>A lot of every currency, or none of any.</summary>
public sealed class TestGold : DevRule<TestGoldReq, TestGoldAck>
{
    private const long Plenty = 1_000_000_000;

    protected override TestGoldAck Change(Call call, TestGoldReq request)
    {
        // The currency table decides what is set, so a currency added there is covered without a
        // change here.
        foreach (var item in Call.Table<DesignItem>()._dicDataCurrency.Keys)
        {
            call.Purse.Set(item, request._isReset ? 0 : Plenty);
        }

        return new();
    }
}

public sealed class TestAddChar : DevRule<TestAddCharReq, TestAddCharAck>
{
    protected override TestAddCharAck Change(Call call, TestAddCharReq request)
    {
        var hero = call.AddHero(request._charId);
        // Level and grade start at 1, so a request that leaves them at 0 still gives a valid pair;
        // the enchant level is taken as it comes.
        hero._level = Math.Max(1, request._level);
        hero._grade = Math.Max(1, request._grade);
        hero._enchantLevel = request._enchantLevel;
        return new() { _chars = [hero] };
    }
}

public sealed class TestTeamLevelUp : DevRule<TestTeamLevelUpReq, TestTeamLevelUpAck>
{
    protected override TestTeamLevelUpAck Change(Call call, TestTeamLevelUpReq request)
    {
        var levels = Call.Table<DesignTeamLevel>();
        if (request._isLevel)
        {
            // In this mode _exp holds levels, not experience: at level 10 a 5 means level 15 when
            // adding, and level 5 otherwise.
            var target = request._isAdd ? call.User._level + request._exp : request._exp;
            // Keeps the level within the table, since the lookup in the next step relies on
            // finding a row for it.
            call.User._level = (int)Math.Clamp(target, 1, levels.GetMaxLevel()!._teamLevel);
            // Experience is set to the _teamExp of the level before, so that it matches the new
            // level. Level 1 has none before it and gets 0.
            call.User._exp = (long)(levels.GetData(call.User._level)!.PrevLevel()?._teamExp ?? 0);
        }
        else
        {
            // Adding keeps the present experience; otherwise the gain starts from 0.
            call.User._exp = request._isAdd ? call.User._exp : 0;
            call.GainExp(request._exp);
        }

        return new();
    }
}

/// <summary>Clears all stages up to one, or forgets those from it on.</summary>
public sealed class TestClearStage : DevRule<TestClearStageReq, TestClearStageAck>
{
    protected override TestClearStageAck Change(Call call, TestClearStageReq request)
    {
        var records = call.Account.Get<GetStageAck>();
        if (request._isReset)
        {
            // Only the named world is touched: a reset at stage 5 keeps 1 to 4 and drops 5 and up.
            // The reward list is cut at the same stage so that both agree.
            records._list.RemoveAll(stage => stage._worldId == request._worldId && stage._stage >= request._stage);
            records._listReward.RemoveAll(stage => stage._worldId == request._worldId && stage._stageNum >= request._stage);
        }
        else
        {
            foreach (var (number, stage) in Call.Table<DesignStage>().GetDataFromWorld(request._worldId) ?? [])
            {
                // Stages already cleared are skipped, so Clear does not run on them again. An
                // unknown world has no stages and changes nothing.
                if (number <= request._stage && !call.Stages.IsClear(stage._worldId, number))
                {
                    call.Stages.Clear(stage);
                }
            }
        }

        return new() { _list = records._list };
    }
}

/// <summary>Moves what the account remembers of its days into the past.</summary>
public sealed class TestChangeAccountDate : DevRule<TestChangeAccountDateReq, TestChangeAccountDateAck>
{
    protected override TestChangeAccountDateAck Change(Call call, TestChangeAccountDateReq request)
    {
        // The parts are added to the dates, so it takes negative values to go back: -1 day and -2
        // hours move them 26 hours into the past.
        var by = new TimeSpan(request._changeDay, request._changeHour, request._changeMin, 0);
        call.User._createTime += by;
        call.User._lastConnectTime += by;
        call.User._prevConnectTime += by;
        return new();
    }
}
