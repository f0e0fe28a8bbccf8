namespace Brimoth;

/// <summary>Levels and synergies of pets. Shared by client and server.</summary>
public static class PetRules
{
    /// <summary>Null at the last level.</summary>
    public static OrderedDictionary<int, long>? GetLevelUpPrice(Pet pet) => pet.GetDesignPetLevel()?.Next()?._needItem;

    /// <summary>The owned pets in the slots of a loadout, in slot order.</summary>
    public static List<Pet> GetTeam(IEnumerable<Pet> owned, IEnumerable<long> loadout) =>
    [
        .. loadout.Take(EquipManager.EQUIP_COUNT_PET).Select(id => owned.FirstOrDefault(pet => pet._designId == id)).OfType<Pet>(),
    ];

    public static int CountCharacteristic(List<Pet> team, int characteristic) =>
        team.Sum(pet => pet.GetDesignPet()?.petCharacteristic.Count(id => id == characteristic) ?? 0);

    public static bool IsActive(DesignPetSynergy.Data synergy, List<Pet> team) =>
        synergy.needCharacteristic.All(need => CountCharacteristic(team, need.Key) >= need.Value);

    public static List<DesignPetSynergy.Data> GetSynergies(List<Pet> team) =>
        TableManager.Get<DesignPetSynergy>()?._data.FindAll(synergy => IsActive(synergy, team)) ?? [];
}
