/*
 * Enters a labyrinth or moves to a cell in it, depending on whether the request has a position.
 * The answer updates the manager and the goods first; then the popup is opened, or, if it is
 * already open, shows the move.
 */
namespace Brimoth;

public sealed class WWWEventMoveLabyrinth : WWWData<EventMoveLabyrinthReq, EventMoveLabyrinthAck>
{
    protected override void Ack(EventMoveLabyrinthReq req, EventMoveLabyrinthAck ack)
    {
        var labyrinths = Global.Instance._eventLabyrinthManager;
        // 0 if the request has no ids.
        var labyrinthId = req._designIds.FirstOrDefault();
        // Must be read before SetData overwrites the cell's old state. It is true only for a known
        // labyrinth and a position of exactly two numbers: without data the comparison is null ==
        // false, which is false.
        var wasClosed = req._movePosition is [var x, var y] && labyrinths.GetData(labyrinthId)?.IsOpen(x, y) == false;
        labyrinths.SetData(ack._datas);
        req._designIds.ForEach(designId => labyrinths.MakeEmptyData(designId));
        labyrinths.SetRewardData(ack._rewardDatas);
        Gain(ack);
        if (req._movePosition.Count > 0)
        {
            // The main prize comes by mail too, and has no slot.
            WebConnector.Add<WWWGetLastStorage>().Req();
        }

        if (PopupManager.Find<PopupWorldEventLabyrinth>() is not { } popup)
        {
            PopupManager.Open<PopupWorldEventLabyrinth>().InitPopup(labyrinthId);
        }
        else if (req._movePosition is [var row, var cell])
        {
            // Only an open popup gets the outcome of the move; one opened just above starts from
            // the stored data instead.
            popup.Ack(row, cell, ack._rewardSlotIdx, wasClosed);
        }
    }
}

public sealed class EventMoveLabyrinthReq : ReqParam
{
    /// <summary>One labyrinth.</summary>
    public List<int> _designIds = [];

    /// <summary>x and y; empty to enter.</summary>
    public List<int> _movePosition = [];
}

public sealed class EventMoveLabyrinthAck : GoodsAck
{
    public List<EventLabyrinthData> _datas = [];
    public List<EventLabyrinthRewardData> _rewardDatas = [];

    /// <summary>0 for none.</summary>
    public int _rewardSlotIdx;
}
