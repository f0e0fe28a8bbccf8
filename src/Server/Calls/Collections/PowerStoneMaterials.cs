/*
 * Takes one payment for a slot, then raises the slot's step and the level of the stone that
 * PowerStoneRules picks.
 */
namespace Brimoth.GameServer;

/// <summary>The slot goes one step up, and so does the lowest of its stones.</summary>
public sealed class PowerStoneMaterials : Rule<PowerStoneMaterialReq, PowerStoneMaterialAck>
{
    protected override PowerStoneMaterialAck Answer(Call call, PowerStoneMaterialReq request)
    {
        var records = call.Account.Get<GetPowerStoneAck>();
        var slot = records._powerStoneMaterialList.FindOrAdd(other => other._slot == request._slot, () => new() { _slot = request._slot });
        var price = PowerStoneRules.GetStepPrice(request._slot, slot._step) ?? throw new Refusal(Texts.TopLevel);
        // Price and stone are both settled before the payment, so a refusal for the top level
        // costs nothing.
        var row = PowerStoneRules.GetNext(LevelOf) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price);
        var stone = records._powerStoneList.FindOrAdd(other => other._powerStoneId == row._id, () => new() { _powerStoneId = row._id });
        slot._step++;
        stone._level++;
        return new() { _powerStoneMaterial = slot, _powerStone = stone };

        // A stone without a record counts as level 0, so it can be picked before the player has
        // it.
        int LevelOf(int id) => records._powerStoneList.Find(other => other._powerStoneId == id)?._level ?? 0;
    }
}
