/*
 * Shows the player's patterns as a list and the worn set above it, which share one state: the
 * equip mode of the PatternViewEquip, a shape, or 0 when off. While it is on, the list shows only
 * that shape and a click on a pattern asks to equip it; otherwise a click opens the details. Init
 * must come before MakeList and UpdateView, which use the list it finds.
 */
namespace Brimoth;

/// <summary>The pattern tab: all owned patterns, below the set that is worn.</summary>
public sealed class EquipmentViewPattern : Component
{
    private const int CountText = 20622;

    private static readonly Color RoomLeft = Util.GetColor(58, 58, 58);
    private static readonly Color Full = Util.GetColor(164, 12, 12);

    /// <summary>
    /// Null until MakeEquip runs; until then the tab behaves as if equip mode were off.
    /// </summary>
    private PatternViewEquip? _patternViewEquip;
    private PatternList _list = null!;

    /// <summary>The orders of the list: see <see cref="PatternOrder"/>.</summary>
    public enum Sort
    {
        Grade = 0,
        Shape = 1,
        Pattern = 2,
        Max = 3,
    }

    private static PatternManager Manager => PatternManager.Instance;

    public void Init()
    {
        _list = Node.Require<PatternList>("Patterns");
        _list.Init(SelectPattern);
        Node.OnClick("Merge", Message);
        Node.OnClick("Patterns/Sort", Message);
    }

    public void MakeEquip()
    {
        if (_patternViewEquip is null)
        {
            _patternViewEquip = Node.Require("PatternEquipt").Add<PatternViewEquip>();
            _patternViewEquip.Init(this);
        }
    }

    public void MakeList()
    {
        var shape = _patternViewEquip?.GetEquipMode() ?? 0;
        var patterns = Manager.GetList();
        // Shape 0 lets everything through. With another shape, a pattern without a design row is
        // hidden, as null equals no number.
        _list.Show(patterns.Values.Where(pattern => shape == 0 || pattern.GetDesignPattern()?.shape == shape));
        // Counts all owned patterns, not just those that the shape filter leaves.
        Node.SetText("CountLabel", CountText, patterns.Count, Manager.GetMaxCount()).Color = Manager.IsFull() ? Full : RoomLeft;
        // Only the look changes: the button still opens the merge popup when nothing can be
        // merged.
        Node.SetIcon("Merge", patterns.Keys.Any(Manager.IsPossibleMerge) ? "button-main" : "button-disabled");
        _patternViewEquip?.UpdateView();
    }

    /// <summary>
    /// Refreshes the cards already listed; a change in which patterns are shown, or in their order,
    /// needs MakeList.
    /// </summary>
    public void UpdateView()
    {
        _list.UpdateCards();
        _patternViewEquip?.UpdateView();
    }

    public void LevelUpAck() => UpdateView();

    private void Message(UIButton button)
    {
        // In equip mode either button only leaves the mode, and its usual action needs a second
        // press.
        if (_patternViewEquip?.IsEquipMode() == true)
        {
            _patternViewEquip.SetEquipMode(0);
        }
        else if (button.Node.Name == "Merge")
        {
            PopupManager.Open<PopupEquipment_PatternMerge>().InitPopup(this);
        }
        else
        {
            PatternOrder.TakeNext();
            MakeList();
        }
    }

    private void SelectPattern(Pattern pattern)
    {
        if (_patternViewEquip?.IsEquipMode() == true)
        {
            _patternViewEquip.RequestEquip(pattern);
            return;
        }

        // Only a pattern that was still marked as new needs the marks on its card, in the popup
        // and in the global menu refreshed.
        if (Manager.RemoveNew(pattern._idx))
        {
            UpdateView();
            PopupManager.Find<PopupEquipment>()?.UpdateNew();
            GlobalMenu.Instance?.IsNewGlobalMenu();
        }

        PopupManager.Open<PopupEquipment_PatternDetailInfo>().InitPopup(this, pattern._idx);
    }
}
