/*
 * Stores the presets that the client sends, and which of them is used in which world. Both lists
 * are checked as a whole before the stored data changes. Each entry then replaces the stored one
 * with the same key, and pattern presets first lose what does not fit.
 */
namespace Brimoth.GameServer;

/// <summary>Which presets of patterns, pets and upgrades the player uses where.</summary>
public sealed class SetEquip : Rule<SetEquipReq, SetEquipAck>
{
    /// <summary>
    /// Slots are numbered from 1 up to this.
    /// </summary>
    private const int Slots = 10;

    protected override SetEquipAck Answer(Call call, SetEquipReq request)
    {
        if (!request._datas.TrueForAll(IsValid) || !request._presetDatas.TrueForAll(IsValid))
        {
            throw Refusal.OutOfStep;
        }

        var stored = call.Account.Get<GetEquipAck>();
        foreach (var data in request._datas)
        {
            // An empty name is allowed and skips the name rules.
            if (data._name.Length > 0 && !NameRules.IsPresetName(data._name))
            {
                throw new Refusal(WWWData.STATE.STATE_SKILLPRESETNAME_PROHIBITION);
            }

            if (data._type == (int)Equip.eType.Pattern)
            {
                data._equips = FittingPatterns(call, data._equips);
            }

            // Type and slot are the key. If a request names the same pair twice, the later entry
            // stays.
            stored._datas.RemoveAll(old => old._type == data._type && old._slot == data._slot);
            stored._datas.Add(data);
        }

        foreach (var preset in request._presetDatas)
        {
            // Here the key is type, world type and world id, so each world can have its own choice
            // for each type.
            stored._presetDatas.RemoveAll(old =>
                old._type == preset._type && old._worldType == preset._worldType && old._worldId == preset._worldId);
            stored._presetDatas.Add(preset);
        }

        return new();
    }

    /// <summary>Each worn pattern adds its bonus, so a place stays empty unless it holds an owned pattern of its shape.</summary>
    private static List<long> FittingPatterns(Call call, List<long> worn)
    {
        // Shape by index of each owned pattern. Shapes count from 1 and places from 0, so place 2
        // takes only shape 3. An index that is not owned finds no shape and becomes 0.
        var shapes = call.Account.Get<GetPatternAck>()._list
            .ToDictionary(pattern => pattern._idx, pattern => pattern.GetDesignPattern()?.shape);
        return [.. worn.Select((idx, place) => shapes.GetValueOrDefault(idx) == place + 1 ? idx : 0)];
    }

    private static bool IsValid(Equip loadout) => IsSlot(loadout._type, loadout._slot) && loadout._equips.Count <= Equip._dbCount;

    /// <summary>
    /// A world id of 0 needs no row in the world table; any other must have one.
    /// </summary>
    private static bool IsValid(EquipPreset preset) =>
        IsSlot(preset._type, preset._slot) && Enum.IsDefined((EquipManager.SaveWorldType)preset._worldType)
        && (preset._worldId == 0 || Call.Table<DesignWorld>().GetData(preset._worldId) is not null);

    /// <summary>
    /// None and Max only bound the types and are not valid themselves.
    /// </summary>
    private static bool IsSlot(int type, int slot) =>
        (Equip.eType)type is > Equip.eType.None and < Equip.eType.Max && slot is >= 1 and <= Slots;
}
