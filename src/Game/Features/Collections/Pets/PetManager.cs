namespace Brimoth;

/// <summary>The player's pets. Which of them fight is kept by <see cref="EquipManager"/>.</summary>
public sealed class PetManager : RecordManager<PetManager, Pet>
{
    private const int TeamSize = 4;

    private readonly HashSet<int> _newList = [];

    private static List<long> Loadout => EquipManager.Instance.GetLastEquip(Equip.eType.Pet)._equips;

    public void Init()
    {
        _list.Clear();
        _newList.Clear();
    }

    public void SetData(List<Pet>? list, bool contentsFunctionDataUpdate) => PutAll(list, contentsFunctionDataUpdate);

    public void SetData(Pet pet, bool contentsFunctionDataUpdate) => Put(pet, contentsFunctionDataUpdate);

    /// <summary>Stores the pets that an answer hands out, and marks them new.</summary>
    public void Gain(List<Pet> pets)
    {
        SetData(pets, contentsFunctionDataUpdate: pets.Count > 0);
        AddNew(pets);
    }

    public Pet? GetData(int designId) => Find(designId);

    public bool IsHave(int designId) => _list.ContainsKey(designId);

    // ---- Loadouts

    /// <summary>True when any preset holds the pet.</summary>
    public bool IsEquip(int designId) => EquipManager.Instance.IsEquipAnySlot(Equip.eType.Pet, designId);

    public bool IsEquipAnyOne() => EquipManager.Instance.IsEquipAny(Equip.eType.Pet);

    /// <summary>Fills a place of a loadout, and sends it. A pet that stood in another place swaps with the one that was here.</summary>
    /// <param name="place">From 1.</param>
    /// <param name="designId">0 empties the place.</param>
    public static void Place(Equip loadout, int place, int designId)
    {
        var pets = loadout._equips;
        if (designId > 0 && pets.LastIndexOf(designId) is >= 0 and var before)
        {
            pets[before] = pets[place - 1];
        }

        pets[place - 1] = designId;
        EquipManager.Instance.SetEquip(loadout, contentsFunctionDataUpdate: true);
        EquipManager.Instance.RequestEquip(loadout);
    }

    /// <summary>The first empty place of the team in use, from 1, and a pet for it; null when there is no place or no other pet.</summary>
    public (int Place, int DesignId)? FindPlaceToFill()
    {
        var place = Loadout.IndexOf(0) + 1;
        return place is > 0 and <= TeamSize && _list.Keys.FirstOrDefault(static id => !Loadout.Contains(id)) is > 0 and var pet ? (place, pet) : null;
    }

    /// <summary>The pets of the loadout in use.</summary>
    public List<Pet> GetTeam() => PetRules.GetTeam(_list.Values, Loadout);

    /// <summary>The active synergies.</summary>
    public List<DesignPetSynergy.Data> GetPetSynergy() => PetRules.GetSynergies(GetTeam());

    public bool IsActivePetSynerge(DesignPetSynergy.Data designPetSynergy) => PetRules.IsActive(designPetSynergy, GetTeam());

    public int CheckPetEquipCharacteristic(int checkPetCharacteristic) => PetRules.CountCharacteristic(GetTeam(), checkPetCharacteristic);

    // ---- Levels

    /// <summary>Copies of the pets that can be raised, at the levels that they reach. Earlier pets spend first.</summary>
    public List<Pet> GetAllLevelUpList() => PlanAllLevelUps().Raised;

    /// <summary>The same, with what it costs.</summary>
    public (List<Pet> Raised, OrderedDictionary<int, long> Price) PlanAllLevelUps()
    {
        var spent = new OrderedDictionary<int, long>();
        var raised = new List<Pet>();
        foreach (var pet in _list.Values)
        {
            var copy = new Pet { _designId = pet._designId, _level = pet._level };
            while (PetRules.GetLevelUpPrice(copy, CountLeft) is { } price && price.All(need => CountLeft(need.Key) >= need.Value))
            {
                spent.AddAmounts(price);
                copy._level++;
            }

            if (copy._level > pet._level)
            {
                raised.Add(copy);
            }
        }

        return (raised, spent);

        long CountLeft(int itemId) => Global.Instance._inventory.GetCount(itemId) - spent.GetValueOrDefault(itemId);
    }

    // ---- New marks

    public void AddNew(List<Pet>? list)
    {
        if (list is { Count: > 0 })
        {
            list.ForEach(AddNew);
            GlobalMenu.Instance?.IsNewGlobalMenu();
        }
    }

    public void AddNew(Pet? pet)
    {
        if (pet is { _designId: >= 1 })
        {
            _newList.Add(pet._designId);
        }
    }

    public bool HasNews() => StageManager.Instance.IsOpenPet() && (IsNew() || FindPlaceToFill() is not null);

    public bool IsNew() => _newList.Count > 0;

    public bool IsNew(int designId) => _newList.Contains(designId);

    public bool RemoveNew(int designId) => _newList.Remove(designId);

    public void ClearNew()
    {
        if (IsNew())
        {
            _newList.Clear();
            GlobalMenu.Instance?.IsNewGlobalMenu();
        }
    }

    protected override int KeyOf(Pet record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddPets(_list.Values, Loadout);
}
