namespace Brimoth;

/// <summary>
/// Loadouts of patterns, pets and upgrades: ten of each, and which of them is in use, last and in each kind of world. What
/// the player changes holds here at once and is then sent.
/// </summary>
public sealed class EquipManager : Manager<EquipManager>
{
    public const int EQUIP_SLOT = 10;
    public const int EQUIP_COUNT_PATTERN = 3;
    public const int EQUIP_COUNT_PET = 4;

    private const int PatternNameText = 20650;
    private const int PetNameText = 23238;

    private readonly Dictionary<Equip.eType, Dictionary<int, Equip>> _datas = [];
    private readonly Dictionary<Equip.eType, Dictionary<(SaveWorldType, int WorldId), EquipPreset>> _presetDatas = [];

    public enum SaveWorldType
    {
        /// <summary>Last chosen on the loadout screens.</summary>
        LastSlot = 0,
        NormalWorld = 1,
        EventWorld = 2,
        WorldId = 3,
        Max = 4,
    }

    /// <summary>Paging wraps around.</summary>
    public static int GetSlot(int changeSlot) => changeSlot < 1 ? EQUIP_SLOT : changeSlot > EQUIP_SLOT ? 1 : changeSlot;

    public void Clear()
    {
        _datas.Clear();
        _presetDatas.Clear();
    }

    // ---- Loadouts

    public void SetEquip(List<Equip>? list) => list?.ForEach(equip => SetEquip(equip, contentsFunctionDataUpdate: false));

    public void SetEquip(Equip? equip, bool contentsFunctionDataUpdate)
    {
        if (equip is null)
        {
            return;
        }

        GetEquip((Equip.eType)equip._type)[equip._slot] = equip;
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction((Equip.eType)equip._type);
        }
    }

    /// <summary>By slot.</summary>
    public Dictionary<int, Equip> GetEquip(Equip.eType type) => _datas.TryGetValue(type, out var slots) ? slots : _datas[type] = [];

    /// <summary>One that was never used is made empty.</summary>
    public Equip GetEquipSlot(Equip.eType type, int slot)
    {
        var slots = GetEquip(type);
        if (!slots.TryGetValue(slot, out var equip))
        {
            slots[slot] = equip = new() { _type = (int)type, _slot = slot, _equips = [.. new long[Equip._dbCount]] };
        }

        return equip;
    }

    public Equip GetLastEquip(Equip.eType type) => GetEquipSlot(type, GetLastEquipPresetSlot(type));

    public bool IsEquipSlot(Equip.eType type, int slot, long idx) => GetEquipSlot(type, slot)._equips.Contains(idx);

    public bool IsEquipAnySlot(Equip.eType type, long idx) => GetEquip(type).Values.Any(equip => equip._equips.Contains(idx));

    public bool IsEquipAny(Equip.eType type) =>
        GetEquip(type).Values.Any(static equip => equip._equips.Exists(static idx => idx > 0));

    public string GetPresetName(Equip.eType type, int slot) => (GetEquipSlot(type, slot)._name, type) switch
    {
        ({ Length: > 0 } name, _) => name,
        (_, Equip.eType.Pattern) => Texts.Format(PatternNameText, slot),
        (_, Equip.eType.Pet) => Texts.Format(PetNameText, slot),
        _ => "",
    };

    public void SetPresetName(Equip.eType type, int slot, string name)
    {
        var equip = GetEquipSlot(type, slot);
        equip._name = name;
        RequestEquip(equip);
    }

    // ---- Which loadout is in use

    public void SetEquipPreset(List<EquipPreset>? list) =>
        list?.ForEach(preset => SetEquipPreset(preset, contentsFunctionDataUpdate: false));

    public void SetEquipPreset(EquipPreset preset, bool contentsFunctionDataUpdate)
    {
        var type = (Equip.eType)preset._type;
        if (!_presetDatas.TryGetValue(type, out var presets))
        {
            _presetDatas[type] = presets = [];
        }

        presets[((SaveWorldType)preset._worldType, preset._worldId)] = preset;
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction(type);
        }
    }

    /// <summary>Remembers and sends a choice. Where nothing is inherited, the first slot needs no record as long as there is none.</summary>
    public void SetEquipPreset(Equip.eType type, SaveWorldType saveWorldType, int worldId, int slot)
    {
        var isLast = saveWorldType == SaveWorldType.LastSlot;
        if (slot == 1 && saveWorldType <= SaveWorldType.NormalWorld && GetEquipPreset(type, saveWorldType, worldId) is null)
        {
            if (isLast)
            {
                UpdateContentsFunction(type);
            }

            return;
        }

        // A new record each time: the one before may still wait to be sent.
        var preset = new EquipPreset
        {
            _type = (int)type,
            _worldType = (int)saveWorldType,
            _worldId = WorldOf(saveWorldType, worldId),
            _slot = slot,
        };
        SetEquipPreset(preset, contentsFunctionDataUpdate: isLast);
        RequestEquipPreset(preset);
    }

    public Dictionary<(SaveWorldType, int WorldId), EquipPreset>? GetTypeEquipPreset(Equip.eType type) =>
        _presetDatas.GetValueOrDefault(type);

    public EquipPreset? GetEquipPreset(Equip.eType type, SaveWorldType saveWorldType, int worldId) =>
        GetTypeEquipPreset(type)?.GetValueOrDefault((saveWorldType, WorldOf(saveWorldType, worldId)));

    /// <summary>Other worlds begin with what the normal ones use.</summary>
    public int GetEquipPresetSlot(Equip.eType type, SaveWorldType saveWorldType, int worldId) =>
        GetEquipPreset(type, saveWorldType, worldId)?._slot
        ?? (saveWorldType <= SaveWorldType.NormalWorld ? 1 : GetEquipPresetSlot(type, SaveWorldType.NormalWorld, 0));

    public int GetLastEquipPresetSlot(Equip.eType type) => GetEquipPresetSlot(type, SaveWorldType.LastSlot, 0);

    public void SetLastEquipPresetSlot(Equip.eType type, int slot) => SetEquipPreset(type, SaveWorldType.LastSlot, 0, slot);

    /// <summary>The player turns to another loadout. A normal world in which he is fighting remembers it.</summary>
    public void Choose(Equip.eType type, int slot)
    {
        SetLastEquipPresetSlot(type, slot);
        if (MainScene.CurrentBattle?._designWorld is { } world && world.IsNormalWorld())
        {
            SaveEquipPresetWorld(type, world);
        }
    }

    /// <summary>What was last used in that kind of world.</summary>
    public int LoadEquipPresetWorld(Equip.eType type, DesignWorld.Data? world) =>
        world is null ? 1 : GetEquipPresetSlot(type, KindOf(world), world._id);

    public void SaveEquipPresetWorld(Equip.eType type, DesignWorld.Data? world)
    {
        if (world is not null)
        {
            SetEquipPreset(type, KindOf(world), world._id, GetLastEquipPresetSlot(type));
        }
    }

    public void SaveEquipPresetWorldAll(DesignWorld.Data? world)
    {
        SaveEquipPresetWorld(Equip.eType.Pattern, world);
        SaveEquipPresetWorld(Equip.eType.Pet, world);
        SaveEquipPresetWorld(Equip.eType.Upgrade, world);
    }

    private static SaveWorldType KindOf(DesignWorld.Data world) =>
        world.IsNormalWorld() ? SaveWorldType.NormalWorld : world.IsEventWorld() ? SaveWorldType.EventWorld : SaveWorldType.WorldId;

    private static int WorldOf(SaveWorldType type, int worldId) => type == SaveWorldType.WorldId ? worldId : 0;

    // ---- Sending, one record a request

    public void RequestEquip(Equip equip)
    {
        var www = WebConnector.Add<WWWSetEquip>();
        www.GetReq()._datas.Add(equip);
        www.Req();
    }

    public void RequestEquipPreset(EquipPreset preset)
    {
        var www = WebConnector.Add<WWWSetEquip>();
        www.GetReq()._presetDatas.Add(preset);
        www.Req();
    }

    /// <summary>A loadout has no bonuses itself, but the sources that depend on it must be refreshed.</summary>
    public void UpdateContentsFunction(Equip.eType type)
    {
        switch (type)
        {
            case Equip.eType.Pattern:
                PatternManager.Instance.UpdateContentsFunction();
                break;
            case Equip.eType.Pet:
                PetManager.Instance.UpdateContentsFunction();
                break;
            case Equip.eType.Upgrade:
                UpgradeManager.Instance.ChangeSlot(DesignUpgrade.Data.Type.Upgrade, GetLastEquipPresetSlot(type));
                break;
        }
    }
}
