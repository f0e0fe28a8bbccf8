/*
 * Compares a pet with itself one level higher, side by side with the bonuses of both levels, and
 * asks the server to raise it. InitPopup and the pager arrows set the chosen design row, and
 * UpdateView then reads level and price afresh from PetManager and the inventory. A held press on
 * the button leads to Request, and Ack redraws once the raised pet is stored.
 */
namespace Brimoth;

/// <summary>The next level of a pet: its gain and its price.</summary>
public sealed class PopupCollection_PetLvUp : PopupBase
{
    private const int CannotLevelText = 23222;

    /// <summary>
    /// Pet, Price and AtLevel all read this, so it has to be set before UpdateView runs.
    /// </summary>
    private DesignPet.Data _designPet = null!;

    /// <summary>A pet that is not owned is shown at level 1.</summary>
    private Pet Pet => PetManager.Instance.GetData(_designPet.id) ?? AtLevel(1);

    /// <summary>
    /// Worked out anew on each read. A pet that is not owned is priced as if it stood at level 1.
    /// </summary>
    private OrderedDictionary<int, long>? Price => PetRules.GetLevelUpPrice(Pet, Global.Instance._inventory.GetCount);

    private BeforeAfter Cards => Node.Require<BeforeAfter>("Cards");

    public void InitPopup(DesignPet.Data pet)
    {
        Node.Require<PriceButton>("LvUp").OnPayHeld(Request);
        _designPet = pet;
        UpdateView();
    }

    /// <summary>
    /// The new level is read from PetManager, so the raised pet must be stored there before this
    /// call.
    /// </summary>
    public void Ack()
    {
        AnchoredEffect.Play(Node.Require("Cards/EffectPosition"), "Prefab_PetLvUPEffect");
        UpdateView();
    }

    /// <summary>The battle behind the popup may drop what is missing.</summary>
    public override void UpdateItem() => Cards.ShowCosts(Price).MarkMissing();

    private static Action<Node> CardOf(Pet pet) => holder => PetCard.Add(holder, pet, isEquipCard: true);

    /// <summary>
    /// A loose record for cards and requests, with id and level alone; it is not put into
    /// PetManager.
    /// </summary>
    private Pet AtLevel(int level) => new() { _designId = _designPet.id, _level = level };

    private void UpdateView()
    {
        var all = TableManager.Require<DesignPet>()._data;
        var (pet, price) = (Pet, Price);
        // The price decides whether there is a next level: a pet at level 4 with a price is set
        // beside level 5, without one it stands alone.
        var next = price is null ? null : AtLevel(pet._level + 1);
        Cards.ShowCards(CardOf(pet), next is null ? null : CardOf(next));
        Cards.ShowCaptions(Texts.Get(_designPet.name), Texts.Get(_designPet.name));
        Node.Require<BonusLines>("Bonuses").Show(GetBonuses(pet), next is null ? null : GetBonuses(next));
        // The arrows walk the whole design table, so pets that are not owned are reached too.
        Pager.BindArrows(Node, all.IndexOf(_designPet), all.Count, index => SelectPet(all[index]));
        ShowButton(price);
        UpdateItem();
    }

    /// <param name="price">Null at the last level.</param>
    private void ShowButton(OrderedDictionary<int, long>? price)
    {
        var button = Node.Require<PriceButton>("LvUp");
        button.Node.SetActive(price is not null);
        Node.SetActive("LastEnd", price is null);
        // Ownership needs its own test, because a missing pet still has the price of level 1.
        if (price is not null && PetManager.Instance.IsHave(_designPet.id))
        {
            button.Show(price);
        }
        else
        {
            button.ShowOff(Texts.Get(CannotLevelText));
        }
    }

    /// <summary>The equip bonuses, then the possession bonuses; one whose level is not reached yet has the value 0.</summary>
    private List<ContentsFunctionData> GetBonuses(Pet pet) =>
    [
        .. _designPet.GetEquipContentsFunction(pet._level),
        .. _designPet.GetContentsFunction(pet._level).Zip(_designPet.contentsFunctionNeedLevel, (bonus, needLevel) =>
            pet._level >= needLevel ? bonus : new ContentsFunctionData { _designId = bonus._designId, _condition = bonus._condition }),
    ];

    private void SelectPet(DesignPet.Data pet)
    {
        _designPet = pet;
        UpdateView();
        // The detail popup, if there is one, follows to the same pet.
        PopupManager.Find<PopupCollection_PetDetailInfo>()?.UpdateView(pet);
    }

    /// <summary>
    /// Sends the level to reach, not the present one: a pet at level 4 sends 5.
    /// </summary>
    private void Request(UIButton button) =>
        WebConnector.Add<WWWLevelUpPet>().Send(req => req._datas = [AtLevel(Pet._level + 1)], button);
}
