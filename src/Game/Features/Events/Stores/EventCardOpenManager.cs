namespace Brimoth;

/// <summary>The cards that lie on the table, by card event.</summary>
public sealed class EventCardOpenManager
{
    /// <summary>New cards to pick from were asked for: the page that the answer builds shows the change.</summary>
    public bool _isChangeCardSelect;

    /// <summary>What the cards showed before that change.</summary>
    public List<ItemReward> _beforeChangeItem = [];

    private readonly Dictionary<int, EventRandomCardInfo> _list = [];

    public void Init()
    {
        _list.Clear();
        _isChangeCardSelect = false;
    }

    public void SetData(List<EventRandomCardInfo> list) => list.ForEach(info => _list[info._id] = info);

    public EventRandomCardInfo? GetData(int designId) => _list.GetValueOrDefault(designId);

    /// <summary>No card was dealt yet.</summary>
    public bool IsEmptyPage(int designId) => !_list.ContainsKey(designId);

    public bool IsAllReward(int designId) => GetData(designId)?.IsAllTurned() == true;

    public bool CheckNext(int designId) => GetData(designId)?.CanMoveOn() == true;

    /// <summary>How many turned cards show the reward with that index, counted from 0.</summary>
    public int GetLimitCount(int designId, int index) =>
        GetData(designId)?._datas.Count(card => card._isReward && card._rewardIdx == index + 1) ?? 0;
}
