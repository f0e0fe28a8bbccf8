/*
 * Builds a card for each pet in the table, owned or not, and keeps the cards by id so that
 * UpdateView can redraw them without building the list again. Init must therefore run first. A
 * press on a card either fills the place marked in PetViewEquip or opens the pet's details. The
 * button for all levels shows and sends the plan that PetManager makes.
 */
namespace Brimoth;

/// <summary>The pet tab: the team in use, and the cards of all pets below it.</summary>
public sealed class CollectionViewPet : CollectionViewBase
{
    private const int NothingToLevelText = 23237;

    private readonly Dictionary<int, PetCard> _cardList = [];

    private static PetManager Pets => PetManager.Instance;

    private PetViewEquip Team => Node.Require<PetViewEquip>("PetEquipt");

    public override void Init()
    {
        base.Init();
        Team.Init();
        Node.Require<PriceButton>("LevelUpAll").OnPay(LevelUpAll);
        Node.Require<RowList>("List").Fill(TableManager.Require<DesignPet>()._data, (cell, pet) =>
        {
            _cardList[pet.id] = PetCard.Add(cell.Require("Card"), pet.id, isEquipCard: false);
            cell.Name = $"{pet.id}";
            cell.SetText("Name", pet.name);
            cell.OnClick("", () => SelectPet(pet));
        });
    }

    public override void EnterView() => GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Open_pet);

    public override void ExitView()
    {
        // Drops a place still waiting for a pet, so the tab isn't in equip mode when it is entered
        // again.
        Team.SetEquipMode(0);
        Pets.ClearNew();
    }

    public override void UpdateView()
    {
        foreach (var (id, card) in _cardList)
        {
            card.SetCard(id);
        }

        Team.UpdateView();
        ShowLevelUpAll(Node.Require<PriceButton>("LevelUpAll"));
    }

    public override void UpdateItem() => UpdateView();

    public override void Ack(AckState ackState, long value)
    {
        if (ackState is AckState.PetEquip or AckState.PetLevelUp or AckState.ChangePresetName)
        {
            UpdateView();
        }
    }

    private void SelectPet(DesignPet.Data pet)
    {
        // While a place is being filled, a press neither opens the details nor takes the new mark
        // away.
        if (Team.IsEquipMode())
        {
            Team.ChangePet(pet.id);
            return;
        }

        PopupManager.Open<PopupCollection_PetDetailInfo>().InitPopup(pet);
        // True only if the pet was marked, so later presses skip the redraw and the menu check.
        if (Pets.RemoveNew(pet.id))
        {
            UpdateView();
            PopupManager.Find<PopupCollection>()?.UpdateNew();
            GlobalMenu.Instance?.IsNewGlobalMenu();
        }
    }

    /// <summary>The cards show the food. Gold is what everything else needs as well, and may all go at once.</summary>
    private static void ShowLevelUpAll(PriceButton button)
    {
        var (raised, price) = Pets.PlanAllLevelUps();
        // Gold in the plan is shown as the price. A plan can also do without gold, for instance
        // when one spare copy pays for a level; it then ends in the plain button with raised.Count
        // above 0.
        if (price.TryGetValue(ItemIds.Gold, out var gold))
        {
            button.Show(ItemIds.Gold, gold);
        }
        else if (Pets._list.Count > 0 && !Pets._list.Values.Any(PetRules.HasNextLevel))
        {
            // The check for at least one pet matters: on an empty list Any is false too, and the
            // button would show the maximum to a player without pets.
            button.ShowMax(Texts.Get(NothingToLevelText));
        }
        else
        {
            button.ShowPlain(raised.Count > 0, Texts.Get(NothingToLevelText));
        }
    }

    private static void LevelUpAll(UIButton button)
    {
        // The list is planned again for the request, not taken from the last drawing. The wait
        // popup opens only if Send returns true.
        if (WebConnector.Add<WWWLevelUpPet>().Send(req => req._datas = Pets.GetAllLevelUpList(), button))
        {
            PopupWait.Show(hideMark: false);
        }
    }
}
