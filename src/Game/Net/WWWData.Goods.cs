using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>What the answers of many calls do to the player's state.</summary>
public abstract partial class WWWData
{
    private Dictionary<int, long>? _spent;

    /// <summary>
    /// The server may take goods for it which the client has not booked. By default, any call whose answer carries goods; those
    /// that the game sends by itself and that only give say otherwise, so that they never hold up a press.
    /// </summary>
    public virtual bool MaySpend => AnswerCarriesGoods && !ReportsSteps;

    private protected abstract bool AnswerCarriesGoods { get; }

    internal bool IsSavingSteps => ReportsSteps;

    /// <summary>The call reports steps that the client has applied ahead of the server: their price stays reserved until it ends.</summary>
    protected virtual bool ReportsSteps => false;

    protected static Inventory Inventory => Global.Instance._inventory;

    /// <summary>Stores changed goods, and lets the main scene show them. New equipment counts at once.</summary>
    public static void Gain(List<Item>? items, List<ItemMoney>? itemMoneys, List<Character>? heroes = null)
    {
        Inventory.Add(items);
        Inventory.Add(itemMoneys);
        Inventory.Add(heroes);
        EquipmentManager.Instance.CheckUpdateContentsFunction(itemMoneys);
        UpdateInventory();
    }

    protected static void Gain(GoodsAck ack) => Gain(ack._items, ack._itemMoneys);

    /// <summary>Stores new pets, and reports them and the items that stand for further ones.</summary>
    protected static void GainPets(List<Pet> pets, List<Item> items)
    {
        PetManager.Instance.Gain(pets);
        pets.ForEach(static pet => ReportPet(pet._designId, 1));
        foreach (var item in items)
        {
            if (TableManager.Get<DesignPet>()?._itemIds.GetValueOrDefault(item._designId) is { } pet)
            {
                ReportPet(pet.id, item._count - item._prevCount);
            }
        }

        static void ReportPet(int petId, long count)
        {
            AddMission(TYPE.Pet_Get, count, petId);
            GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Gatcha_pet);
        }
    }

    protected static void UpdateInventory() => SceneDirector.GetCurScene()?.InvokeUpdateInventory();

    protected static void AddMission(TYPE type, long amount, int target = 0) =>
        MissionProgressManager.Instance.AddMissionProgress(type, amount, target);

    /// <summary>The server's copy doesn't know whether the player has looked at the hero.</summary>
    protected static void KeepNew(Character sent)
    {
        if (Inventory._char.Get(sent._idx) is { } hero)
        {
            hero._isNew = sent._isNew;
        }
    }

    private void TakeSteps() => _spent = ReportsSteps ? Inventory.TakeConsumeTempData() : null;

    private void ReleaseSteps()
    {
        if (_spent is { } spent)
        {
            Inventory.ClearConsumeTempData(spent);
        }
    }
}
