/*
 * Sets the upgrades of one kind in one slot back to level 0 for a fixed price, and answers with
 * the changed records.
 */
namespace Brimoth.GameServer;

public sealed class ResetUpgrade : Rule<ResetUpgradeReq, ResetUpgradeAck>
{
    protected override ResetUpgradeAck Answer(Call call, ResetUpgradeReq request)
    {
        var records = call.Account.Get<GetUpgradeAck>()._data
            .FindAll(record => record._slot == request._slot && record.GetDesignUpgrade()?._type == request._resetType);
        call.Purse.Pay(UpgradeRules.GetResetPrice());
        if (request._resetType == DesignUpgrade.Data.Type.Stat)
        {
            // What the levels held is worked out from the records, so this must precede clearing
            // them.
            call.Purse.Gain(UpgradeRules.GetHeld(records, request._resetType, request._slot));
        }

        records.ForEach(record => (record._prevLevel, record._level) = (record._level, 0));
        return new() { _data = records };
    }
}
