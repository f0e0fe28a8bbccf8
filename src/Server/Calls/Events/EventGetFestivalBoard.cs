/*
 * Opens the requested festival board and answers with the account's claimed cells, filtered by
 * board id because the claimed list spans boards.
 */
namespace Brimoth.GameServer;

public sealed class EventGetFestivalBoard : Rule<EventGetFestivalBoardReq, EventGetFestivalBoardAck>
{
    protected override EventGetFestivalBoardAck Answer(Call call, EventGetFestivalBoardReq request)
    {
        var board = FestivalBoards.Open(call, request._festivalId);
        return new() { _datas = FestivalBoards.Claimed(call).FindAll(cell => cell._festivalId == board.id) };
    }
}
