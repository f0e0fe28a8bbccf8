namespace Brimoth;

public sealed class WWWEventTeamLevelReward : WWWData<EventTeamLevelRewardReq, EventTeamLevelRewardAck>;

public sealed class EventTeamLevelRewardReq : EventRewardReq
{
    public int _rewardLevel;
}

public sealed class EventTeamLevelRewardAck : EventRewardAck
{
    public EventTeamLevelUserData _eventUserData => WireJson.Read<EventTeamLevelUserData>(_strEventUserData);
}
