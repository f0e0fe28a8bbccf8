/*
 * Draws one pedestal per treasure kind and keeps a card for each owned treasure shown.
 * MakeTreasure rebuilds both from the manager's list and ends with SelectTreasure(0), which hides
 * the detail panel and calls UpdateView, so a rebuild drops the selection. Ack turns answers into
 * a rebuild or an effect; card clicks and the header's arrows go through SelectTreasure.
 */
namespace Brimoth;

/// <summary>The treasure tab: a pedestal for each kind of treasure, which is filled, free or locked.</summary>
public sealed class CollectionViewTreasure : CollectionViewBase
{
    private const int CountText = 21351;
    private const int SoldText = 21355;

    /// <summary>
    /// Keyed by treasure id and filled in pedestal order, so a card's position here is also its
    /// index in List, which SelectTreasure relies on for focus and arrows.
    /// </summary>
    private readonly OrderedDictionary<int, TreasureCard> _treasureCardList = [];

    /// <summary>0 while the detail panel is hidden.</summary>
    private int _selectTreasureId;

    private static TreasureManager Treasures => TreasureManager.Instance;

    private static int Capacity => Treasures.MaxTreasureCount();

    private static int Kinds => TableManager.Require<DesignTreasure>().GetCount();

    private RowList List => Node.Require<RowList>("List");

    private TreasureDetailPanel Detail => Node.Require<TreasureDetailPanel>("TreasureDetailInfo");

    public override void Init()
    {
        base.Init();
        Detail.Init();
        Node.Require<PriceButton>("Buttons/Make").OnPay(button => WebConnector.Add<WWWBuyTreasure>().Send(button: button));
    }

    public override void EnterView() => MakeTreasure();

    public override void UpdateView()
    {
        foreach (var (id, card) in _treasureCardList)
        {
            card.SetLevel(Treasures.GetTreasure(id)?._level ?? 0);
            card.Select(id == _selectTreasureId);
        }

        Node.SetText("Count/CountLabel", CountText, _treasureCardList.Count, Capacity);
        var make = Node.Require<PriceButton>("Buttons/Make");
        // Making needs both a free place and a price; if either is missing, the button is switched
        // off with the same text.
        if (_treasureCardList.Count < Capacity && Treasures.GetPrice() is { } price)
        {
            make.Show(price._needItem);
        }
        else
        {
            make.ShowOff(Texts.Get(Texts.TreasuresFull));
        }

        UpdateItem();
    }

    public override void UpdateItem()
    {
        if (Treasures.GetTreasure(_selectTreasureId) is { } treasure)
        {
            Detail.Show(treasure);
        }
    }

    public override void UpdateNew()
    {
        foreach (var (id, card) in _treasureCardList)
        {
            card.SetNew(Treasures.IsLevelUp(id));
        }
    }

    public override void Ack(AckState ackState, long value)
    {
        switch (ackState)
        {
            case AckState.TreasureBuy:
                MakeTreasure();
                // MakeTreasure must come first: the index is taken from the rebuilt cards, so with
                // 4 of them the list moves to index 3.
                List.Focus(_treasureCardList.Count - 1);
                break;
            case AckState.TreasureSell:
                MakeTreasure();
                InstanceMsg.AddMsg(SoldText);
                SoundManager.Instance.PlaySE(Sound.SE___SE_ItemSell);
                break;
            case AckState.TreasureLevelUp:
                Detail.PlayLevelUp();
                break;
        }

        UpdateView();
        // MakeTreasure refreshes the view but not the new marks, so rebuilt cards get theirs here.
        UpdateNew();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Shut":
                SelectTreasure(0);
                return true;
            case "Destroy":
                PopupManager.Open<PopupCollection_TreasureDestroyConfirm>().InitPopup(_selectTreasureId);
                return true;
            case "Info":
                PopupManager.Open<PopupCollection_TreasureInfo>().InitPopup();
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The selection is read before it is cleared: with treasure 7 open, the first call hides the
    /// panel and returns false, and the next one returns true.
    /// </summary>
    public override bool IsClose()
    {
        var isClose = _selectTreasureId == 0;
        SelectTreasure(0);
        return isClose;
    }

    private void MakeTreasure()
    {
        var owned = Treasures.GetList();
        _treasureCardList.Clear();
        List.Fill(Enumerable.Range(0, Kinds), (pedestal, index) =>
        {
            // With 3 owned and a capacity of 5, indexes 0 to 2 are filled, 3 and 4 are free, and
            // those from 5 on are locked.
            var emptyState = index < Capacity ? "State/Free" : "State/Locked";
            var look = pedestal.ShowOnly(index < owned.Count ? "State/Filled" : emptyState);
            if (owned.ElementAtOrDefault(index) is { _treasureId: var id } treasure)
            {
                _treasureCardList[id] = TreasureCard.Add(look.Require("Card"), id);
                look.SetText("Name", treasure.GetDesignTreasure()?.name ?? 0);
                look.OnClick("Card", () => SelectTreasure(id));
            }
        });
        Node.SetActive("Buttons/NoHave", owned.Count == 0);
        SelectTreasure(0);
    }

    private void SelectTreasure(int treasureId)
    {
        _selectTreasureId = treasureId;
        var isShown = Node.SetActive("TreasureDetailInfo", treasureId != 0);
        Node.SetActive("Buttons", !isShown);
        List.CoveredHeight = isShown ? Detail._coveredHeight : 0;
        if (isShown)
        {
            var index = _treasureCardList.IndexOf(treasureId);
            // The arrows hand over a position, which is turned back into a treasure id before the
            // selection moves.
            Detail.Header.ShowArrows(index, _treasureCardList.Count, neighbour => SelectTreasure(_treasureCardList.GetAt(neighbour).Key));
            List.Focus(index);
        }

        // This also moves the highlight, since each card is compared with the id set above.
        UpdateView();
    }
}
