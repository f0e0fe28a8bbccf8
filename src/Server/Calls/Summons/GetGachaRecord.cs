/*
 * Returns the account's summon records once ended weekly and monthly limits are reset.
 */
namespace Brimoth.GameServer;

public sealed class GetGachaRecord : Rule<GetGachaRecordReq, GetGachaRecordAck>
{
    protected override GetGachaRecordAck Answer(Call call, GetGachaRecordReq request) => new SummonBook(call).StartPeriods();
}
