namespace Brimoth;

/// <summary>The four places of a pet team, and the preset bar that chooses the team ("Collections/PetPlaces").</summary>
public sealed class PetPlaces : Component
{
    private static EquipManager Teams => EquipManager.Instance;

    /// <summary>The team that is shown.</summary>
    public Equip Team => Teams.GetEquipSlot(Equip.eType.Pet, Presets.Slot);

    private PresetBar Presets => Node.Require<PresetBar>("Presets");

    private IReadOnlyList<Node> Places => Node.Require("PetPosition").Children;

    /// <param name="pressed">Gets the place, from 1.</param>
    /// <param name="chosen">Gets the number of each team that the player turns to.</param>
    public void Init(Action<int> pressed, Action<int> chosen)
    {
        Presets.Init(Teams.GetLastEquipPresetSlot(Equip.eType.Pet), slot => Teams.GetPresetName(Equip.eType.Pet, slot), chosen,
            () => PopupManager.Open<PopupSkillPreSetNameInput>().InitPopup(CallBackPresetNameInput));
        foreach (var (index, place) in Places.Index())
        {
            place.OnClick("", () => pressed(index + 1));
        }
    }

    /// <param name="markedPlace">From 1; 0 for none.</param>
    /// <param name="canFill">A pet waits for the empty places.</param>
    public void UpdateView(int markedPlace = 0, bool canFill = false)
    {
        Presets.UpdateName();
        foreach (var (index, place) in Places.Index())
        {
            var pet = PetManager.Instance.GetData((int)Team._equips.ElementAtOrDefault(index));
            place.SetActive("ChangeReady", index + 1 == markedPlace);
            place.SetActive("Pet", pet is not null);
            place.SetActive("Empty", pet is null);
            place.SetActive("Empty/New", canFill);
            if (pet?.GetDesignPet() is { } row)
            {
                place.Require<Showpiece>("Pet/Showpiece").ShowFigure(row.characterId, isOwned: true);
                place.SetText("Pet/Lv", $"Lv. {pet._level}");
            }
        }
    }

    private void CallBackPresetNameInput(string name)
    {
        Teams.SetPresetName(Equip.eType.Pet, Presets.Slot, name);
        Presets.UpdateName();
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.ChangePresetName);
    }
}
