namespace Brimoth;

/// <summary>Lists the pets that "Level up all" has raised.</summary>
public sealed class PopupCollection_PetLvUpAll : PopupBase
{
    public void InitPopup(List<Pet> list) => Node.FillGrid("Pets", Node.Require("Pet"), list, (cell, pet) =>
    {
        PetCard.Add(cell.Require("Card"), pet, isEquipCard: true);
        cell.SetText("Name", pet.GetDesignPet()?.name ?? 0);
    });
}
