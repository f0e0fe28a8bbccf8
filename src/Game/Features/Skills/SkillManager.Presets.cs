using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>Skill presets: which are in use now and in each kind of world, their names, and which skills cast themselves.</summary>
public sealed partial class SkillManager
{
    private const int ActiveNameText = 21005;
    private const int PassiveNameText = 21006;

    private readonly Dictionary<int, SkillEquip> _skillEquipList = [];
    private readonly SkillFlags _skillAutoSetting = new(Option.GetSkillAutoSetting, Option.SetSkillAutoSetting);
    private readonly SkillFlags _skillAutoSettingCustom = new(Option.GetSkillAutoSettingCustom, Option.SetSkillAutoSettingCustom);

    private static GameData Saves => Global.Instance._gameData;

    // ---- Presets

    /// <summary>Null when there is none.</summary>
    public SkillEquip? GetSkillEquip(Category category, int slot) =>
        _skillEquipList.GetValueOrDefault(category == Category.Passive ? slot + SkillEquip.PASSIVE_SLOT_INDEX : slot);

    public void SetSkillEquipList(List<SkillEquip> list)
    {
        _skillEquipList.Clear();
        list.ForEach(SetSkillEquip);
    }

    public void SetSkillEquip(SkillEquip preset) => _skillEquipList[preset._slot] = preset;

    public bool IsEquip(int skillId) => _skillEquipList.Values.Any(preset => preset._skillIds.Contains(skillId));

    /// <summary>The skills of the passive preset in use.</summary>
    public List<int> GetPassiveSkillIds() => GetSkillEquip(Category.Passive, GetPassiveSkillSlot())?._skillIds ?? [];

    // ---- The presets in use

    public int GetSkillSlot() => Saves.GetClientSave(ClientSave.eType.SkillSlot, 1);

    public void SetSkillSlot(int slot) => SetSlot(ClientSave.eType.SkillSlot, slot);

    public int GetPassiveSkillSlot() => Saves.GetClientSave(ClientSave.eType.SkillPassiveSlot, 1);

    public void SetPassiveSkillSlot(int slot)
    {
        SetSlot(ClientSave.eType.SkillPassiveSlot, slot);
        UpdateContentsFunction();
        RandomOptionManager.Instance.UpdateContentsFunction();
    }

    /// <summary>The first slot needs no save as long as there is none.</summary>
    private static void SetSlot(ClientSave.eType save, int slot)
    {
        if (slot != 1 || Saves.IsClientSave(save))
        {
            Saves.SendClientSave(save, $"{slot}", isForce: true);
        }
    }

    // ---- What was last used where

    /// <summary>0 when nothing is remembered.</summary>
    public int LoadSkillSlotWorld(int type) => Saves.GetClientSave(type, 0);

    public void SaveSkillSlotWorld(int type, int value) => Saves.SendClientSave(type, $"{value}", isForce: true);

    public int LoadSkillSlotWorld(DesignWorld.Data? designWorld) =>
        Load(designWorld, ClientSave.eType.SkillSlotSave_Normal, GetSkillSlot);

    public int LoadPassiveSkillSlotWorld(DesignWorld.Data? designWorld) =>
        Load(designWorld, ClientSave.eType.PassiveSkillSlotSave_Normal, GetPassiveSkillSlot);

    public void SaveSkillSlotWorld(DesignWorld.Data? designWorld) =>
        Save(designWorld, ClientSave.eType.SkillSlotSave_Normal, GetSkillSlot());

    public void SavePassiveSkillSlotWorld(DesignWorld.Data? designWorld) =>
        Save(designWorld, ClientSave.eType.PassiveSkillSlotSave_Normal, GetPassiveSkillSlot());

    /// <summary>Worlds seen for the first time begin with what the normal worlds use.</summary>
    private int Load(DesignWorld.Data? world, ClientSave.eType normal, Func<int> current)
    {
        if (world is null)
        {
            return 1;
        }

        var type = SaveOf(world, normal);
        var slot = LoadSkillSlotWorld(type);
        if (slot == 0)
        {
            slot = world.IsNormalWorld() ? current() : LoadSkillSlotWorld((int)normal);
            SaveSkillSlotWorld(type, slot);
        }

        return slot;
    }

    private void Save(DesignWorld.Data? world, ClientSave.eType normal, int slot)
    {
        if (world is not null)
        {
            SaveSkillSlotWorld(SaveOf(world, normal), slot);
        }
    }

    /// <summary>The numbers for event worlds and for single worlds follow that for normal ones.</summary>
    private static int SaveOf(DesignWorld.Data world, ClientSave.eType normal)
    {
        var number = (int)normal + (world.IsNormalWorld() ? 0 : world.IsEventWorld() ? 1 : 2 + world._id);

        // The guild boss has the highest world. That number is taken by the passive presets, and no world has this one.
        return normal == ClientSave.eType.SkillSlotSave_Normal && number >= (int)ClientSave.eType.PassiveSkillSlotSave_Normal
            ? (int)ClientSave.eType.SkillSlotSave_World
            : number;
    }

    // ---- Names

    public string GetSkillPresetName(Category category, int slot)
    {
        if (NameSave(category) is not { } save)
        {
            return "";
        }

        return Saves.GetClientSave((int)save + slot) is { Length: > 0 } name
            ? name
            : Texts.Format(category == Category.Active ? ActiveNameText : PassiveNameText, slot);
    }

    public void SetSkillPresetName(Category category, int slot, string name)
    {
        if (NameSave(category) is { } save)
        {
            Saves.SendClientSave((int)save + slot, name, isForce: true);
        }
    }

    private static ClientSave.eType? NameSave(Category category) => category switch
    {
        Category.Active => ClientSave.eType.SkillPresetName,
        Category.Passive => ClientSave.eType.PassiveSkillPresetName,
        _ => null,
    };

    // ---- Skills that the battle casts by itself. The device keeps them, and the last mixed choice beside them.

    /// <summary>A place of the preset in use casts its skill by itself.</summary>
    public bool IsAnyAuto => GetAutoSetting(GetSkillSlot())?.Contains(true) == true;

    /// <summary>Null for a slot that doesn't exist.</summary>
    public List<bool>? GetAutoSetting(int slot) => _skillAutoSetting.Get(slot);

    public void SetAutoSetting(int slot, List<bool> settings) => _skillAutoSetting.Set(slot, settings);

    public void SetAutoSetting(int slot, int index, bool isAuto) => _skillAutoSetting.Set(slot, index, isAuto);

    public bool IsAutoSetting(int slot, int index) => GetAutoSetting(slot)?[index] == true;

    public List<bool>? GetAutoSettingCustom(int slot) => _skillAutoSettingCustom.Get(slot);

    public void SetAutoSettingCustom(int slot, List<bool> settings) => _skillAutoSettingCustom.Set(slot, settings);

    public void SetAutoSettingCustom(int slot, int index, bool isAuto) => _skillAutoSettingCustom.Set(slot, index, isAuto);

    /// <summary>True when the skills of the preset don't all have the same automatic setting.</summary>
    public bool IsCustom(int slot, List<bool> settings) => settings.Exists(flag => flag != settings[0]);

    /// <summary>Drops the cached settings, so that they are read from the device again.</summary>
    public void ClearSkillAutoSetting()
    {
        _skillAutoSetting.Clear();
        _skillAutoSettingCustom.Clear();
    }

    /// <summary>A flag for each place of each active preset. They are read from the device when they are first asked for.</summary>
    private sealed class SkillFlags(Func<int, int, List<bool>?> read, Action<int, List<bool>> write)
    {
        private readonly Dictionary<int, List<bool>> _slots = [];

        public void Clear() => _slots.Clear();

        public List<bool>? Get(int slot)
        {
            if (slot is < 1 or > DesignCharacterSkill._skillSlot)
            {
                return null;
            }

            return _slots.TryGetValue(slot, out var flags)
                ? flags
                : _slots[slot] = read(slot, DesignCharacterSkill._useSkillEquip) ?? [.. new bool[DesignCharacterSkill._useSkillEquip]];
        }

        public void Set(int slot, List<bool> settings)
        {
            if (Get(slot) is { } flags)
            {
                for (var i = 0; i < Math.Min(flags.Count, settings.Count); i++)
                {
                    flags[i] = settings[i];
                }

                write(slot, flags);
            }
        }

        public void Set(int slot, int index, bool isAuto)
        {
            if (Get(slot) is { } flags)
            {
                flags[index] = isAuto;
                write(slot, flags);
            }
        }
    }
}
