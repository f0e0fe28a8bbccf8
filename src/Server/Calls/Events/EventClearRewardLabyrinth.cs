/*
 * Mails the clear reward of a labyrinth run once, guarded by a flag in the run's Rewards.
 */
namespace Brimoth.GameServer;

public sealed class EventClearRewardLabyrinth : Rule<EventClearRewardLabyrinthReq, EventClearRewardLabyrinthAck>
{
    protected override EventClearRewardLabyrinthAck Answer(Call call, EventClearRewardLabyrinthReq request)
    {
        var run = LabyrinthRun.Of(call, request._designId);
        // The stage count must exceed clearRewardStage: with 10 set there, 10 is refused and 11
        // passes. An item type below 1 means no reward.
        if (run.Rewards._isClearReward || run.Row.clearRewardItemType < 1 || run.Road._stageCount <= run.Row.clearRewardStage)
        {
            throw new Refusal(Texts.NotYet);
        }

        run.Rewards._isClearReward = true;
        call.Mail(run.Row.clearRewardItemType, run.Row.clearRewardItemValue, run.Row.mailId);
        return new() { _rewardDatas = [run.Rewards] };
    }
}
