/*
 * Claims the reward for one team level of an event. The level goes to the inherited Claimed as the
 * sub-index, along with the progress parsed from the answer's text.
 */
namespace Brimoth;

public sealed class WWWEventTeamLevelReward : WWWEventReward<EventTeamLevelRewardReq, EventTeamLevelRewardAck>
{
    protected override void Ack(EventTeamLevelRewardReq req, EventTeamLevelRewardAck ack) =>
        Claimed(req, ack, ack._eventUserData, EventList.eventType.teamLevel, req._rewardLevel);
}

public sealed class EventTeamLevelRewardReq : EventRewardReq
{
    public int _rewardLevel;
}

public sealed class EventTeamLevelRewardAck : EventRewardAck
{
    public EventTeamLevelUserData _eventUserData => WireJson.Read<EventTeamLevelUserData>(_strEventUserData);
}
