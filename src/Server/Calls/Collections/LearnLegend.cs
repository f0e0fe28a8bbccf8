/*
 * Adds a legend at level 1 to the player's list, once the menu is open and the price is paid.
 */
namespace Brimoth.GameServer;

public sealed class LearnLegend : Rule<LearnLegendReq, LearnLegendAck>
{
    protected override LearnLegendAck Answer(Call call, LearnLegendReq request)
    {
        Refusal.UnlessOpen(call.User._level >= TableManager.GameConfig("openMenu_Legend", 0));
        var legends = call.Account.Get<GetLegendAck>()._legendList;
        // An id without a design row gets the same refusal as a legend already in the list.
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
