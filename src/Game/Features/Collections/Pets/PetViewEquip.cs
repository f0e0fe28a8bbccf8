namespace Brimoth;

/// <summary>The pet team in use, with its synergies. A press empties a place, or marks an empty one to be filled.</summary>
public sealed class PetViewEquip : Component
{
    /// <summary>The place that is being filled, from 1; 0 for none.</summary>
    private int _equipSlot;

    private PetPlaces Places => Node.Require<PetPlaces>();

    public void Init()
    {
        Places.Init(SelectEquip, SelectSlot);
        Node.OnClick("InfoBtn", PopupCollection_PetSynergeInfo.Open);
    }

    public void UpdateView()
    {
        Places.UpdateView(_equipSlot, canFill: PetManager.Instance.FindPlaceToFill() is not null);
        Node.SetActive("PetChangeEffect", IsEquipMode());
        Node.SetActive("SynergyList", !IsEquipMode());
        UpdateSynergy();
    }

    public bool IsEquipMode() => _equipSlot > 0;

    public void SetEquipMode(int equipSlot)
    {
        _equipSlot = equipSlot;
        UpdateView();
    }

    /// <summary>Fills the marked place; a pet that is not owned only takes the mark away.</summary>
    public void ChangePet(int designId)
    {
        if (PetManager.Instance.IsHave(designId))
        {
            PetManager.Place(Places.Team, _equipSlot, designId);
        }

        SetEquipMode(0);
    }

    private void UpdateSynergy() =>
        Node.FillGrid("SynergyList", Node.Require("Prefab_SynergyListItem"), PetManager.Instance.GetPetSynergy(), (tag, synergy) =>
        {
            tag.SetText("", synergy.name);
            tag.OnClick("", PopupCollection_PetSynergeInfo.Open);
        });

    private void SelectEquip(int place)
    {
        var isFilled = Places.Team._equips[place - 1] > 0;
        if (isFilled && !IsEquipMode())
        {
            PetManager.Place(Places.Team, place, designId: 0);
        }

        SetEquipMode(isFilled || IsEquipMode() ? 0 : place);
    }

    private void SelectSlot(int slot)
    {
        EquipManager.Instance.Choose(Equip.eType.Pet, slot);
        UpdateView();
    }
}
