/*
 * Charges for the next step of a slot, then raises that step and the level of the lowest stone
 * that can still grow. A missing slot or stone counts as 0 until its record is added.
 */
namespace Brimoth.GameServer;

/// <summary>The slot goes one step up, and so does the lowest of its stones.</summary>
public sealed class PowerStoneMaterials : Rule<PowerStoneMaterialReq, PowerStoneMaterialAck>
{
    protected override PowerStoneMaterialAck Answer(Call call, PowerStoneMaterialReq request)
    {
        var records = call.Account.Get<GetPowerStoneAck>();
        var slot = records._powerStoneMaterialList.Find(other => other._slot == request._slot);
        var price = PowerStoneRules.GetStepPrice(request._slot, slot?._step ?? 0) ?? throw new Refusal(Texts.TopLevel);
        // Equal levels are decided by the lower id: stones 1, 2 and 3 at levels 2, 1 and 1 give
        // stone 2. With none left to grow, MinBy returns null.
        var row = PowerStoneRules.GetGrowing(LevelOf).MinBy(row => (LevelOf(row._id), row._id)) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price);
        // New records are added after the payment, so a refusal up to there leaves none behind.
        if (slot is null)
        {
            slot = new() { _slot = request._slot };
            records._powerStoneMaterialList.Add(slot);
        }

        if (Find(row._id) is not { } stone)
        {
            stone = new() { _powerStoneId = row._id };
            records._powerStoneList.Add(stone);
        }

        slot._step++;
        stone._level++;
        return new() { _powerStoneMaterial = slot, _powerStone = stone };

        PowerStone? Find(int id) => records._powerStoneList.Find(other => other._powerStoneId == id);
        int LevelOf(int id) => Find(id)?._level ?? 0;
    }
}
