/*
 * Hands the minutes asked for to OfflineReward.Pay and copies what was paid into the answer.
 */
namespace Brimoth.GameServer;

/// <summary>Pays so many minutes away, beyond the usual limit.</summary>
public sealed class TestOfflineReward : DevRule<TestOfflineRewardReq, TestOfflineRewardAck>
{
    protected override TestOfflineRewardAck Change(Call call, TestOfflineRewardReq request)
    {
        // Pay may return null; an empty result then stands in, so that the copy below still works.
        var paid = OfflineReward.Pay(call, request._min) ?? new();
        return new() { _stageId = paid._stageId, _rewardTime = paid._rewardTime, _exp = paid._exp, _rewardList = paid._rewardList };
    }
}
