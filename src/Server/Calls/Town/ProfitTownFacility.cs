/*
 * Gathers the yield of the asked buildings, lets Facilities.Empty restart their clocks, and gives
 * everything in one go.
 */
namespace Brimoth.GameServer;

/// <summary>Collects what one building has yielded, or all of them.</summary>
public sealed class ProfitTownFacility : Rule<ProfitTownFacilityReq, ProfitTownFacilityAck>
{
    protected override ProfitTownFacilityAck Answer(Call call, ProfitTownFacilityReq request)
    {
        var answer = new ProfitTownFacilityAck { _facilitys = [] };
        foreach (var record in GetTownFacility.Of(call)._facilitys ?? [])
        {
            // No building, or an id of 0 or less, asks for all.
            var isAsked = request._facility is not { _designId: > 0 } asked || asked._designId == record._designId;
            // Empty moves the building's clock, so it must not run for one that was not asked for;
            // the order of the two tests ensures that.
            if (isAsked && Facilities.Empty(call, record) is { } yield)
            {
                answer._rewards.Add(yield);
                answer._facilitys.Add(record);
            }
        }

        call.Goods.Give(answer._rewards);
        return answer;
    }
}
