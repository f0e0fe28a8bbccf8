/*
 * Joins the summon card and the shelf, and chooses what the currency bar shows. Init must run
 * first, as it finds the shelf; the first UpdateView builds the list, and later ones, also those
 * from UpdateItem and Ack, only refresh it.
 */
namespace Brimoth;

/// <summary>The artifact tab of the collection ("Equipment/ArtifactRoot"): the artifact summon above the shelf of all artifacts.</summary>
public sealed class CollectionViewArtifact : CollectionViewBase
{
    private EquipmentShelf _shelf = null!;
    /// <summary>
    /// Set once the shelf's list has been made, so that it isn't built again.
    /// </summary>
    private bool _isInit;

    /// <summary>The currencies that pay for the summon.</summary>
    private List<int> _gachaSellType = [];

    public override void Init()
    {
        base.Init();
        _shelf = Node.Require<EquipmentShelf>("Shelf");
        // The shelf gets the callback to put items of its own in the bar; null brings back the
        // tab's currencies.
        _shelf.Init(InitAutoCurrency);
        InitGachaList();
    }

    public override void EnterView() => InitAutoCurrency(null);

    public override void UpdateView()
    {
        if (_isInit)
        {
            _shelf.UpdateCardList();
            return;
        }

        _isInit = true;
        _shelf.MakeList(DesignEquipment.Data.Slot.Artifact);
    }

    public override void UpdateItem() => UpdateView();

    public override void Ack(AckState ackState, long value)
    {
        if (ackState == AckState.ArtifactExpandLevel)
        {
            _shelf.AckExpandLevel();
        }
        else if (ackState is AckState.Gacha or AckState.GachaRecordReward)
        {
            InitGachaList();
        }

        UpdateView();
    }

    /// <summary>
    /// The result is inverted: when CloseDetail reports true, the tab stays open.
    /// </summary>
    public override bool IsClose() => !_shelf.CloseDetail();

    private void InitGachaList()
    {
        // Only the first active artifact offer is shown; without one, the "NoOffer" node takes the
        // card's place and no summon currency is added.
        var offer = GachaManager.Instance.GetActiveGachaList(isArtifact: true, isSoulStone: false).FirstOrDefault();
        Node.SetActive("NoOffer", offer is null);
        Node.SetActive("GachaRoot", offer is not null);
        _gachaSellType = offer is null ? [] : [.. GachaPurchase.GetCurrencies(offer)];
        if (offer is not null)
        {
            Node.Require("GachaRoot").GetOrAdd<GachaCard>().Init(offer._idx);
        }
    }

    private void InitAutoCurrency(IEnumerable<int>? needItems) =>
        Currencies.Show(needItems ?? [.. TableManager.Require<DesignEquipment>()._needTypeArtifactList, .. _gachaSellType]);
}
