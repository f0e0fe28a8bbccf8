/*
 * Resets the account's BossFights record, whatever the request holds, and answers with nothing.
 */
namespace Brimoth.GameServer;

public sealed class TestGuildBossRankInit : DevRule<TestGuildBossRankInitReq, TestGuildBossRankInitAck>
{
    protected override TestGuildBossRankInitAck Change(Call call, TestGuildBossRankInitReq request)
    {
        call.Account.Reset<BossFights>();
        return new();
    }
}
