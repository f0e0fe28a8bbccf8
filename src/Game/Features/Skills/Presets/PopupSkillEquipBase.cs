namespace Brimoth;

/// <summary>Asks for the preset and the place of a skill. The tab's <see cref="SkillPreset"/> makes the change.</summary>
public abstract class PopupSkillEquipBase : PopupBase
{
    private const int EquipText = 831050;
    private const int MoveText = 831051;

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
        var skillIds = _skillPreset.GetSkillIds(slot);
        Places.Show(skillIds);
        Node.SetText("Ask", skillIds.Contains(_changeSkillId) ? MoveText : EquipText);
        Node.SetActive("InUse", slot == _skillPreset.SlotInUse);
    }

    private void SelectEquip(int place)
    {
        _skillPreset.Equip(Bar.Slot, place, _changeSkillId);
        Close();
    }
}
