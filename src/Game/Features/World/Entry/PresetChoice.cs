/*
 * Reads, switches and names the preset slots of one kind through EquipManager or SkillManager. The
 * base class holds the shared rules, which are the fallback to the slot in use and the order of
 * switching and saving; the nested classes supply the manager calls. The slots themselves stay in
 * the managers, so nothing is cached here. The popup asks for the initial slot while it builds its
 * form, and calls Apply only when the battle begins.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>One kind of preset that the player chooses for a battle. Each world remembers its own.</summary>
public abstract class PresetChoice
{
    /// <summary>The slot in use, from 1.</summary>
    protected abstract int Current { get; set; }

    /// <summary>The slot remembered for the world, else the one in use.</summary>
    public int GetInitialSlot(DesignWorld.Data world) => Load(world) is > 0 and var slot ? slot : Current;

    public void Apply(int slot, DesignWorld.Data world)
    {
        if (slot != Current)
        {
            Current = slot;
        }

        // Save is given no slot, so it must follow the switch: with slot 2 in use and 3 chosen,
        // Current is 3 by now. It also runs when the slot was already in use, so that the world
        // remembers it.
        Save(world);
    }

    public abstract string GetName(int slot);

    /// <summary>
    /// Zero or less means that nothing is remembered: with slot 2 in use, a result of 0 makes
    /// GetInitialSlot return 2, and a result of 3 returns 3.
    /// </summary>
    protected abstract int Load(DesignWorld.Data world);

    protected abstract void Save(DesignWorld.Data world);

    /// <summary>Upgrades, patterns or pets.</summary>
    public sealed class Loadout(Equip.eType type) : PresetChoice
    {
        protected override int Current
        {
            get => Equips.GetLastEquipPresetSlot(type);
            set => Equips.SetLastEquipPresetSlot(type, value);
        }

        private static EquipManager Equips => EquipManager.Instance;

        public override string GetName(int slot) => Equips.GetPresetName(type, slot);

        protected override int Load(DesignWorld.Data world) => Equips.LoadEquipPresetWorld(type, world);

        protected override void Save(DesignWorld.Data world) => Equips.SaveEquipPresetWorld(type, world);
    }

    public sealed class ActiveSkills : PresetChoice
    {
        protected override int Current
        {
            get => SkillManager.Instance.GetSkillSlot();
            set => SkillManager.Instance.SetSkillSlot(value);
        }

        public override string GetName(int slot) => SkillManager.Instance.GetSkillPresetName(Category.Active, slot);

        protected override int Load(DesignWorld.Data world) => SkillManager.Instance.LoadSkillSlotWorld(world);

        protected override void Save(DesignWorld.Data world) => SkillManager.Instance.SaveSkillSlotWorld(world);
    }

    public sealed class PassiveSkills : PresetChoice
    {
        protected override int Current
        {
            get => SkillManager.Instance.GetPassiveSkillSlot();
            set => SkillManager.Instance.SetPassiveSkillSlot(value);
        }

        public override string GetName(int slot) => SkillManager.Instance.GetSkillPresetName(Category.Passive, slot);

        protected override int Load(DesignWorld.Data world) => SkillManager.Instance.LoadPassiveSkillSlotWorld(world);

        protected override void Save(DesignWorld.Data world) => SkillManager.Instance.SavePassiveSkillSlotWorld(world);
    }
}
