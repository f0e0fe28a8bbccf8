namespace Brimoth;

/// <summary>Raises the level cap of a piece that has reached it.</summary>
public sealed class PopupEquipmentExpandLevel : PopupBase
{
    private const int NotEnoughText = 46122;
    private const int HighestLevelText = 820002;

    private EquipmentShelf _shelf = null!;
    private Equipment _equipment = null!;
    private DesignEquipmentExpandLevel.Data _designEquipmentExpandLevel = null!;

    private bool CanPay => CheckConsume.CheckConsumeResult(_designEquipmentExpandLevel._needItem);

    public void InitPopup(EquipmentShelf shelf, int itemId)
    {
        var manager = EquipmentManager.Instance;
        _shelf = shelf;
        _equipment = manager.GetEquipment(itemId) ?? throw new InvalidOperationException($"The item {itemId} was never levelled.");
        _designEquipmentExpandLevel = manager.GetNextExpandLevel(itemId)
            ?? throw new InvalidOperationException($"The item {itemId} has no further expansion.");

        var cap = _designEquipmentExpandLevel._maxLevel;
        var change = Node.Require<BeforeAfter>("Change");
        change.ShowCards(parent => EquipmentCards.Add(parent, itemId), parent => EquipmentCards.Add(parent, itemId).SetLevel(cap));
        change.ShowCaptions(Texts.Format(HighestLevelText, manager.GetMaxLevel(itemId)), Texts.Format(HighestLevelText, cap));
        Node.SetText("Name", Texts.ItemName(itemId));
        shelf.InitAutoCurrency(_designEquipmentExpandLevel._needItem.Keys);
        UpdateItem();
    }

    /// <summary>The battle behind the popup may drop what is missing.</summary>
    public override void UpdateItem()
    {
        Node.Require<BeforeAfter>("Change").ShowCosts(_designEquipmentExpandLevel._needItem);
        Node.Require<PriceButton>("Expand").ShowPlain(CanPay);
    }

    public override void Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Leave();
                break;
            case "Expand" when CanPay:
                WebConnector.Add<WWWLevelExtendEquipment>().Send(req => req._equipment = _equipment, btn);
                break;
            case "Expand":
                InstanceMsg.AddMsg(NotEnoughText);
                break;
        }
    }

    public void AckExpandLevel() => Leave();

    private void Leave()
    {
        _shelf.InitAutoCurrency(null);
        Close();
    }
}
