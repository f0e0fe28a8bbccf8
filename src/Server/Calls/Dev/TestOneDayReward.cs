namespace Brimoth.GameServer;

/// <summary>Pays what a whole day away earns.</summary>
public sealed class TestOneDayReward : DevRule<TestOneDayRewardReq, TestOneDayRewardAck>
{
    protected override TestOneDayRewardAck Change(Call call, TestOneDayRewardReq request)
    {
        OfflineReward.Pay(call, (int)TimeSpan.MinutesPerDay);
        return new();
    }
}
