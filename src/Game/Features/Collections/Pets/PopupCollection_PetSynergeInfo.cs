namespace Brimoth;

/// <summary>Lists all pet synergies, and which of their requirements the team in use meets.</summary>
public sealed class PopupCollection_PetSynergeInfo : PopupBase
{
    public static void Open() => PopupManager.Open<PopupCollection_PetSynergeInfo>().InitPopup();

    public void InitPopup() => Node.Require<RowList>("List").Fill(TableManager.Require<DesignPetSynergy>()._data, (row, synergy) =>
    {
        row.Name = $"{synergy.id}";
        row.SetOn("State", PetManager.Instance.IsActivePetSynerge(synergy));
        row.SetText("NameLabel", synergy.name);
        row.SetText("DescLabel", TableManager.GetContentsFunctionDesc(synergy._contentsFunctionData));
        row.FillGrid("Characteristic", Node.Require("Prefab_CharacteristicItem"), synergy.needCharacteristic, ShowNeed);
    });

    private static void ShowNeed(Node tag, KeyValuePair<int, long> need)
    {
        var name = Texts.Get(TableManager.Require<DesignPetCharacteristic>().Require(need.Key).name);
        tag.SetOn("", PetManager.Instance.CheckPetEquipCharacteristic(need.Key) >= need.Value).SetText("", $"{name} X {need.Value}");
    }
}
