/*
 * Answers two requests through LabyrinthRun: a look at a labyrinth or a step in it, and the reward
 * for getting far enough, which is paid once.
 */
namespace Brimoth.GameServer;

public sealed class EventMoveLabyrinth : Rule<EventMoveLabyrinthReq, EventMoveLabyrinthAck>
{
    protected override EventMoveLabyrinthAck Answer(Call call, EventMoveLabyrinthReq request)
    {
        // Only the first id counts; an empty list asks for id 0.
        var run = LabyrinthRun.Of(call, request._designIds.FirstOrDefault());
        // A position that isn't exactly two numbers makes no step: the answer then only shows the
        // state, and the run begins if there was none.
        return new()
        {
            _rewardSlotIdx = request._movePosition is [var x, var y] ? run.Step(x, y) : 0,
            _datas = [run.Road],
            _rewardDatas = [run.Rewards],
        };
    }
}

public sealed class EventClearRewardLabyrinth : Rule<EventClearRewardLabyrinthReq, EventClearRewardLabyrinthAck>
{
    protected override EventClearRewardLabyrinthAck Answer(Call call, EventClearRewardLabyrinthReq request)
    {
        var run = LabyrinthRun.Of(call, request._designId);
        // The count includes the floor the player stands on, hence "<=": with a clearRewardStage
        // of 10 the reward opens on entering the 11th floor.
        if (run.Rewards._isClearReward || run.Row.clearRewardItemType < 1 || run.Road._stageCount <= run.Row.clearRewardStage)
        {
            throw new Refusal(Texts.NotYet);
        }

        run.Rewards._isClearReward = true;
        call.Mail(run.Row.clearRewardItemType, run.Row.clearRewardItemValue, run.Row.mailId);
        return new() { _rewardDatas = [run.Rewards] };
    }
}
