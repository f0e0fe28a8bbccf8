namespace Brimoth;

/// <summary>Asks into which preset and place a skill is to go. The strip of the tab behind makes the change.</summary>
public abstract class PopupSkillEquipBase : PopupBase
{
    private SkillPreset _skillPreset = null!;
    private int _changeSkillId;

    private PresetBar Bar => Node.Require<PresetBar>("Presets");

    private SkillPlaces Places => Node.Require<SkillPlaces>("Places");

    public void InitPopup(int skillId, SkillPreset skillPreset)
    {
        (_changeSkillId, _skillPreset) = (skillId, skillPreset);
        var card = SkillCard.Add(Node.Require("Card"), skillPreset.Category, skillId, isSubInfo: false);
        Node.SetText("Name", card.GetDesignCharacterSkill()!._name);
        Places.Init(SelectEquip);
        Bar.Init(skillPreset.SlotInUse, skillPreset.GetName, SelectSkillSlot, () => skillPreset.AskName(Bar));
        SelectSkillSlot(Bar.Slot);
    }

    private void SelectSkillSlot(int slot)
    {
        Places.Show(_skillPreset.GetSkillIds(slot));
        Node.SetActive("InUse", slot == _skillPreset.SlotInUse);
    }

    private void SelectEquip(int place)
    {
        _skillPreset.Equip(Bar.Slot, place, _changeSkillId);
        Close();
    }
}
