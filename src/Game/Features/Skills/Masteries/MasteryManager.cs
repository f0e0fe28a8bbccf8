/*
 * Holds the mastery records by design id and answers questions about pages by passing its own
 * lookups to MasteryRules. It also remembers which page announcements the player has seen, in two
 * lists that are loaded from the client save on first use and written back whole on each addition.
 * SetList empties both, so they are read again after a full reload.
 */
namespace Brimoth;

/// <summary>The player's masteries, and how far their pages are.</summary>
public sealed class MasteryManager : RecordManager<MasteryManager, Mastery>
{
    private readonly List<int> _masteryShowPage = [];
    private readonly List<int> _masteryUsePage = [];

    public void SetList(List<Mastery> list, bool contentsFunctionDataUpdate)
    {
        _masteryShowPage.Clear();
        _masteryUsePage.Clear();
        Replace(list, contentsFunctionDataUpdate);
    }

    public void Set(Mastery mastery, bool contentsFunctionDataUpdate) => Put(mastery, contentsFunctionDataUpdate);

    public Mastery? Get(int designId) => Find(designId);

    /// <summary>
    /// Owning a prerequisite is what counts, so key lookup is enough and its level isn't read.
    /// </summary>
    public bool IsActiveMastery(int designId) => MasteryRules.IsActive(designId, _list.ContainsKey);

    // ---- Pages

    public float GetComplete(int page) => MasteryRules.GetCompletion(page, GetLevel);

    public bool IsShowMasteryPage(int page) => MasteryRules.IsPageShown(page, GetLevel);

    public bool IsUseMasteryPage(int page) => MasteryRules.IsPageUsable(page, GetLevel);

    /// <summary>
    /// Gives 0 for a mastery without a record, as MasteryRules expects.
    /// </summary>
    private int GetLevel(int designId) => Get(designId)?._level ?? 0;

    // ---- Effects that the player has seen

    public bool IsEffectShowMasteryPage(int page) => IsSeen(_masteryShowPage, ClientSave.eType.MasteryPageShow, page);

    public void AddEffectShowMasteryPage(int page) => AddSeen(_masteryShowPage, ClientSave.eType.MasteryPageShow, page);

    public bool IsEffectUseMasteryPage(int page) => IsSeen(_masteryUsePage, ClientSave.eType.MasteryPageUse, page);

    public void AddEffectUseMasteryPage(int page) => AddSeen(_masteryUsePage, ClientSave.eType.MasteryPageUse, page);

    private static bool IsSeen(List<int> pages, ClientSave.eType save, int page)
    {
        // An empty list stands for "not loaded yet", so the save is read again on each call until
        // it yields a page.
        if (pages.Count == 0)
        {
            Util.GetSplitList(Global.Instance._gameData.GetClientSave(save), pages);
        }

        return pages.Contains(page);
    }

    private static void AddSeen(List<int> pages, ClientSave.eType save, int page)
    {
        // This check also loads the list. Without it, adding page 3 to saved pages 1 and 2 could
        // send "3" alone and lose the others, instead of "1,2,3".
        if (!IsSeen(pages, save, page))
        {
            pages.Add(page);
            Global.Instance._gameData.SendClientSave(save, string.Join(',', pages), isForce: true);
        }
    }

    protected override int KeyOf(Mastery record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddMasteries(_list.Values);
}
