namespace Brimoth;

/// <summary>The artifact tab of the collection ("Equipment/ArtifactRoot"): the artifact summon above the shelf of all artifacts.</summary>
// TODO(CollectionViewBase): derive from it and make Init, EnterView, UpdateView and IsClose overrides. Its Ack calls AckExpandLevel() for
// ArtifactExpandLevel, InitGachaList() for Gacha and GachaRecordReward, and then UpdateView() for every state.
public sealed class CollectionViewArtifact : Component
{
    private EquipmentShelf _shelf = null!;
    private bool _isInit;

    /// <summary>What the summon is paid with.</summary>
    private List<int> _gachaSellType = [];

    public void Init()
    {
        _shelf = Node.Require<EquipmentShelf>("Shelf");
        _shelf.Init(InitAutoCurrency);
        InitGachaList();
    }

    public void EnterView() => InitAutoCurrency(null);

    public void UpdateView()
    {
        if (_isInit)
        {
            _shelf.UpdateCardList();
            return;
        }

        _isInit = true;
        _shelf.MakeList(DesignEquipment.Data.Slot.Artifact);
    }

    /// <summary>False when the press was needed to close the detail panel.</summary>
    public bool IsClose() => !_shelf.CloseDetail();

    public void AckExpandLevel() => _shelf.AckExpandLevel();

    public void InitGachaList()
    {
        var offer = GachaManager.Instance.GetActiveGachaList(isArtifact: true, isSoulStone: false).FirstOrDefault();
        Node.SetActive("NoOffer", offer is null);
        Node.SetActive("GachaRoot", offer is not null);
        _gachaSellType = offer is null ? [] : [.. GachaPurchase.GetCurrencies(offer)];
        if (offer is not null)
        {
            Node.Require("GachaRoot").GetOrAdd<GachaCard>().Init(offer._idx);
        }
    }

    private void InitAutoCurrency(IEnumerable<int>? needItems) => Node.Parent!.Require<CurrencyBar>("MoneyPosition")
        .Show(needItems ?? [.. TableManager.Require<DesignEquipment>()._needTypeArtifactList, .. _gachaSellType]);
}
