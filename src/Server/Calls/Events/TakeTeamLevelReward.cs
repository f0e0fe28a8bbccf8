/*
 * Pays the reward of one team level, once, when the player's level has reached it. The design row
 * says what is given and the event record which levels are paid.
 */
namespace Brimoth.GameServer;

public sealed class TakeTeamLevelReward : Rule<EventTeamLevelRewardReq, EventTeamLevelRewardAck>
{
    protected override EventTeamLevelRewardAck Answer(Call call, EventTeamLevelRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventTeamLevel>(request._eventIdx, EventList.eventType.teamLevel);
        var rewards = ((EventTeamLevel.Data)item._dataList[0])._rewardList;
        // The place found in the design list also indexes the record's list, so both must keep the
        // same order and length. A level without a reward gives -1 and is refused below.
        var place = rewards.FindIndex(reward => reward._rewardLevel == request._rewardLevel);
        if (place < 0 || call.User._level < request._rewardLevel)
        {
            throw new Refusal(Texts.NotYet);
        }

        var record = events.Of(item);
        if (record._rewardList[place]._result)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        record._rewardList[place]._result = true;
        return events.Give<EventTeamLevelRewardAck>(record,
            [(rewards[place]._rewardType, rewards[place]._rewardValue, rewards[place]._mailId)]);
    }
}
