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
