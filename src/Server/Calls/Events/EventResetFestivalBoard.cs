/*
 * Clears the account's claims on a festival board so that its cells can be bought again, once
 * enough of them are claimed.
 */
namespace Brimoth.GameServer;

public sealed class EventResetFestivalBoard : Rule<EventResetFestivalBoardReq, EventResetFestivalBoardAck>
{
    protected override EventResetFestivalBoardAck Answer(Call call, EventResetFestivalBoardReq request)
    {
        var board = FestivalBoards.Open(call, request._festivalId);
        var claimed = FestivalBoards.Claimed(call);
        var all = Call.Table<DesignFestivalBoardList>().GetDataFestival(board.id)?.Count ?? 0;
        // With replay 1 and 25 cells, 24 claims are refused and 25 pass; a replay of 0 or less
        // forbids resetting.
        if (board.replay <= 0 || claimed.Count(cell => cell._festivalId == board.id) < board.replay * all)
        {
            throw new Refusal(Texts.NotYet);
        }

        claimed.RemoveAll(cell => cell._festivalId == board.id);
        return new();
    }
}
