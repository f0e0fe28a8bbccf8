/*
 * Makes one product in a building the account owns, paying with the recipe's items.
 */
namespace Brimoth.GameServer;

public sealed class ProduceTownFacility : Rule<ProduceTownFacilityReq, ProduceTownFacilityAck>
{
    protected override ProduceTownFacilityAck Answer(Call call, ProduceTownFacilityReq request)
    {
        var (_, row) = Facilities.Owned(call, request._facility._designId);
        // The recipe is searched only among those of this building. Both tests get the purse's
        // lookup, as they depend on what the account holds.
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
