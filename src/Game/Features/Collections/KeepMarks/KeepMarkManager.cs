/*
 * Holds the player's keep marks by design id and answers what can be opened, enchanted or sold.
 * Enchant changes a mark through KeepMarkRules, which the server shares, and stores it again so
 * that the bonuses follow. The checks look up the table row first and answer false or an empty
 * list when it is missing.
 */
namespace Brimoth;

/// <summary>The player's keep marks.</summary>
public sealed class KeepMarkManager : RecordManager<KeepMarkManager, KeepMark>
{
    public void SetList(List<KeepMark> list, bool contentsFunctionDataUpdate) => Replace(list, contentsFunctionDataUpdate);

    public void Set(KeepMark mark, bool contentsFunctionDataUpdate) => Put(mark, contentsFunctionDataUpdate);

    public KeepMark? Get(int id) => Find(id);

    /// <summary>
    /// Get is passed along so that the rule can look up the level of a required mark. Without a
    /// team level record, 0 is compared.
    /// </summary>
    public bool IsOpen(int id) => Row(id) is { } row && KeepMarkRules.IsOpen(row, CUser.GetTeamLevel()?._teamLevel ?? 0, Get);

    /// <summary>One attempt, with the next of the shared draws. Its price is the caller's to book.</summary>
    public bool Enchant(int id, DesignKeepMarkEnchant.Data next)
    {
        // The first attempt creates the record, at level 0 unless the draw succeeds.
        var mark = Get(id) ?? new KeepMark { _designId = id };
        // The marks share one sequence of draws, so the order of attempts across marks affects
        // their results.
        var isSuccess = KeepMarkRules.Enchant(mark, next, Global.Instance.GetRandomSeeds(RandomSeed.eType.KeepMark));
        // Stored after a failure too, because the fail count raises the next chance.
        Set(mark, contentsFunctionDataUpdate: true);
        return isSuccess;
    }

    /// <summary>It can be enchanted.</summary>
    public bool IsNew(int id) => IsOpen(id) && Row(id) is { } row
        && TableManager.Get<DesignKeepMarkEnchant>()?.GetData(row.keepMarktype, (Get(id)?._level ?? 0) + 1) is { } next
        && CheckConsume.CheckConsumeResult(next._needItem);

    /// <summary>
    /// Stops at the first mark that can be enchanted; false while there is no table.
    /// </summary>
    public bool IsNew() => TableManager.Get<DesignKeepMark>()?._data.Exists(row => IsNew(row.id)) == true;

    /// <summary>Materials left over once the mark is at its last level.</summary>
    public OrderedDictionary<int, long> GetSellList(int id) =>
        Get(id) is { } mark && mark.GetDesignKeepMarkEnchant() is { } last && last.Next() is null
            ? SellList.OfSteps(last, mark._level, first: 1, static row => row.Before(), static row => row._needItem)
            : [];

    /// <summary>
    /// Marks below their last level add nothing, since their own list is empty.
    /// </summary>
    public OrderedDictionary<int, long> GetSellList() =>
        SellList.Merge((TableManager.Get<DesignKeepMark>()?._data ?? []).Select(row => GetSellList(row.id)));

    protected override int KeyOf(KeepMark record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddKeepMarks(_list.Values);

    private static DesignKeepMark.Data? Row(int id) => TableManager.Get<DesignKeepMark>()?.GetData(id);
}
