/*
 * Changes which legends the player wears by editing the stored list of ids in place.
 */
namespace Brimoth.GameServer;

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
            // Clearing the category first keeps the list at one legend for each. It also takes out
            // the same id, so putting on a worn legend leaves a single entry.
            worn.RemoveAll(id => Call.Table<DesignLegend>().GetData(id)?._category == row._category);
            worn.Add(row._id);
        }

        return new() { _legendEquipId = worn };
    }
}
