/*
 * Keeps the player's masteries by design id and decides which mastery pages are shown and usable.
 * SetList comes first, as it fetches the page table and replaces the records. Page conditions rest
 * on GetComplete, the finished share of another page. The lists of pages whose effects were seen
 * are read from the client save on demand and written back when a page is added.
 */
namespace Brimoth;

/// <summary>The player's masteries, and how far their pages are.</summary>
public sealed class MasteryManager : RecordManager<MasteryManager, Mastery>
{
    private readonly List<int> _masteryShowPage = [];
    private readonly List<int> _masteryUsePage = [];

    /// <summary>Null until the login has brought the masteries: no page is shown before.</summary>
    private DesignMasteryPage? _DMP;

    public void SetList(List<Mastery> list, bool contentsFunctionDataUpdate)
    {
        // Emptied lists make IsSeen read the client save again.
        _masteryShowPage.Clear();
        _masteryUsePage.Clear();
        _DMP = TableManager.Get<DesignMasteryPage>();
        Replace(list, contentsFunctionDataUpdate);
    }

    public void Set(Mastery mastery, bool contentsFunctionDataUpdate) => Put(mastery, contentsFunctionDataUpdate);

    public Mastery? Get(int designId) => Find(designId);

    public bool IsActiveMastery(int designId) => MasteryRules.IsActive(designId, _list.ContainsKey);

    // ---- Pages

    /// <summary>The part of the page's masteries that are at their last level.</summary>
    public float GetComplete(int page)
    {
        if (TableManager.Get<DesignMastery>()?.GetPage(page) is not { } rows)
        {
            return 0;
        }

        var levels = TableManager.Get<DesignMasteryLevel>();
        // A mastery is at its last level when the table has no row for the next one. One that
        // isn't owned never counts.
        var full = rows.Count(row =>
            Get(row.id) is { } mastery && levels?.GetLevelData(row.levelupType, mastery._level + 1) is null);
        return (float)full / rows.Count;
    }

    public bool IsShowMasteryPage(int page) =>
        _DMP?.GetData(page) is { } row && IsReached(row.showConditionType, row.showConditionValue);

    /// <summary>
    /// IsShowMasteryPage is true only with a page table, which makes the access behind it valid.
    /// </summary>
    public bool IsUseMasteryPage(int page) =>
        IsShowMasteryPage(page) && _DMP!.GetData(page) is { } row && IsReached(row.useConditionType, row.useConditionValue);

    /// <summary>
    /// Page 0 means no condition. With 3 of 4 masteries finished the share is 0.75, so a condition
    /// of 75 percent is met.
    /// </summary>
    private bool IsReached(int page, int percent) => page == 0 || Num.ToInt(GetComplete(page) * 100) >= percent;

    // ---- Effects that the player has seen

    public bool IsEffectShowMasteryPage(int page) => IsSeen(_masteryShowPage, ClientSave.eType.MasteryPageShow, page);

    public void AddEffectShowMasteryPage(int page) => AddSeen(_masteryShowPage, ClientSave.eType.MasteryPageShow, page);

    public bool IsEffectUseMasteryPage(int page) => IsSeen(_masteryUsePage, ClientSave.eType.MasteryPageUse, page);

    public void AddEffectUseMasteryPage(int page) => AddSeen(_masteryUsePage, ClientSave.eType.MasteryPageUse, page);

    private static bool IsSeen(List<int> pages, ClientSave.eType save, int page)
    {
        // Empty stands for not yet read, so as long as nothing is saved, each call reads the save
        // again.
        if (pages.Count == 0)
        {
            Util.GetSplitList(Global.Instance._gameData.GetClientSave(save), pages);
        }

        return pages.Contains(page);
    }

    private static void AddSeen(List<int> pages, ClientSave.eType save, int page)
    {
        // IsSeen also fills the list from the save; without that, the joined text below would
        // overwrite the pages saved earlier.
        if (!IsSeen(pages, save, page))
        {
            pages.Add(page);
            Global.Instance._gameData.SendClientSave(save, string.Join(',', pages), isForce: true);
        }
    }

    protected override int KeyOf(Mastery record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddMasteries(_list.Values);
}

/// <summary>Game and server ask the same.</summary>
public static class MasteryRules
{
    /// <summary>One prerequisite is enough, at any level.</summary>
    public static bool IsActive(int designId, Func<int, bool> isOwned) =>
        TableManager.Get<DesignMastery>()?.GetData(designId) is { } row
            && (row.needMastery.Count == 0 || row.needMastery.Exists(id => isOwned(id)));
}
