namespace Brimoth.GameServer;

public static class Legends
{
    public static (Legend Record, DesignLegend.Data Row) Owned(Call call, int id) =>
        Call.Table<DesignLegend>().GetData(id) is { } row
            && call.Account.Get<GetLegendAck>()._legendList.Find(legend => legend._legendId == id) is { } record
            ? (record, row)
            : throw new Refusal(Texts.NotOwned);
}

public sealed class LearnLegend : Rule<LearnLegendReq, LearnLegendAck>
{
    protected override LearnLegendAck Answer(Call call, LearnLegendReq request)
    {
        var legends = call.Account.Get<GetLegendAck>()._legendList;
        if (Call.Table<DesignLegend>().GetData(request._legendId) is not { } row
            || legends.Exists(legend => legend._legendId == row._id))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        call.Purse.Pay(row._needItem);
        legends.Add(new() { _legendId = row._id, _level = 1 });
        return new() { _legend = legends[^1] };
    }
}

/// <summary>The client has applied the levels while the button was held: each of them is charged.</summary>
public sealed class LevelUpLegend : Rule<LevelUpLegendReq, LevelUpLegendAck>
{
    /// <summary>More levels than holding the button for hours would buy.</summary>
    private const int MaxSteps = 1_000_000;

    protected override LevelUpLegendAck Answer(Call call, LevelUpLegendReq request)
    {
        var (legend, row) = Legends.Owned(call, request._legendId);
        // Levels are unlimited, so a row without a price must be refused.
        if (request._level < legend._level || request._level - legend._level > MaxSteps || row._levelUpNeedItemType.Count == 0)
        {
            throw Refusal.OutOfStep;
        }

        while (legend._level < request._level)
        {
            call.Purse.PayStep(row.GetLevelUpNeedItem(++legend._level));
        }

        return new() { _legend = legend };
    }
}

public sealed class FameUpLegend : Rule<FameUpLegendReq, FameUpLegendAck>
{
    protected override FameUpLegendAck Answer(Call call, FameUpLegendReq request)
    {
        var (legend, row) = Legends.Owned(call, request._legendId);
        if (Call.Table<DesignLegendFameUp>().GetData(row._fameUpType, legend._fame + 1) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        legend._fame++;
        return new() { _legend = legend };
    }
}

/// <summary>One legend of each category is worn; 0 takes off the one before.</summary>
public sealed class EquipLegend : Rule<EquipLegendReq, EquipLegendAck>
{
    protected override EquipLegendAck Answer(Call call, EquipLegendReq request)
    {
        var worn = call.Account.Get<GetLegendAck>()._legendEquipId;
        if (request._legendEquipId == 0)
        {
            worn.Remove(request._prevLegendEquipId);
        }
        else
        {
            var (_, row) = Legends.Owned(call, request._legendEquipId);
            worn.RemoveAll(id => Call.Table<DesignLegend>().GetData(id)?._category == row._category);
            worn.Add(row._id);
        }

        return new() { _legendEquipId = worn };
    }
}
