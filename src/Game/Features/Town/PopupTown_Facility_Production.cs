/*
 * Shows the goods of a crafting facility as a grid of cards, with the name and bonus of the
 * selected one. MakeList builds the cards and the dictionary that ties each recipe to its card,
 * and the update methods afterwards only refresh what it built, so it has to run before them. A
 * tap on a card moves the selection, and the craft button opens the detail popup for the selected
 * recipe.
 */
namespace Brimoth;

/// <summary>A facility that crafts: its goods, and the bonus of the chosen one.</summary>
public sealed class PopupTown_Facility_Production : PopupFacilityBase
{
    private readonly Dictionary<DesignFacilityProduction.Data, ItemCard> _cardList = [];
    private DesignFacilityProduction.Data _selected = null!;

    public override void InitPopup(CompFacility compFacility)
    {
        base.InitPopup(compFacility);
        MakeList();
    }

    public void MakeList()
    {
        var recipes = Facility.GetProduction() ?? throw new KeyNotFoundException($"Facility {Facility.id} has no recipes.");
        _cardList.Clear();
        // The first recipe starts as the selection, so the list needs at least one entry. This has
        // to be set before UpdateCard below, which reads it.
        _selected = recipes[0];
        Node.FillGrid("AniRoot/Contents/ItemCardPosition", recipes, AddCard);
        UpdateCard();
    }

    public override void UpdateItem() => UpdateCard();

    /// <summary>What is owned has changed, and with it the bonus and what can be crafted.</summary>
    public void UpdateCard()
    {
        foreach (var (recipe, card) in _cardList)
        {
            card.Production();
            // A card is barred while its recipe's condition item is short; the price plays no part
            // in this.
            card.Prohibition(!TownManager.Instance.PossibleFacilityProduction(recipe.id));
        }

        UpdateSelectProduction();
    }

    public void SelectProduction(DesignFacilityProduction.Data recipe)
    {
        _selected = recipe;
        UpdateSelectProduction();
    }

    public void UpdateSelectProduction()
    {
        foreach (var (recipe, card) in _cardList)
        {
            card.Select(recipe == _selected);
        }

        var count = Global.Instance._inventory.GetCount(_selected.productItem);
        Node.SetOn("AniRoot/Buttons/CraftBtn", TownManager.Instance.PossibleFacilityProduction(_selected.id));
        Node.SetText("AniRoot/Info/NameLabel", Texts.ItemName(_selected.productItem));
        // With none owned, Max turns 0 into 1 and the bonus of a first copy is previewed with
        // isStep false; with 3 owned, the bonus for 3 is read with isStep true.
        var bonus = TownRules.GetBonuses(_selected, Math.Max(1, count))[0];
        Node.SetText("AniRoot/Info/FuncionLabel", TableManager.GetContentsFunctionDesc(bonus, isStep: count > 0));
    }

    public override bool Message(UIButton btn)
    {
        // The press is recognised by the name of the button's parent node. Without an owned
        // facility it falls through to the base.
        if (btn.Node.Parent?.Name == "CraftBtn" && Owned is { } facility)
        {
            PopupManager.Open<PopupTown_Facility_ProductionDetail>().InitPopup(facility, _selected.id);
            return true;
        }

        return base.Message(btn);
    }

    private void AddCard(Node grid, DesignFacilityProduction.Data recipe)
    {
        var card = ItemCard.Add(grid, new ItemReward(recipe.productItem, recipe.maxCount).GetItem(), baseTouch: true, isCondtion: false);
        card.Node.Name = $"{recipe.id}";
        card.Node.OnClick("", () => SelectProduction(recipe));
        // FillGrid calls this once the dictionary has been emptied, so UpdateCard finds just the
        // cards of the current grid.
        _cardList[recipe] = card;
    }
}
