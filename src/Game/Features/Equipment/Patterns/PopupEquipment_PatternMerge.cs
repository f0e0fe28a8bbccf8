/*
 * Builds a PatternMergeChoice from the player's clicks and sends it as one merge request. Clicks
 * on the list go to SelectPattern, those on filled places to SetMain or SelectMaterial, and a
 * change of the choice ends in Refresh, which redraws the places and lists the remaining
 * candidates. The automatic choice is stored in Option, while the list filter lasts only as long
 * as this object. InitPopup must run first; AckMerge empties the choice.
 */
namespace Brimoth;

/// <summary>Merges patterns: the main one gains a grade, and the materials are consumed.</summary>
public sealed class PopupEquipment_PatternMerge : PopupBase
{
    private const int HighestGradeText = 20643;
    private const int ChooseMainText = 820008;
    private const int ChooseMaterialsText = 820009;

    private readonly PatternMergeChoice _choice = new();
    private EquipmentViewPattern _view = null!;
    private PatternList _list = null!;

    /// <summary>Only what can be merged is offered as the main pattern.</summary>
    private bool _isShowPattern;

    private static bool IsAuto
    {
        get => Option.GetOption(Option.OptionType.PatternAuto, false);
        set => Option.SetOption(Option.OptionType.PatternAuto, value);
    }

    public void InitPopup(EquipmentViewPattern view)
    {
        _view = view;
        _list = Node.Require<PatternList>("Patterns");
        _list.Init(SelectPattern);
        Node.Require<PriceButton>("MergeBtn").OnPay(Merge);
        SetMain(null);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Sort":
                PatternOrder.TakeNext();
                MakeList();
                // The order is stored for all pattern lists, so the list behind this popup is
                // rebuilt too.
                _view.MakeList();
                return true;
            case "Cancel":
                SetMain(null);
                return true;
            case "Auto":
                // Takes effect at the next SetMain; materials already chosen stay as they are.
                IsAuto = !IsAuto;
                UpdateView();
                return true;
            case "ShowPattern":
                _isShowPattern = !_isShowPattern;
                // MakeList ignores the filter once a main pattern is set, so the choice starts
                // over.
                SetMain(null);
                return true;
            default:
                return false;
        }
    }

    public void AckMerge() => SetMain(null);

    // ---- Choosing

    private void SelectPattern(Pattern pattern)
    {
        // Also true for a pattern without a design row. Materials skip this test, as Candidates
        // has already checked them against the main pattern.
        if (_choice.Main is null && pattern.GetDesignPattern()?.FindGrade(1) is null)
        {
            InstanceMsg.AddMsg(HighestGradeText);
        }
        else if (_choice.Main is null)
        {
            SetMain(pattern);
        }
        else if (!_choice.IsReady)
        {
            _choice.AddMaterial(pattern);
            Refresh();
        }
    }

    private void SetMain(Pattern? main)
    {
        _choice.SetMain(main);
        if (IsAuto)
        {
            // Must follow the change of the main pattern, which empties the materials and decides
            // what fits. Without a main pattern NeededCount is 0 and nothing is added; with too
            // few candidates all are added and IsReady stays false.
            _choice.SelectAutoMaterial();
        }

        Refresh();
    }

    /// <summary>
    /// Later materials move down by one, so the places must be redrawn for each index to match its
    /// pattern again.
    /// </summary>
    private void SelectMaterial(int index)
    {
        _choice.RemoveMaterialAt(index);
        Refresh();
    }

    /// <summary>
    /// The main pattern goes first in the list, then the materials in the order chosen. It is taken
    /// as present, since IsReady, which UpdateView passes to the button, requires it.
    /// </summary>
    private void Merge(UIButton button) =>
        WebConnector.Add<WWWMergePattern>().Send(req => req._list = [_choice.Main!, .. _choice.Materials], button);

    // ---- Showing

    private void Refresh()
    {
        UpdateView();
        MakeList();
    }

    private void MakeList() => _list.Show(_isShowPattern && _choice.Main is null
        ? _choice.Candidates.Where(pattern => PatternManager.Instance.IsPossibleMerge(pattern._idx))
        : _choice.Candidates);

    private void UpdateView()
    {
        UpdateMaterial();
        UpdateConditions(_choice.Main?.GetDesignPattern());
        Node.SetOn("Auto", IsAuto);
        Node.SetOn("ShowPattern", _isShowPattern);
        Node.Require<UIButton>("Cancel").IsEnabled = _choice.Main is not null;
        Node.Require<PriceButton>("MergeBtn")
            .ShowPlain(_choice.IsReady, Texts.Get(_choice.Main is null ? ChooseMainText : ChooseMaterialsText));
    }

    private void UpdateMaterial()
    {
        ShowPlace(Node.Require("Materials/Main"), _choice.Main, () => SetMain(null));
        var grid = Node.Require<UIGrid>("Materials/Sub");
        foreach (var (index, place) in grid.Node.Children.Index())
        {
            // Without a main pattern every place is shown; with a NeededCount of 2, only indexes 0
            // and 1 are.
            place.SetActive(_choice.Main is null || index < _choice.NeededCount);
            ShowPlace(place, _choice.Materials.ElementAtOrDefault(index), () => SelectMaterial(index));
        }

        grid.Reposition();
    }

    private static void ShowPlace(Node place, Pattern? pattern, Action remove)
    {
        var holder = place.Require("Card");
        holder.RemoveChildren();
        place.SetActive("BG", pattern is null);
        if (pattern is not null)
        {
            PatternCard.Add(holder, pattern).Node.OnClick("", remove);
        }
    }

    private void UpdateConditions(DesignPattern.Data? main)
    {
        var grid = Node.Require<UIGrid>("ConditionLabel");
        Node.SetActive("Hint", main is null);
        // Without a main pattern these comparisons are all false, so the hint stands alone.
        grid.Node.SetActive("NeedGrade", main?.combineConditionGrade == 1);
        grid.Node.SetActive("NeedShape", main?.combineConditionShape == 1);
        grid.Node.SetActive("NeedPattern", main?.combineConditionPattern == 1);
        grid.Reposition();
    }
}
