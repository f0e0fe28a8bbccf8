/*
 * Moves materials between two lists of cards, the owned ones and the chosen ones, with
 * AltarOffering holding the counts. Each move changes the offering and then calls UpdateView,
 * which redraws the preview, both lists and the feed button from it. Feed sends the offering to
 * the server, after a question if experience would be lost. The offering stays as it is until
 * AckAltar clears it.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>Chooses materials for the altar and shows what they would bring. A tap moves one, a long press all of a kind.</summary>
public sealed class PopupCharacter_AltarLvUp : PopupBase
{
    private const int NoMaterialText = 46163;
    private const int NothingChosenText = 46164;
    private const int WasteText = 46165;
    private const int ChooseText = 46196;
    private const int NothingOwnedText = 46197;

    private readonly AltarOffering _offering = new();
    /// <summary>
    /// Cards of the owned materials, made once by MakeItemList; later updates change only the
    /// counts on them.
    /// </summary>
    private readonly OrderedDictionary<DesignEquipment.Data, ItemCard> _itemCardList = [];

    private PriceButton FeedButton => Node.Require<PriceButton>("Choice/LvUpBtn");

    /// <summary>
    /// Evaluated anew at each use, so it follows both the inventory and the offering.
    /// </summary>
    private IEnumerable<DesignEquipment.Data> Available => _itemCardList.Keys.Where(material => _offering.GetAvailable(material) > 0);

    public void InitPopup()
    {
        MakeItemList();
        FeedButton.OnPay(Feed);
        UpdateView();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "CheckAll":
                AllAltar();
                return true;
            default:
                return false;
        }
    }

    /// <summary>The battle behind the popup goes on dropping materials.</summary>
    public override void UpdateItem() => UpdateMaterialCards();

    /// <summary>The server has accepted the offering.</summary>
    public void AckAltar()
    {
        AnchoredEffect.Play(Node.Require("EffectPosition"), "Prefab_AltarLvUpEffect");
        // Cleared before the redraw, or the preview would go on adding the experience of materials
        // that are already fed.
        _offering.Clear();
        UpdateView();
    }

    private static List<ContentsFunctionData> GetBonuses(long exp)
    {
        List<ContentsFunctionData> bonuses = [];
        bonuses.AddAltar(exp);
        return bonuses;
    }

    private static Item MakeItem(DesignEquipment.Data material, long count) => new() { _designId = material._itemId, _count = count };

    private void MakeItemList() => Node.Require<RowList>("Choice/ItemList").FillCards(AltarOffering.ListMaterials(), (grid, material) =>
    {
        // The count of 0 lasts only until InitPopup calls UpdateView, which puts the available
        // count on the card.
        var card = AddCard(grid, material, count: 0, _offering.AddSelectItem);
        card.SetAltar(material);
        _itemCardList[material] = card;
    });

    /// <summary>
    /// Serves both lists: move is AddSelectItem for an owned material and DelSelectItem for a
    /// chosen one.
    /// </summary>
    private ItemCard AddCard(Node grid, DesignEquipment.Data material, long count, Action<DesignEquipment.Data, long> move)
    {
        var card = ItemCard.Add(grid, MakeItem(material, count), baseTouch: false, isCondtion: false);
        card.Node.Name = material._itemId.ToString(CultureInfo.InvariantCulture);
        card.Node.OnClick("", () => Move(1));
        // A long press asks for the whole count on the card. AddSelectItem may take less: with 30
        // on the card and 5 needed for the highest level, 5 move.
        card.SetLongTouch(pressed => Move(pressed.GetData()!._count));
        return card;

        void Move(long amount)
        {
            move(material, amount);
            UpdateView();
        }
    }

    private void UpdateView()
    {
        var level = AltarManager.Instance.GetDesignAltar()!;
        Node.SetActive("LvMax", level.IsMaxLevel());
        Node.SetActive("Choice", !level.IsMaxLevel());
        ShowPreview(level);
        UpdateMaterialCards();
        Node.Require<RowList>("Choice/SelectedItem")
            .FillCards(_offering.Counts, (grid, chosen) => AddCard(grid, chosen.Key, chosen.Value, _offering.DelSelectItem));
        FeedButton.ShowPlain(_offering.Counts.Count > 0, Texts.Get(NothingChosenText));
    }

    private void ShowPreview(DesignAltar.Data level)
    {
        // ExpAfter is capped at the highest level's experience, so an offering that is too large
        // still previews that level.
        var reached = TableManager.Require<DesignAltar>().GetLevel(_offering.ExpAfter)!;
        Node.SetIcon("AltarIcon", reached._sprite);
        Node.SetText("NameLabel", CharacterViewAltar.LevelText, level.level);
        Node.SetActive("Reached", reached != level);
        Node.SetText("Reached", $"{reached.level}");
        Node.Require<AltarGauge>("Exp").Show(_offering.Exp);
        // The second list is what the bonuses would become; with nothing chosen it is null, as
        // there is no change to show.
        Node.Require<BonusLines>("RewardLabel")
            .Show(GetBonuses(AltarManager.Instance.Get()._exp), _offering.Exp > 0 ? GetBonuses(_offering.ExpAfter) : null);
    }

    private void UpdateMaterialCards()
    {
        foreach (var (material, card) in _itemCardList)
        {
            // Shows owned minus chosen, so a card's count falls as its material is moved.
            card.SetCard(MakeItem(material, _offering.GetAvailable(material)));
            card.SetAltarEnable();
        }

        Node.SetText("Choice/SelectedItem/Empty/Label", Available.Any() ? ChooseText : NothingOwnedText);
    }

    private void AllAltar()
    {
        var available = Available.ToList();
        if (available.Count == 0)
        {
            InstanceMsg.AddMsg(NoMaterialText);
            return;
        }

        // Takes materials in list order until the highest level is reached. If 100 experience is
        // missing and the first gives 30 each, with 10 owned, 4 are taken (100 / 30 rounded up)
        // and later materials add nothing.
        available.ForEach(material => _offering.AddSelectItem(material, _offering.GetAvailable(material)));
        UpdateView();
    }

    private void Feed(UIButton button)
    {
        // Since the needed count is rounded up, the last piece can overshoot: 4 pieces of 30 for a
        // missing 100 would lose 20, so the player is asked first.
        if (_offering.IsWasteful)
        {
            MsgBox.Confirm(WasteText, () => RequestAltarExp(button));
        }
        else
        {
            RequestAltarExp(button);
        }
    }

    private void RequestAltarExp(UIButton button) =>
        WebConnector.Add<WWWAddAltarExp>().Send(req => req._addItems = _offering.Items, button);
}
