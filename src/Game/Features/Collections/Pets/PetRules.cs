namespace Brimoth;

/// <summary>Levels and synergies of pets. Shared by client and server.</summary>
public static class PetRules
{
    public static bool HasNextLevel(Pet pet) => pet.GetDesignPetLevel()?.Next() is not null;

    /// <summary>Null at the last level. Where the player can't pay that, a pet of the same kind that he has summoned again will do.</summary>
    /// <param name="count">How many of an item the player has.</param>
    public static OrderedDictionary<int, long>? GetLevelUpPrice(Pet pet, Func<int, long> count)
    {
        var price = pet.GetDesignPetLevel()?.Next()?._needItem;
        return price?.Any(need => count(need.Key) < need.Value) == true && pet.GetDesignPet() is { itemId: var twin } && count(twin) > 0
            ? new() { [twin] = 1 }
            : price;
    }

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
