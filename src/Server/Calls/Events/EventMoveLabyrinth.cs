/*
 * Moves within a labyrinth run if the position has exactly two numbers, otherwise takes no step
 * and reports slot 0 with the run's current state.
 */
namespace Brimoth.GameServer;

public sealed class EventMoveLabyrinth : Rule<EventMoveLabyrinthReq, EventMoveLabyrinthAck>
{
    protected override EventMoveLabyrinthAck Answer(Call call, EventMoveLabyrinthReq request)
    {
        var run = LabyrinthRun.Of(call, request._designIds.FirstOrDefault());
        return new()
        {
            _rewardSlotIdx = request._movePosition is [var x, var y] ? run.Step(x, y) : 0,
            _datas = [run.Road],
            _rewardDatas = [run.Rewards],
        };
    }
}
