/*
 * Sells festival board cells by walking from the requested cell back along needReward, paying,
 * mailing and recording each one until it meets a claimed cell or an id of 0 or less.
 */
namespace Brimoth.GameServer;

/// <summary>Buys a cell, and all those on the way to it.</summary>
public sealed class EventRewardFestivalBoard : Rule<EventRewardFestivalBoardReq, EventRewardFestivalBoardAck>
{
    protected override EventRewardFestivalBoardAck Answer(Call call, EventRewardFestivalBoardReq request)
    {
        var board = FestivalBoards.Open(call, request._festivalId);
        var claimed = FestivalBoards.Claimed(call);
        var answer = new EventRewardFestivalBoardAck();
        var cells = Call.Table<DesignFestivalBoardList>();
        // If cell 7 needs 5 and 5 needs the claimed 2, then 7 and 5 are bought, in that order.
        // Every bought cell joins the claimed list, so a circular chain ends too.
        for (var id = request._designId; id > 0 && !claimed.Exists(cell => cell._designId == id);)
        {
            if (cells.GetData(id) is not { } cell || cell.festivalId != board.id)
            {
                throw new Refusal(Texts.Closed);
            }

            call.Purse.Pay(board.needItem, cell.purchaseValue);
            call.Mail(cell.rewardItemId, cell.rewardItemValue, board.mailId);
            claimed.Add(new() { _festivalId = board.id, _designId = id, _isReward = true, _rewardTime = call.Now });
            answer._rewardedDesignIds.Add(id);
            id = cell.needReward;
        }

        // Nothing was bought when the requested cell was already claimed or its id was not
        // positive.
        return answer._rewardedDesignIds.Count > 0 ? answer : throw new Refusal(Texts.AlreadyTaken);
    }
}
