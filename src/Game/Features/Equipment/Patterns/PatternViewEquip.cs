/*
 * Draws the pattern worn in each place and turns clicks on places into changes of the set in use.
 * A click on an empty place stores its number in _equipSlot and has the owning view rebuild its
 * list; a pattern then handed to RequestEquip is worn there, and the mode ends. A place's number
 * is its child index plus 1, and also the shape it takes. Init must run before UpdateView, because
 * it fills _cards in the order of the places.
 */
namespace Brimoth;

/// <summary>The panel of the ten pattern sets. It shows the set in use, which has one place for each shape.</summary>
public sealed class PatternViewEquip : Component
{
    private const Equip.eType SetType = Equip.eType.Pattern;

    private readonly List<PatternCard> _cards = [];
    private EquipmentViewPattern _view = null!;
    private PresetBar _presets = null!;

    /// <summary>The place that is being filled, from 1; 0 for none.</summary>
    private int _equipSlot;

    private static EquipManager Sets => EquipManager.Instance;

    private IReadOnlyList<Node> Places => Node.Require("PatternCardPosition").Children;

    public void Init(EquipmentViewPattern view)
    {
        _view = view;
        _presets = Node.Require<PresetBar>("Presets");
        _presets.Init(Sets.GetLastEquipPresetSlot(SetType), slot => Sets.GetPresetName(SetType, slot), SelectSlot, AskForName);
        Node.OnClick("InfoBtn", PopupCollection_PetSynergeInfo.Open);
        foreach (var (index, place) in Places.Index())
        {
            _cards.Add(PatternCard.Add(place.Require("Card"), pattern: null));
            place.OnClick("", () => SelectEquip(index + 1));
        }
    }

    public void UpdateView()
    {
        foreach (var (index, place) in Places.Index())
        {
            var pattern = PatternManager.Instance.GetWorn(index + 1);
            // An empty place and a pattern without a design row both give null, and so an empty
            // bonus text below.
            var bonuses = pattern?.GetDesignPattern()?.GetContentsFunction(pattern._level);
            _cards[index].SetCard(pattern);
            place.SetActive("Card", pattern is not null);
            place.SetActive("Empty", pattern is null);
            place.SetActive("Empty/New", PatternManager.Instance.CanFill(index + 1));
            place.SetActive("ChangeReady", index + 1 == _equipSlot);

            // The value has a line of its own on each banner, however short the name is.
            place.SetText("Bonus", string.Join('\n', (bonuses ?? []).Select(static bonus =>
                $"{TableManager.GetContentsFunctionName(bonus)}\n{TableManager.GetContentsFunctionValue(bonus)}")));
        }

        Node.SetActive("PatternChangEffect", IsEquipMode());
    }

    public bool IsEquipMode() => _equipSlot > 0;

    public int GetEquipMode() => _equipSlot;

    /// <param name="place">The list then shows what fits there; 0 shows all again.</param>
    public void SetEquipMode(int place)
    {
        _equipSlot = place;
        _view.MakeList();
    }

    /// <summary>Fills the waiting place.</summary>
    public void RequestEquip(Pattern pattern)
    {
        // Needs a waiting place: with _equipSlot at 0 the index would be -1. For place 3, entry 2
        // of the set is written and the effect plays on child 2. The mode ends last, because both
        // steps read _equipSlot.
        PatternManager.Instance.Wear(_equipSlot, pattern._idx);
        AnchoredEffect.Play(Places[_equipSlot - 1], "Prefab_PatternEquip");
        SetEquipMode(0);
    }

    /// <summary>
    /// While a place waits, a click on any place only cancels: with 2 waiting, a click on 5 neither
    /// fills nor empties 5.
    /// </summary>
    private void SelectEquip(int place)
    {
        if (IsEquipMode())
        {
            SetEquipMode(0);
        }
        else if (PatternManager.Instance.GetWorn(place) is null)
        {
            SetEquipMode(place);
        }
        else
        {
            RequestUnEquip(place);
        }
    }

    private void RequestUnEquip(int place)
    {
        PatternManager.Instance.TakeOff(place);
        _view.UpdateView();
    }

    /// <summary>
    /// _equipSlot is left alone, so a waiting place still waits in the newly chosen set.
    /// </summary>
    private void SelectSlot(int slot)
    {
        Sets.Choose(SetType, slot);
        UpdateView();
    }

    private void AskForName() => PopupManager.Open<PopupSkillPreSetNameInput>().InitPopup(CallBackPresetNameInput);

    private void CallBackPresetNameInput(string name)
    {
        Sets.SetPresetName(SetType, _presets.Slot, name);
        _presets.UpdateName();
    }
}
