namespace Brimoth;

/// <summary>Which masteries and pages are open. Shared by game and server; <c>levelOf</c> gives 0 for one not learned.</summary>
public static class MasteryRules
{
    /// <summary>One prerequisite is enough, at any level.</summary>
    public static bool IsActive(int designId, Func<int, bool> isOwned) =>
        TableManager.Get<DesignMastery>()?.GetData(designId) is { } row
        && (row.needMastery.Count == 0 || row.needMastery.Exists(id => isOwned(id)));

    /// <summary>The share of the page's masteries that are at their last level.</summary>
    public static float GetCompletion(int page, Func<int, int> levelOf)
    {
        if (TableManager.Get<DesignMastery>()?.GetPage(page) is not { } rows)
        {
            return 0;
        }

        var levels = TableManager.Get<DesignMasteryLevel>();
        var maxed = rows.Count(row => levelOf(row.id) is > 0 and var level && levels?.GetLevelData(row.levelupType, level + 1) is null);
        return (float)maxed / rows.Count;
    }

    public static bool IsPageShown(int page, Func<int, int> levelOf) =>
        FindPage(page) is { } row && IsReached(row.showConditionType, row.showConditionValue, levelOf);

    public static bool IsPageUsable(int page, Func<int, int> levelOf) =>
        IsPageShown(page, levelOf) && FindPage(page) is { } row && IsReached(row.useConditionType, row.useConditionValue, levelOf);

    private static DesignMasteryPage.Data? FindPage(int page) => TableManager.Get<DesignMasteryPage>()?.GetData(page);

    private static bool IsReached(int page, int percent, Func<int, int> levelOf) =>
        page == 0 || Num.ToInt(GetCompletion(page, levelOf) * 100) >= percent;
}
