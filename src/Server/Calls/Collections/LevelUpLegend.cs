namespace Brimoth.GameServer;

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
