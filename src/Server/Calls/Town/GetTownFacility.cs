/*
 * Holds the account's town and creates it when it is first read after its stage is cleared. Other
 * town rules come in through Of, so it does not matter which of them is called first.
 */
namespace Brimoth.GameServer;

/// <summary>The town opens with a stage, at its first level.</summary>
public sealed class GetTownFacility : Rule<GetTownFacilityReq, GetTownFacilityAck>
{
    protected override GetTownFacilityAck Answer(Call call, GetTownFacilityReq request) => Of(call);

    public static GetTownFacilityAck Of(Call call)
    {
        var town = call.Account.Get<GetTownFacilityAck>();
        // A missing _townInfo marks a town not yet opened, so this runs once per account.
        if (town._townInfo is null && call.Stages.IsOpenTown())
        {
            town._townInfo = new() { _level = 1 };
            town._facilitys = Open(call, 1);
        }

        return town;
    }

    /// <summary>
    /// Yield counts from the moment of opening, hence _profitTime is now.
    /// </summary>
    public static List<TownFacility> Open(Call call, int level) =>
    [
        .. (Call.Table<DesignFacility>().GetOpenFacility(level) ?? [])
            .Select(row => new TownFacility { _designId = row.id, _type = (int)row.type, _level = 1, _profitTime = call.Now }),
    ];
}
