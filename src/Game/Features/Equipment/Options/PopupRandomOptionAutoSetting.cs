/*
 * Lets the player pick one grade and any of its stats, and hands the choice to the
 * PopupRandomOption that opened it. InitPopup takes the pool, restores the stored choice, then
 * builds the grade tabs and the list of that grade's rows. Clicks change the fields, and
 * UpdateCheck copies these to the marks on screen. Closing and starting both store the choice, and
 * a start closes the popup only if the opener accepts it.
 */
using System.Globalization;
using Magic = Brimoth.DesignRandomOptionMagic.Data;

namespace Brimoth;

/// <summary>Chooses what automatic rolling looks for, and starts it.</summary>
public sealed class PopupRandomOptionAutoSetting : PopupBase
{
    /// <summary>
    /// Grades below this get no tab; it is also the grade chosen when nothing is stored.
    /// </summary>
    private const int LowestGrade = 4;
    private const int ChooseFirstText = 46169;
    private const int HighestPriceText = 830400;

    /// <summary>In the order in which they were chosen.</summary>
    private readonly List<int> _selectContentsFunctionIds = [];

    private PopupRandomOption _popupRandomOption = null!;
    private List<Magic> _pool = [];
    /// <summary>
    /// The pool rows of the current grade, in the order of the rows on screen; UpdateCheck pairs
    /// the two by position.
    /// </summary>
    private List<Magic> _listed = [];
    private int _curGrade = LowestGrade;
    private bool _locksHits;
    /// <summary>
    /// Whether the grade and the stats are stored for next time. The choice to lock hits is stored
    /// regardless.
    /// </summary>
    private bool _isRemembered;

    /// <summary>
    /// The count is tested because TrueForAll is true for an empty list, which would show an empty
    /// grade as fully selected.
    /// </summary>
    private bool IsAllSelected => _listed.Count > 0 && _listed.TrueForAll(IsSelected);

    public void InitPopup(PopupRandomOption popupRandomOption, List<Magic> pool)
    {
        (_popupRandomOption, _pool) = (popupRandomOption, pool);
        Node.Require<PriceButton>("AutoStartBtn").Show(popupRandomOption.GetRandomOptionPrice());
        // The price is empty when the table has no row for that many locks, and GetAt(0) would
        // then throw.
        if (Node.SetActive("HighestPrice", popupRandomOption.GetHighestPrice() is { Count: > 0 }))
        {
            var (itemId, count) = popupRandomOption.GetHighestPrice().GetAt(0);
            Node.SetItemIcon("HighestPrice/Icon", itemId);
            Node.SetText("HighestPrice/Count", HighestPriceText, count);
        }

        // The order matters: loading filters by the pool set above and decides the grade, which
        // the tabs then preselect and the list shows.
        LoadSetting();
        AddGradeTabs();
        UpdateView();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                SaveSetting();
                Close();
                break;
            case "AutoStartBtn":
                // Stored before the attempt, so the choice is kept even if the start is refused.
                SaveSetting();
                StartAuto();
                break;
            case "SettingSave":
                _isRemembered = !_isRemembered;
                break;
            case "AutoAll":
                _locksHits = !_locksHits;
                break;
            case "SelectAll":
                SelectAll(!IsAllSelected);
                break;
            default:
                return false;
        }

        UpdateCheck();
        return true;
    }

    private void StartAuto()
    {
        if (_selectContentsFunctionIds.Count == 0)
        {
            InstanceMsg.AddMsg(ChooseFirstText);
        }
        else if (_popupRandomOption.TryStartAuto(new(_curGrade, [.. _selectContentsFunctionIds], _locksHits)))
        {
            // After a refusal the popup stays open, so that the player can change the choice.
            Close();
        }
    }

    // ---- The stored choice: the grade, then the stat ids, separated by commas

    private void LoadSetting()
    {
        _locksHits = Option.GetOption(Option.OptionType.RandomOptionAuto, false);
        // Needs at least a grade: "5,30,12" gives grade 5 and the stats 30 and 12, in that order.
        // Without a first number the defaults stay and nothing counts as remembered.
        if (Util.GetSplitList<int>(Option.GetOption(Option.OptionType.RandomOptionAutoSave, "")) is [var grade, .. var statIds])
        {
            (_isRemembered, _curGrade) = (true, grade);

            // The choice may come from another pool; a stat that can't be rolled here could be neither seen nor found.
            _selectContentsFunctionIds.AddRange(statIds.Intersect(_pool.SelectMany(StatsOf)));
        }
    }

    private void SaveSetting()
    {
        // When the choice isn't to be remembered, this overwrites what was stored earlier, so the
        // old choice doesn't come back.
        var choice = _isRemembered ? string.Join(',', _selectContentsFunctionIds.Prepend(_curGrade)) : "";
        Option.SetOption(Option.OptionType.RandomOptionAutoSave, choice);
        Option.SetOption(Option.OptionType.RandomOptionAuto, _locksHits);
    }

    // ---- Choosing

    private void AddGradeTabs()
    {
        var tabs = Node.Require<TabBar>("GradeSetting");
        var grades = TableManager.Require<DesignRandomOptionMagicGrade>()._data.Where(row => row.randomOptionMagicGrade >= LowestGrade);
        foreach (var grade in grades)
        {
            tabs.Add($"{grade.randomOptionMagicGrade}", Texts.Get(grade.name));
        }

        // Runs after the tabs are added, since it looks up the one named after the current grade;
        // a stored grade without a tab gives null.
        tabs.Init(SelectFilter, tabs.Node.Child($"{_curGrade}")?.Name);
    }

    private void SelectFilter(string select)
    {
        var grade = int.Parse(select, CultureInfo.InvariantCulture);
        // Selecting the current grade again changes nothing; otherwise it would wipe the chosen
        // stats, including those just restored.
        if (grade != _curGrade)
        {
            _curGrade = grade;
            // The chosen stats belong to one grade, so a change of grade starts with none.
            _selectContentsFunctionIds.Clear();
            UpdateView();
        }
    }

    private void OnSelect(Magic magic)
    {
        foreach (var statId in StatsOf(magic))
        {
            // Remove tells whether the stat was chosen, so this switches each stat by itself: with
            // 30 and 12 chosen, a row with stat 30 leaves 12, and a second click gives 12, 30.
            if (!_selectContentsFunctionIds.Remove(statId))
            {
                _selectContentsFunctionIds.Add(statId);
            }
        }

        UpdateCheck();
    }

    private void SelectAll(bool isSelected)
    {
        _selectContentsFunctionIds.Clear();
        if (isSelected)
        {
            // The first stat of each row is enough, because IsSelected looks at no other.
            _selectContentsFunctionIds.AddRange(_listed.Select(magic => StatsOf(magic).First()));
        }
    }

    private static IEnumerable<int> StatsOf(Magic magic) => magic._contentsFunctionData.Select(bonus => bonus._designId);

    /// <summary>
    /// First can't fail for listed rows, as UpdateView leaves out those without a bonus.
    /// </summary>
    private bool IsSelected(Magic magic) => _selectContentsFunctionIds.Contains(StatsOf(magic).First());

    // ---- Showing

    private void UpdateView()
    {
        // Rows without a bonus are dropped because the code below and IsSelected read the first
        // one unchecked.
        _listed = _pool.FindAll(magic => magic.magicGrade == _curGrade && magic._contentsFunctionData.Count > 0);
        var list = Node.Require<RowList>("OptionSelect");
        list.Fill(_listed, (row, magic) =>
        {
            var bonus = magic._contentsFunctionData[0];
            row.Name = $"{magic.id}";
            row.SetText("Label", TableManager.GetContentsFunctionName(bonus));
            row.SetText("Value", MagicGrades.InColor(_curGrade, TableManager.GetContentsFunctionValue(bonus)));
            row.OnClick("", () => OnSelect(magic));
        });
        list.ScrollToTop();
        // The marks come last, since they need both the new rows and the new _listed.
        UpdateCheck();
    }

    private void UpdateCheck()
    {
        foreach (var (row, magic) in Node.Require<RowList>("OptionSelect").Rows.Zip(_listed))
        {
            row.SetOn("", IsSelected(magic));
        }

        Node.SetOn("SelectAll", IsAllSelected);
        Node.SetOn("SettingSave", _isRemembered);
        Node.SetOn("AutoAll", _locksHits);
        Node.SetActive("AutoStartBtn/AutoAllBG", _locksHits);
    }
}
