/*
 * Shows one pet and pages through the whole pet table, owned or not. InitPopup, the arrows and the
 * UpdateView without arguments all end in UpdateView(row), which remembers the row and draws
 * everything again with the level that PetManager holds at that moment. The buttons open further
 * popups for equipping and levelling and change nothing here.
 */
namespace Brimoth;

/// <summary>A pet's details: its animated figure, and its equip and possession bonuses.</summary>
public sealed class PopupCollection_PetDetailInfo : PopupBase
{
    private const int NameText = 23212;

    private DesignPet.Data _designPet = null!;

    public void InitPopup(DesignPet.Data pet) => UpdateView(pet);

    /// <summary>
    /// Redraws the remembered pet, so InitPopup must have run before.
    /// </summary>
    public void UpdateView() => UpdateView(_designPet);

    public void UpdateView(DesignPet.Data row)
    {
        var all = TableManager.Require<DesignPet>()._data;
        var pet = PetManager.Instance.GetData(row.id);
        // A pet that isn't owned is described at level 1. Ownership is passed on separately, as
        // the level alone can't tell the two apart.
        var level = pet?._level ?? 1;
        // Must be set before UpdateHaveDesc, which reads the field; otherwise the bonuses of the
        // pet shown before would appear.
        _designPet = row;
        Pager.BindArrows(Node, all.IndexOf(row), all.Count, index => UpdateView(all[index]));
        Node.Require<Showpiece>("Showpiece").ShowFigure(row.characterId, isOwned: pet is not null);
        Node.SetText("Name", NameText, level, Texts.Get(row.name));
        Node.SetText("Description", GetDescription(row, level));
        Node.FillGrid("Characteristic", Node.Require("Prefab_CharacteristicItem"), row.petCharacteristic, (tag, id) =>
        {
            tag.SetText("", TableManager.Require<DesignPetCharacteristic>().Require(id).name);
            tag.OnClick("", PopupCollection_PetSynergeInfo.Open);
        });
        UpdateHaveDesc(level, isOwned: pet is not null);
        ShowButtons(pet);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "EquipBtn":
                PopupManager.Open<PopupCollection_PetEquipt>().InitPopup(_designPet.id);
                return true;
            case "LvUpBtn":
                PopupManager.Open<PopupCollection_PetLvUp>().InitPopup(_designPet);
                return true;
            default:
                return false;
        }
    }

    private static string GetDescription(DesignPet.Data pet, int level)
    {
        var bonuses = TableManager.GetContentsFunctionDesc(pet.GetEquipContentsFunction(level));
        var skill = pet.skill > 0 ? TableManager.Require<DesignSkill>().GetDescription(pet.skill, character: null, level, level) : "";
        // Trim removes the line break that is left over when the pet has no skill or no equip
        // bonuses.
        return $"{bonuses}\n{skill}".Trim();
    }

    /// <param name="pet">Null for one that is not owned.</param>
    private void ShowButtons(Pet? pet)
    {
        // False for a pet that isn't owned as well. LvMax is then switched on, but stays unseen
        // because its parent Buttons is off.
        var hasNextLevel = pet is not null && PetRules.HasNextLevel(pet);
        Node.SetActive("NotHave", pet is null);
        Node.SetActive("Buttons", pet is not null);
        Node.SetActive("Buttons/LvUpBtn", hasNextLevel);
        Node.SetActive("Buttons/LvMax", !hasNextLevel);
    }

    private void UpdateHaveDesc(int level, bool isOwned)
    {
        // Pairs each bonus with the level at the same position, and stops at the end of the
        // shorter list.
        var bonuses = _designPet.GetContentsFunction(level).Zip(_designPet.contentsFunctionNeedLevel);
        Node.Require<RowList>("HaveEffects").Fill(bonuses, (line, entry) =>
        {
            var (bonus, needLevel) = entry;
            // With needed levels of 1, 10 and 20, an owned pet at level 10 has the first two lines
            // on. For one not owned all stay off, even the line for level 1.
            var look = line.SetOn("", isOwned && level >= needLevel);
            look.SetText("Name", $"Lv.{needLevel}");
            look.SetText("StatLabel", TableManager.GetContentsFunctionDesc(bonus));
        });
    }
}
