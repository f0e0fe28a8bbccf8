/*
 * Builds one row for each synergy of the design table and marks it by whether PetManager reports
 * it active. InitPopup fills the rows and hands each needed characteristic to ShowNeed, which
 * writes the tag and the faces of the pets that carry it.
 */
namespace Brimoth;

/// <summary>Lists all pet synergies, and which pets meet their requirements: in colour those of the team in use.</summary>
public sealed class PopupCollection_PetSynergeInfo : PopupBase
{
    public static void Open() => PopupManager.Open<PopupCollection_PetSynergeInfo>().InitPopup();

    public void InitPopup() => Node.Require<RowList>("List").Fill(TableManager.Require<DesignPetSynergy>()._data, (row, synergy) =>
    {
        row.Name = $"{synergy.id}";
        row.SetOn("State", PetManager.Instance.IsActivePetSynerge(synergy));
        row.SetText("NameLabel", synergy.name);
        row.SetText("DescLabel", TableManager.GetContentsFunctionDesc(synergy._contentsFunctionData));
        // Any count other than one takes the template for two.
        var tag = Node.Require(synergy.needCharacteristic.Count == 1 ? "Prefab_Need" : "Prefab_NeedOfTwo");
        row.FillGrid("Characteristic", tag, synergy.needCharacteristic, ShowNeed);
    });

    private void ShowNeed(Node tag, KeyValuePair<int, long> need)
    {
        var pets = PetManager.Instance;
        var name = Texts.Get(TableManager.Require<DesignPetCharacteristic>().Require(need.Key).name);
        // The key is the characteristic and the value is how many are needed: with 3 needed, 2
        // equipped leave the tag off and 3 turn it on.
        tag.SetOn("", pets.CheckPetEquipCharacteristic(need.Key) >= need.Value).SetText("", $"{name} X {need.Value}");

        var team = pets.GetTeam().ConvertAll(static pet => pet._designId);
        // The faces come from the design table, so pets that the player does not own are listed as
        // well.
        var carriers = TableManager.Require<DesignPet>()._data.Where(pet => pet.petCharacteristic.Contains(need.Key));
        tag.FillGrid("Pets", Node.Require("Prefab_Pet"), carriers, (face, pet) => face.SetCollectible(
            "", TableManager.Require<DesignCharacter>().Require(pet.characterId).GetDesignActor()!._cardSprite, team.Contains(pet.id)));
    }
}
