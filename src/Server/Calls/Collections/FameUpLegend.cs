/*
 * Raises the fame of an owned legend by one against payment.
 */
namespace Brimoth.GameServer;

public sealed class FameUpLegend : Rule<FameUpLegendReq, FameUpLegendAck>
{
    protected override FameUpLegendAck Answer(Call call, FameUpLegendReq request)
    {
        var (legend, row) = Legends.Owned(call, request._legendId);
        // The price stands in the row of the fame to be reached: fame 2 looks up 3.
        if (Call.Table<DesignLegendFameUp>().GetData(row._fameUpType, legend._fame + 1) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        legend._fame++;
        return new() { _legend = legend };
    }
}
