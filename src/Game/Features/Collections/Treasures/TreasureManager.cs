namespace Brimoth;

/// <summary>The player's treasures, at most one of a kind.</summary>
public sealed class TreasureManager : RecordManager<TreasureManager, TreasureData>
{
    public void SetList(List<TreasureData>? list, bool contentsFunctionDataUpdate) => Replace(list, contentsFunctionDataUpdate);

    public void SetTreasure(TreasureData treasure)
    {
        // The record stays the same object: cards hold it.
        var owned = GetTreasure(treasure._treasureId) ?? treasure;
        (owned._level, owned._createTime) = (treasure._level, treasure._createTime);
        Put(owned, contentsFunctionDataUpdate: true);
    }

    public void DelTreasure(int treasureId)
    {
        _list.Remove(treasureId);
        UpdateContentsFunction();
    }

    /// <summary>In the order in which they were made.</summary>
    public IReadOnlyList<TreasureData> GetList() => _list.Values;

    public TreasureData? GetTreasure(int id) => Find(id);

    public int MaxTreasureCount() => TreasureRules.GetMaxCount(StageManager.Instance.RewardedStageIds);

    /// <summary>The price of the next treasure.</summary>
    public DesignTreasurePrice.Data? GetPrice() => TableManager.Get<DesignTreasurePrice>()?.GetData(_list.Count);

    /// <summary>What the treasure's levels have cost so far.</summary>
    public OrderedDictionary<int, long> LevelUpPrice(int id) => GetTreasure(id) is { } treasure ? TreasureRules.GetInvested(treasure) : [];

    public bool IsLevelUp(int id) =>
        GetTreasure(id) is { } treasure
        && TreasureRules.GetReachableLevel(treasure, Global.Instance.GetUserLevel()) is { } next
        && CheckConsume.CheckConsumeResult(next._needItem);

    public bool IsNew() => _list.Keys.Any(IsLevelUp);

    protected override int KeyOf(TreasureData record) => record._treasureId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddTreasures(_list.Values);
}
