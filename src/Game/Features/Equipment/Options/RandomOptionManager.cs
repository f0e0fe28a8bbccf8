/*
 * Keeps one record per type, item and slot, and answers questions about an item's set as a whole.
 * Changes go through SetList and SetData, whose flag decides whether the bonuses are recalculated
 * at once or left to the caller.
 */
using eType = Brimoth.RandomOption.eType;

namespace Brimoth;

/// <summary>The options rolled into the slots of the player's legends and skills.</summary>
public sealed class RandomOptionManager : BonusManager<RandomOptionManager>
{
    /// <summary>
    /// Storing to a key that exists replaces the record but keeps its place in the order.
    /// </summary>
    private readonly OrderedDictionary<(eType Type, int ItemId, int Slot), RandomOption> _data = [];

    public void Clear() => _data.Clear();

    public void SetList(List<RandomOption> list, bool contentsFunctionDataUpdate)
    {
        // Each record is stored without recalculation, so that the bonuses are worked out at most
        // once, after the last one.
        list.ForEach(option => SetData(option, contentsFunctionDataUpdate: false));
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
    }

    public void SetData(RandomOption data, bool contentsFunctionDataUpdate)
    {
        _data[(data._type, data._itemId, data._slot)] = data;
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
    }

    public RandomOption? GetData(eType type, int itemId, int slot) => _data.GetValueOrDefault((type, itemId, slot));

    /// <summary>In the order in which the slots were first stored, which a roll follows; null when the item has none.</summary>
    public List<RandomOption>? GetList(eType type, int itemId) =>
        _data.Values.Where(option => option._type == type && option._itemId == itemId).ToList() is { Count: > 0 } list ? list : null;

    public int LockCount(eType type, int itemId) => GetList(type, itemId)?.Count(static option => option._isLock) ?? 0;

    /// <summary>
    /// The weakest option decides: grades 5, 6 and 4 give a lowest of 4, which misses a condition
    /// of 5. Each slot needs a record too.
    /// </summary>
    public bool IsActiveHaveEffect(eType type, int itemId) =>
        GetList(type, itemId) is { } options
        && RandomOptionRules.Of(type, itemId)?.FindFullSet(options.Count, options.Min(GradeOf)) is not null;

    protected override void AddBonuses(List<ContentsFunctionData> list) =>
        list.AddRandomOptions(_data.Values, SkillManager.Instance.GetPassiveSkillIds());

    /// <summary>
    /// A record that no roll has filled counts as grade 0 and so pulls down the lowest grade of its
    /// set.
    /// </summary>
    private static int GradeOf(RandomOption option) => option.GetDesignRandomOptionMagic()?.magicGrade ?? 0;
}
