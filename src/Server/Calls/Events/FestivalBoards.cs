namespace Brimoth.GameServer;

/// <summary>Cells that were bought, of all boards.</summary>
public static class FestivalBoards
{
    public static List<EventFestivalBoard> Claimed(Call call) => call.Account.Get<Cells>()._list;

    /// <summary>Only a board that the player may see now.</summary>
    public static DesignFestivalBoard.Data Open(Call call, int id) =>
        Call.Table<DesignFestivalBoard>().GetActiveList(call.User, call.User._prevConnectTime)?.Find(board => board.id == id)
            ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);

    public sealed class Cells
    {
        public List<EventFestivalBoard> _list = [];
    }
}

public sealed class EventGetFestivalBoard : Rule<EventGetFestivalBoardReq, EventGetFestivalBoardAck>
{
    protected override EventGetFestivalBoardAck Answer(Call call, EventGetFestivalBoardReq request)
    {
        var board = FestivalBoards.Open(call, request._festivalId);
        return new() { _datas = FestivalBoards.Claimed(call).FindAll(cell => cell._festivalId == board.id) };
    }
}

/// <summary>Buys a cell, and all those on the way to it.</summary>
public sealed class EventRewardFestivalBoard : Rule<EventRewardFestivalBoardReq, EventRewardFestivalBoardAck>
{
    protected override EventRewardFestivalBoardAck Answer(Call call, EventRewardFestivalBoardReq request)
    {
        var board = FestivalBoards.Open(call, request._festivalId);
        var claimed = FestivalBoards.Claimed(call);
        var answer = new EventRewardFestivalBoardAck();
        var cells = Call.Table<DesignFestivalBoardList>();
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

        return answer._rewardedDesignIds.Count > 0 ? answer : throw new Refusal(Texts.AlreadyTaken);
    }
}

public sealed class EventResetFestivalBoard : Rule<EventResetFestivalBoardReq, EventResetFestivalBoardAck>
{
    protected override EventResetFestivalBoardAck Answer(Call call, EventResetFestivalBoardReq request)
    {
        var board = FestivalBoards.Open(call, request._festivalId);
        var claimed = FestivalBoards.Claimed(call);
        var all = Call.Table<DesignFestivalBoardList>().GetDataFestival(board.id)?.Count ?? 0;
        if (board.replay <= 0 || claimed.Count(cell => cell._festivalId == board.id) < board.replay * all)
        {
            throw new Refusal(Texts.NotYet);
        }

        claimed.RemoveAll(cell => cell._festivalId == board.id);
        return new();
    }
}
