namespace Brimoth;

/// <summary>The pets that levelling all has raised.</summary>
public sealed class PopupCollection_PetLvUpAll : PopupBase
{
    public void InitPopup(List<Pet> list) => Node.Require<RowList>("List").Fill(list, (cell, pet) =>
    {
        PetCard.Add(cell.Require("Card"), pet, isEquipCard: false);
        cell.SetText("Name", pet.GetDesignPet()?.name ?? 0);
    });
}
