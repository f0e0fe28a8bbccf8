namespace Brimoth.GameServer;

/// <summary>The heartbeat from which the time away is counted.</summary>
public sealed class UpdateOfflineRewardTime : Rule<UpdateOfflineRewardTimeReq, UpdateOfflineRewardTimeAck>
{
    protected override UpdateOfflineRewardTimeAck Answer(Call call, UpdateOfflineRewardTimeReq request)
    {
        TimeAway.End(call);
        return new();
    }
}
