/*
 * Trades copies of an item for the item in its _sellItemType, by sending WWWSellItem. InitPopup
 * loads the item's row and sets up the slider, whose callback UpdateCount redraws the captions and
 * the fee on the OK button; Message reads the slider again when OK is pressed.
 */
namespace Brimoth;

/// <summary>Splits copies of a piece into pieces of the grade below, for a fee per copy.</summary>
public sealed class PopupEquipmentDivide : PopupBase
{
    private const int MaxCopies = 5;

    private DesignItem.Data _designItem = null!;

    private CountSlider Slider => Node.Require<CountSlider>("CountSlider");

    private BeforeAfter Change => Node.Require<BeforeAfter>("Change");

    public void InitPopup(int itemId)
    {
        _designItem = TableManager.Require<DesignItem>().Require(itemId);
        Node.SetText("Name", _designItem._name);
        Change.ShowCards(
            parent => EquipmentCards.Add(parent, itemId).SetHaveCount(),
            parent => EquipmentCards.Add(parent, _designItem._sellItemType).SetHaveCount());
        // Holding 3 copies passes 3 to the slider, and holding 12 passes 5.
        Slider.Init(Math.Min(Global.Instance._inventory.GetCount(itemId), MaxCopies), UpdateCount);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            // The fee is tested before the count, so OK without enough for it ends in a message. A
            // count of 0 that passes this test matches neither OK case and sends nothing.
            case "OK" when !CheckConsume.CheckConsumeResult(EquipmentRules.GetDivideCost(Slider.Count)):
                InstanceMsg.AddMsg(Texts.NotEnoughMaterials);
                return true;
            case "OK" when Slider.Count > 0:
                WebConnector.Add<WWWSellItem>().Send(req => req._items = [new(_designItem._id, Slider.Count)], btn);
                return true;
            default:
                return false;
        }
    }

    private void UpdateCount(long count)
    {
        // With a _sellItemValue of 3, a count of 2 reads "-2" and "+6".
        Change.ShowCaptions($"-{count:N0}", $"+{count * _designItem._sellItemValue:N0}");
        Node.Require<PriceButton>("OK").Show(EquipmentRules.GetDivideCost(count));
    }
}
