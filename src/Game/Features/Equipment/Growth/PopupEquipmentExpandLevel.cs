/*
 * Shows a piece at its present level cap and at that of its next expansion, and sends
 * WWWLevelExtendEquipment when the player pays. InitPopup looks up the growth record and the
 * expansion once and keeps both; UpdateItem redraws the costs from the kept expansion. Message and
 * AckExpandLevel both end in Leave, which restores the shelf's usual currencies before closing.
 */
namespace Brimoth;

/// <summary>Raises the level cap of a piece that has reached it.</summary>
public sealed class PopupEquipmentExpandLevel : PopupBase
{
    private const int HighestLevelText = 820002;

    private EquipmentShelf _shelf = null!;
    private Equipment _equipment = null!;
    private DesignEquipmentExpandLevel.Data _designEquipmentExpandLevel = null!;

    public void InitPopup(EquipmentShelf shelf, int itemId)
    {
        var manager = EquipmentManager.Instance;
        _shelf = shelf;
        // Callers must make sure that the piece has grown and has an expansion left. Otherwise one
        // of these lookups throws, before the currency bar is changed.
        _equipment = manager.GetEquipment(itemId) ?? throw new InvalidOperationException($"The item {itemId} was never levelled.");
        _designEquipmentExpandLevel = manager.GetNextExpandLevel(itemId)
            ?? throw new InvalidOperationException($"The item {itemId} has no further expansion.");

        var cap = _designEquipmentExpandLevel._maxLevel;
        var change = Node.Require<BeforeAfter>("Change");
        // With a cap of 100 and a next one of 120, the second card is drawn at level 120 and the
        // captions name 100 and 120.
        change.ShowCards(parent => EquipmentCards.Add(parent, itemId), parent => EquipmentCards.Add(parent, itemId).SetLevel(cap));
        change.ShowCaptions(Texts.Format(HighestLevelText, manager.GetMaxLevel(itemId)), Texts.Format(HighestLevelText, cap));
        Node.SetText("Name", Texts.ItemName(itemId));
        shelf.InitAutoCurrency(_designEquipmentExpandLevel._needItem.Keys);
        var button = Node.Require<PriceButton>("Expand");
        button.OnPay(Request);
        button.Show(_designEquipmentExpandLevel._needItem);
        UpdateItem();
    }

    /// <summary>The battle behind the popup may drop what is missing.</summary>
    public override void UpdateItem() => Node.Require<BeforeAfter>("Change").ShowCosts(_designEquipmentExpandLevel._needItem);

    public override bool Message(UIButton btn)
    {
        // The button's name is not looked at: whichever message reaches this method closes the
        // popup. Paying is bound separately through OnPay.
        Leave();
        return true;
    }

    public void AckExpandLevel() => Leave();

    private void Request(UIButton button) => WebConnector.Add<WWWLevelExtendEquipment>().Send(req => req._equipment = _equipment, button);

    private void Leave()
    {
        _shelf.InitAutoCurrency(null);
        Close();
    }
}
