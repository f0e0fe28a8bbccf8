namespace Brimoth;

/// <summary>The soul stones on the player's board, and the kinds that were ever on it.</summary>
public sealed class SoulStoneManager : BonusManager<SoulStoneManager>
{
    private readonly OrderedDictionary<long, SoulStone> _list = [];
    private readonly Dictionary<int, SoulStoneAcquired> _acquiredList = [];

    public void Init()
    {
        _list.Clear();
        _acquiredList.Clear();
    }

    // ---- Stones

    public void SetList(List<SoulStone>? stones, bool contentsFunctionDataUpdate)
    {
        if (stones is not null)
        {
            stones.ForEach(stone => SetData(stone, contentsFunctionDataUpdate: false));
            UpdateContentsFunctionIf(contentsFunctionDataUpdate);
            UpdateDepthIndex();
        }
    }

    /// <summary>A record without a row id removes its stone.</summary>
    public void SetData(SoulStone soulStone, bool contentsFunctionDataUpdate)
    {
        if (soulStone._designId >= 1)
        {
            _list[soulStone._idx] = soulStone;
        }
        else
        {
            _list.Remove(soulStone._idx);
        }

        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
    }

    /// <summary>Stores what a summon or a merge has brought.</summary>
    /// <returns>The first new kind that raises the capacity; 0 for none.</returns>
    public int Gain(List<SoulStone> stones, List<SoulStoneAcquired> acquireds)
    {
        var roomyKind = IsMaxCountUp(acquireds);
        stones.ForEach(KeepPlace);
        SetList(stones, contentsFunctionDataUpdate: stones.Count > 0);
        SetList(acquireds);
        return roomyKind;
    }

    public SoulStone? GetData(long idx) => _list.GetValueOrDefault(idx);

    public IReadOnlyDictionary<long, SoulStone> GetList() => _list;

    /// <summary>What all stones bring, one entry for each kind of bonus.</summary>
    public List<ContentsFunctionData> GetTotalBonuses() => GetContentsFunctionList().FindAll(static bonus => bonus._value > 0);

    /// <summary>All stones that can be merged now, two by two.</summary>
    public List<SoulStone> GetMergePairs() =>
    [
        .. _list.Values.GroupBy(static stone => stone._designId)
            .Where(static kind => TableManager.Get<DesignSoulStone>()?.GetData(kind.Key)?.Next() is not null)
            .SelectMany(static kind => kind.SkipLast(kind.Count() % 2)),
    ];

    /// <summary>Later stones are drawn on top.</summary>
    public void UpdateDepthIndex()
    {
        foreach (var (depth, stone) in _list.Values.OrderBy(static stone => stone._idx).Index())
        {
            stone._depthIndex = depth;
        }
    }

    /// <summary>Sends the places of the stones that were moved, if any.</summary>
    public void ReqSoulStonePosition()
    {
        var moved = _list.Values.Where(static stone => stone._positionUpdate).ToList();
        if (moved.Count == 0)
        {
            return;
        }

        var www = WebConnector.Add<WWWChangePosSoulStone>();
        www.GetReq()._soulStones = moved;

        // When the request is refused as a repeat, the moves go with the next one.
        if (www.Req())
        {
            moved.ForEach(static stone => stone._positionUpdate = false);
        }
    }

    // ---- Kinds and capacity

    public void SetList(List<SoulStoneAcquired>? acquireds) => acquireds?.ForEach(kind => _acquiredList[kind._designId] = kind);

    public bool IsSoulStoneAcquired(int designId) => _acquiredList.ContainsKey(designId);

    /// <summary>The first of the kinds that is not stored yet and raises the capacity; 0 for none.</summary>
    public int IsMaxCountUp(List<SoulStoneAcquired>? acquireds) => acquireds?.Find(kind =>
        !IsSoulStoneAcquired(kind._designId)
        && TableManager.Get<DesignSoulStone>()?.GetData(kind._designId)?.plusMaxSlot > 0)?._designId ?? 0;

    public int GetMaxCount() => SoulStoneRules.GetMaxCount(_acquiredList.Values, ShopManager.Instance.GetShopRecordList());

    /// <summary>There is room for another stone.</summary>
    public bool CheckGacha() => _list.Count < GetMaxCount();

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddSoulStones(_list.Values);

    /// <summary>A stone that was moved before the answer came stays there, and the server is still to be told.</summary>
    private void KeepPlace(SoulStone answered)
    {
        if (GetData(answered._idx) is { _positionUpdate: true } moved)
        {
            (answered._posX, answered._posY, answered._positionUpdate) = (moved._posX, moved._posY, true);
        }
    }
}
