using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The presets of passive skills. The one that is chosen is in use at once.</summary>
public sealed class SkillPresetPassive() : SkillPreset(Category.Passive)
{
    public override int SlotInUse => Skills.GetPassiveSkillSlot();

    protected override void SelectSkillSlot(int slot)
    {
        Skills.SetPassiveSkillSlot(slot);
        if (MainScene.CurrentBattle is { } battle)
        {
            if (battle._designWorld.IsNormalWorld())
            {
                Skills.SavePassiveSkillSlotWorld(battle._designWorld);
            }

            battle.UpdatePassiveSkillInfo();
        }

        base.SelectSkillSlot(slot);
    }
}
