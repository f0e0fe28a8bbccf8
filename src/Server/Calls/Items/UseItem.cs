/*
 * Turns hero pieces into the hero they belong to. Other kinds of item and heroes already owned are
 * refused before anything is paid.
 */
using Use = Brimoth.DesignItem.Data.UseFunctionType;

namespace Brimoth.GameServer;

/// <summary>Uses items: enough pieces of a hero are turned into that hero.</summary>
public sealed class UseItem : Rule<UseItemReq, UseItemAck>
{
    protected override UseItemAck Answer(Call call, UseItemReq request)
    {
        if (Call.Table<DesignItem>().GetData(request._itemId) is not { _useFunctionType: Use.Character_Summon } item)
        {
            throw new Refusal(Texts.Closed);
        }

        if (call.HasHero(item._useFunctionValue))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        // The condition is the number of pieces needed, and at least one is taken.
        call.Purse.Pay(item._id, Math.Max(1, item._useFunctionCondition));
        return new() { _chars = [call.AddHero(item._useFunctionValue)] };
    }
}
