using System.Globalization;

namespace Brimoth;

/// <summary>The buttons of the mastery pages. Each page is announced once when it is found, and once when it opens.</summary>
public sealed class MasteryPages : Component
{
    private const int ConditionText = 21162;
    private const int FirstPage = 1;
    private static readonly string[] Looks = ["On", "Off", "Lock"];

    private static MasteryManager Masteries => MasteryManager.Instance;

    private static DesignMasteryPage Table => TableManager.Require<DesignMasteryPage>();

    private Node Buttons => Node.Require("PageButton");

    /// <summary>What must be done before the page can be used.</summary>
    public static string DescribeCondition(int page)
    {
        var row = Table.Require(page);
        return Texts.Format(ConditionText, row.useConditionValue, GetName(page), GetName(row.useConditionType));
    }

    public static string GetName(int page) => Texts.Get(Table.Require(page).name);

    /// <param name="selected">Gets each choice of the player.</param>
    /// <param name="isBusy">True while no page may be chosen.</param>
    /// <returns>The page to begin with.</returns>
    public int InitPage(Action<int> selected, Func<bool> isBusy)
    {
        Buttons.FillGrid("", Node.Require("Prefab_PageButton"), Table._data, (button, row) =>
        {
            button.Name = $"{row.page}";
            Array.ForEach(Looks, look => button.SetText(look, row.name));
        });

        // The page is stored per device, so it may be one that this account hasn't unlocked.
        var remembered = Option.GetOption(Option.OptionType.MasteryPage, FirstPage);
        var first = Masteries.IsUseMasteryPage(remembered) ? remembered : FirstPage;
        var group = Buttons.Add<RadioGroup>();
        group._checkDelegate = name => !isBusy() && CheckFilter(PageOf(name));
        group.Init($"{first}", name => selected(PageOf(name)), isImmediate: false, defaultSelect: false);
        group.ManualSelectMenu($"{first}");
        return first;
    }

    public void UpdatePage()
    {
        foreach (var row in Table._data)
        {
            Buttons.SetActive($"{row.page}", Masteries.IsShowMasteryPage(row.page));
            Buttons.SetActive($"{row.page}/Lock", !Masteries.IsUseMasteryPage(row.page));
        }

        Buttons.Require<UIGrid>().Reposition();
        Announce();
    }

    private static void Announce()
    {
        if (Table._data.Find(row => IsFound(row) && !Masteries.IsEffectShowMasteryPage(row.page)) is { } found)
        {
            PopupManager.Open<PopupSkill_MasteryPageFind>().InitPopup(found.page);
            Masteries.AddEffectShowMasteryPage(found.page);
        }

        if (Table._data.Find(row => IsOpened(row) && !Masteries.IsEffectUseMasteryPage(row.page)) is { } opened)
        {
            PopupManager.Open<PopupSkill_MasteryPageOpen>().InitPopup(opened.page);
            Masteries.AddEffectUseMasteryPage(opened.page);
        }
    }

    /// <summary>Visible, but still locked.</summary>
    private static bool IsFound(DesignMasteryPage.Data row) =>
        row.showConditionValue > 0 && Masteries.IsShowMasteryPage(row.page) && !Masteries.IsUseMasteryPage(row.page);

    private static bool IsOpened(DesignMasteryPage.Data row) => row.useConditionType > 0 && Masteries.IsUseMasteryPage(row.page);

    private static bool CheckFilter(int page)
    {
        var isUsable = Masteries.IsUseMasteryPage(page);
        if (!isUsable)
        {
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, DescribeCondition(page));
        }

        return isUsable;
    }

    private static int PageOf(string button) => int.Parse(button, CultureInfo.InvariantCulture);
}
