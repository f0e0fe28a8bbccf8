namespace Brimoth;

/// <summary>The next level of a pet: its gain and its price.</summary>
public sealed class PopupCollection_PetLvUp : PopupBase
{
    private const int CannotLevelText = 23222;

    private DesignPet.Data _designPet = null!;

    public void InitPopup(DesignPet.Data pet)
    {
        _designPet = pet;
        UpdateView();
    }

    public void Ack()
    {
        AnchoredEffect.Play(Node.Require("Cards/EffectPosition"), "Prefab_PetLvUPEffect");
        UpdateView();
    }

    public override void Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
        }
        else if (btn.Node.Name == "LvUp")
        {
            Request(btn);
        }
    }

    private static Action<Node> CardOf(Pet pet) => holder => PetCard.Add(holder, pet, isEquipCard: true);

    private Pet AtLevel(int level) => new() { _designId = _designPet.id, _level = level };

    private void UpdateView()
    {
        var all = TableManager.Require<DesignPet>()._data;
        var pet = PetManager.Instance.GetData(_designPet.id) ?? AtLevel(1);
        var price = PetRules.GetLevelUpPrice(pet);
        var next = price is null ? null : AtLevel(pet._level + 1);
        var cards = Node.Require<BeforeAfter>("Cards");
        cards.ShowCards(CardOf(pet), next is null ? null : CardOf(next));
        cards.ShowCaptions(Texts.Get(_designPet.name), Texts.Get(_designPet.name));
        cards.ShowCosts(price).MarkMissing();
        Node.Require<BonusLines>("Bonuses").Show(GetBonuses(pet), next is null ? null : GetBonuses(next));
        Node.SetActive("LastEnd", !Node.SetActive("LvUp", next is not null));
        Pager.BindArrows(Node, all.IndexOf(_designPet), all.Count, index => Turn(all[index]));
    }

    /// <summary>In a team, then for being owned; one whose level is not reached yet is worth nothing.</summary>
    private List<ContentsFunctionData> GetBonuses(Pet pet) =>
    [
        .. _designPet.GetEquipContentsFunction(pet._level),
        .. _designPet.GetContentsFunction(pet._level).Zip(_designPet.contentsFunctionNeedLevel, (bonus, needLevel) =>
            pet._level >= needLevel ? bonus : new ContentsFunctionData { _designId = bonus._designId, _condition = bonus._condition }),
    ];

    private void Turn(DesignPet.Data pet)
    {
        InitPopup(pet);
        PopupManager.Find<PopupCollection_PetDetailInfo>()?.UpdateView(pet);
    }

    private void Request(UIButton button)
    {
        if (PetManager.Instance.GetData(_designPet.id) is { } pet && PetRules.GetLevelUpPrice(pet) is { } price
            && CheckConsume.CheckConsumeResult(price))
        {
            WebConnector.Add<WWWLevelUpPet>().Send(req => req._datas = [AtLevel(pet._level + 1)], button);
        }
        else
        {
            InstanceMsg.AddMsg(CannotLevelText);
        }
    }
}
