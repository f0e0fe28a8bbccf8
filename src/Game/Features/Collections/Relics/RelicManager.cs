/*
 * Answers three questions about the stored relics: how complete they are, what can be made or
 * levelled now, and which materials may be sold. Records come in through SetRelicList and
 * SetRelic, and prices come from RelicRules. Level 0 stands for a relic that is not owned, so
 * making and levelling share the same price check.
 */
namespace Brimoth;

/// <summary>The player's relics, and how far their groups are.</summary>
public sealed class RelicManager : RecordManager<RelicManager, Relic>
{
    public void SetRelicList(List<Relic> relicList, bool contentsFunctionDataUpdate) => Replace(relicList, contentsFunctionDataUpdate);

    public void SetRelic(Relic relic, bool contentsFunctionDataUpdate)
    {
        Put(relic, contentsFunctionDataUpdate);
        // Missions are updated after the record is stored, and only together with the bonuses.
        if (contentsFunctionDataUpdate)
        {
            MissionProgressManager.Instance.UpdateRelicMission();
        }
    }

    public Relic? GetRelic(int relicId) => Find(relicId);

    // ---- Completion, from 0 to 1

    public float GetRelicPercent(int relicId) =>
        GetRelic(relicId) is { } relic && relic.GetDesignRelic() is { LastLevel: > 0 and var last } ? (float)relic._level / last : 0;

    /// <summary>
    /// Relics that are not owned count as 0: of four, two finished, one halfway and one missing
    /// give 2.5 / 4 = 0.625. A group without rows gives 0.
    /// </summary>
    public float GetRelicGroupPercent(int relicGroup) =>
        Rows(relicGroup) is { Count: > 0 } rows ? rows.Sum(row => GetRelicPercent(row._id)) / rows.Count : 0;

    // ---- What can be done

    public bool IsLevelUp(int relicId) => GetRelic(relicId) is { } relic && CanPay(relicId, relic._level);

    /// <summary>
    /// The counterpart of IsLevelUp: a relic is either owned or not, so at most one of the two is
    /// true.
    /// </summary>
    public bool IsGet(int relicId) => GetRelic(relicId) is null && CanPay(relicId, level: 0);

    /// <summary>
    /// A shut group has no news, even if its relics could be paid for.
    /// </summary>
    public bool IsGroupNew(int relicGroup) =>
        RelicRules.IsGroupOpen(relicGroup, StageManager.Instance) && Rows(relicGroup).Exists(row => IsLevelUp(row._id) || IsGet(row._id));

    public bool IsNew() => TableManager.Get<DesignRelicGroup>()?._data.Exists(group => IsGroupNew(group._id)) == true;

    /// <summary>Materials left over once the relic is at its last level. Relics share materials: what another one needs is kept.</summary>
    public OrderedDictionary<int, long> GetSellList(int relicId)
    {
        // Stays empty for a relic that is missing or below its last level, so callers can test the
        // count without a null check.
        var list = new OrderedDictionary<int, long>();
        if (GetRelic(relicId) is { } relic && relic.GetDesignRelic() is { } row && relic._level >= row.LastLevel)
        {
            var needed = GetNeededMaterials();
            list.AddLeftovers(row._needItem.Keys.Except(needed), checksIgnored: false);
            // The relic's own row gives the materials for making it, so the level rows are walked
            // down to 2 only: from level 4 these are 4, 3 and 2.
            for (var level = relic.GetDesignRelicLevel(); level is { _level: >= 2 }; level = level.Before())
            {
                list.AddLeftovers(level._needItem.Keys.Except(needed));
            }
        }

        return list;
    }

    public OrderedDictionary<int, long> GetSellList() =>
        SellList.Merge((TableManager.Get<DesignRelic>()?._data ?? []).Select(row => GetSellList(row._id)));

    protected override int KeyOf(Relic record) => record._relicId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddRelics(_list.Values);

    /// <summary>
    /// Collects the ids in the next price of every relic, with level 0 for those not owned;
    /// finished relics have no price and add nothing. Amounts play no part: an item in this set is
    /// kept back whole.
    /// </summary>
    private HashSet<int> GetNeededMaterials() =>
    [
        .. (TableManager.Get<DesignRelic>()?._data ?? [])
            .Select(row => RelicRules.GetPrice(row._id, GetRelic(row._id)?._level ?? 0))
            .SelectMany(static price => price?.Items.Keys.AsEnumerable() ?? []),
    ];

    /// <summary>
    /// No price means nothing left to buy, which counts as not payable.
    /// </summary>
    private static bool CanPay(int relicId, int level) =>
        RelicRules.GetPrice(relicId, level) is { } price && CheckConsume.CheckConsumeResult(price.Items);

    /// <summary>
    /// Gives an empty list for an unknown group or absent table, so callers need no null check.
    /// </summary>
    private static List<DesignRelic.Data> Rows(int relicGroup) => TableManager.Get<DesignRelic>()?.FindGroup(relicGroup) ?? [];
}
