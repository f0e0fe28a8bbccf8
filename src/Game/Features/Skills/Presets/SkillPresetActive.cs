using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The presets of active skills. Which of them is in use is chosen in the battle's skill bar, not here.</summary>
public sealed class SkillPresetActive() : SkillPreset(Category.Active)
{
    public override int SlotInUse => Skills.GetSkillSlot();

    protected override void OnEquip(int slot, int leavingSkillId)
    {
        if (slot == SlotInUse)
        {
            MainScene.CurrentBattle?.SetChangeCharacterSkillCoolTime(leavingSkillId);
        }
    }

    protected override void OnChange(int slot) => BattleRecordManager.Instance._damageRecord._isEquipChange |= slot == SlotInUse;
}
