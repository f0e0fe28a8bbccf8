namespace Brimoth.GameServer;

/// <summary>The patterns are taken off too, since their indexes will be given out again.</summary>
public sealed class TestPatternReset : DevRule<TestPatternResetReq, TestPatternResetAck>
{
    protected override TestPatternResetAck Change(Call call, TestPatternResetReq request)
    {
        call.Account.Reset<GetPatternAck>();
        call.Account.Reset<PatternPayments>();
        foreach (var preset in call.Account.Get<GetEquipAck>()._datas.Where(preset => preset._type == (int)Equip.eType.Pattern))
        {
            preset._equips = preset._equips.ConvertAll(_ => 0L);
        }

        return new();
    }
}
