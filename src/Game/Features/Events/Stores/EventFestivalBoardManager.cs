namespace Brimoth;

/// <summary>The claimed cells of each festival board that was fetched.</summary>
public sealed class EventFestivalBoardManager
{
    private readonly Dictionary<int, HashSet<int>> _list = [];

    private static DesignFestivalBoardList Cells => TableManager.Require<DesignFestivalBoardList>();

    public void Init() => _list.Clear();

    public void SetData(int festivalId, List<EventFestivalBoard> list)
    {
        _list.TryAdd(festivalId, []);
        list.ForEach(cell => AddData(cell._festivalId, cell._designId));
    }

    public void SetData(int festivalId, List<int> list) => Claimed(festivalId).UnionWith(list);

    public void AddData(int festivalId, int designId) => Claimed(festivalId).Add(designId);

    public void ResetBoard(int festivalId) => _list.GetValueOrDefault(festivalId)?.Clear();

    public bool IsReward(int festivalId, int designId) => _list.GetValueOrDefault(festivalId)?.Contains(designId) == true;

    /// <summary>The board has still to be fetched.</summary>
    public bool IsReq(int festivalId) => !_list.ContainsKey(festivalId);

    public bool CanPayAny() =>
        TableManager.Require<DesignFestivalBoard>().GetActiveList(Global.Instance._User, Global.Instance._prevConnectTimeFirst)
            ?.Exists(board => CanPay(board.id)) == true;

    /// <summary>A cell of a board that was fetched can be claimed now.</summary>
    public bool CanPay(int festivalId) => !IsReq(festivalId) && Cells.GetDataFestival(festivalId)?.Exists(CanPay) == true;

    /// <summary>It is unclaimed, and the player can pay it alone.</summary>
    public bool CanPay(DesignFestivalBoardList.Data cell) => !IsReward(cell.festivalId, cell.id)
        && (cell.needReward == 0 || IsReward(cell.festivalId, cell.needReward))
        && CheckConsume.CheckConsumeResult(TableManager.Require<DesignFestivalBoard>().Require(cell.festivalId).needItem, cell.purchaseValue);

    /// <summary>The claimed share of the cells, 0 to 1.</summary>
    public float GetRate(int festivalId) => Cells.GetDataFestival(festivalId) is { } cells ? (float)_list[festivalId].Count / cells.Count : 0;

    /// <summary>The cells still to be claimed on the way to one, that one first. A broken or circular chain ends where it breaks.</summary>
    public List<int> FindAllRewardList(int targetId)
    {
        List<int> way = [];
        var cell = Cells.GetData(targetId);
        while (cell is not null && !IsReward(cell.festivalId, cell.id) && !way.Contains(cell.id))
        {
            way.Add(cell.id);
            cell = Cells.GetData(cell.needReward);
        }

        return way;
    }

    private HashSet<int> Claimed(int festivalId)
    {
        _list.TryAdd(festivalId, []);
        return _list[festivalId];
    }
}
