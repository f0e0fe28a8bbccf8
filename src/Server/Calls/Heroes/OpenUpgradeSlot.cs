/*
 * Sells one upgrade preset slot and saves the longer list of bought slots as text on the account.
 */
namespace Brimoth.GameServer;

public sealed class OpenUpgradeSlot : Rule<OpenUpgradeSlotReq, OpenUpgradeSlotAck>
{
    protected override OpenUpgradeSlotAck Answer(Call call, OpenUpgradeSlotReq request)
    {
        var slots = UpgradeSlots.Of(call);
        // A slot without a price and one already bought are both refused before paying.
        if (Call.Table<DesignGameConfig>().GetUpgradeOpenPrice(request._openType, request._slot) is not { } price
            || slots.Contains(request._slot))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        call.Purse.Pay(price);
        call.Account.Set(SaveType.OpenUpgradeSlot, UpgradeRules.WriteOpenSlots([.. slots, request._slot]), call.Now);
        return new();
    }
}
