/*
 * Shows one festival board: its cells as linked cards on a map, the share already claimed, and the
 * details and price of the chosen cell. InitView has to run first, since it sets the board row
 * that the other methods read, and then builds the cards and selects one. Selection stores the
 * card and calls UpdateView, which repaints the page from the manager's records, so no claim is
 * remembered here. Buying and resetting only send requests; the page changes when
 * FestivalBoardReward or StartReset is called.
 */
namespace Brimoth;

/// <summary>A map of linked cells. Buying one buys all that are still unclaimed on the way to it.</summary>
public sealed class EventViewFestivalBoard : EventPage
{
    private const int RateText = 60001;
    private const int RewardAndMoreText = 60003;
    private const int AskResetText = 60004;
    private const int RewardText = 60005;

    /// <summary>How far the map reaches beyond the outermost cells.</summary>
    private const float Margin = 100;

    /// <summary>How long the curtain stays closed at a reset.</summary>
    private const float CurtainSeconds = 0.1f;

    /// <summary>
    /// Keyed by the row id of the cell, which is also what needReward and the ids of a chain refer
    /// to.
    /// </summary>
    private readonly Dictionary<int, FestivalBoardCard> _cardList = [];
    private DesignFestivalBoard.Data _designFestivalBoard = null!;
    /// <summary>
    /// Null until a first card is selected, and for good on a board without cells; the detail panel
    /// is hidden meanwhile.
    /// </summary>
    private FestivalBoardCard? _selectCard;

    private static EventFestivalBoardManager Store => Global.Instance._eventFestivalBoardManager;

    private static DesignFestivalBoardList Cells => TableManager.Require<DesignFestivalBoardList>();

    private Node Board => Node.Require("BoardRoot/ScrollView");

    public void InitView(int boardId)
    {
        _designFestivalBoard = TableManager.Require<DesignFestivalBoard>().Require(boardId);
        InitHeader(_designFestivalBoard.name);
        ShowCurrencies(_designFestivalBoard.needItem);
        TimeLabels.ShowRemaining(_designFestivalBoard._endDate);
        Node.OnClick("Status/ResetButton", () => MsgBox.Confirm(AskResetText, RequestReset));
        MakeList();
        SelectFirst();
    }

    public override void UpdateView()
    {
        // Worked out once for both the marks on the cards and the price in the details, so the two
        // agree. Without a selection it is empty and marks no card.
        var chain = _selectCard is null ? [] : Store.FindAllRewardList(_selectCard.Row.id);
        foreach (var (id, card) in _cardList)
        {
            card.UpdateCard(isSelected: card == _selectCard, isOnWay: chain.Contains(id));
        }

        var rate = Store.GetRate(_designFestivalBoard.id);
        Node.Require<UISlider>("Status/RateLabel").Value = rate;
        Node.SetText("Status/RateLabel", RateText, rate);
        // A replay of 0 rules out resets. With a replay of 80, a rate of 79 still shows the rate
        // label, and at 80 the button takes its place.
        var mayReset = Node.SetActive("Status/ResetButton", _designFestivalBoard.replay > 0 && rate >= _designFestivalBoard.replay);
        Node.SetActive("Status/RateLabel", !mayReset);
        Node.SetActive("BoardDetailInfo", _selectCard is not null);
        if (_selectCard is not null)
        {
            ShowDetailInfo(_selectCard.Row, chain);
        }
    }

    public void FestivalBoardReward(List<int> rewardedDesignIds)
    {
        // The ids serve only the announcement. The cards are repainted from the manager, so it
        // must have recorded the claims before this is called.
        PopupMailGetAll.Announce(rewardedDesignIds.ConvertAll(id => FestivalBoardCard.RewardOf(Cells.Require(id))), isInMailbox: true);
        UpdateView();
    }

    /// <summary>A curtain falls, and rises on the empty board.</summary>
    public void StartReset()
    {
        var curtain = Node.Require("PageChange");
        curtain.SetActive(true);
        // The cards keep their old marks until this sequence ends and StartPageChange repaints
        // them behind the curtain.
        AnimationSequence.Add(curtain).PlaySequence("Ani_Popup_Event_FastivalBoardChange_Start", StartPageChange);
    }

    private void StartPageChange(Node curtain)
    {
        // This also repaints the board, because Select calls UpdateView. SelectCard would not do,
        // as it ignores a card that is already chosen, and after a reset that may be the same one.
        SelectFirst();
        AnimationSequence.Add(curtain).PlaySequence("Ani_Popup_Event_FastivalBoardChange_End", CurtainSeconds, EndPageChange);
    }

    private static void EndPageChange(Node curtain) => curtain.SetActive(false);

    private void MakeList()
    {
        var map = Board.Require<UITexture>("Drag");
        foreach (var row in Cells.GetDataFestival(_designFestivalBoard.id) ?? [])
        {
            var card = Board.Require("Root").AddChild(Node.Require("Prefab_ItemCardPosition")).Add<FestivalBoardCard>();
            card.Init(row, _designFestivalBoard.needItem, SelectCard);
            _cardList[row.id] = card;
            // Positions count from the centre, so the farthest cell decides both sides: a posX of
            // -450 needs 2 * (450 + 100) = 1100. The map only grows, and its initial width is the
            // least it can have.
            map.Width = Math.Max(map.Width, (int)(2 * (Math.Abs(row.posX) + Margin)));
            map.Height = Math.Max(map.Height, (int)(2 * (Math.Abs(row.posY) + Margin)));
        }

        // Links wait until all the cards exist, since a cell may need one that comes later in the
        // table.
        SetLink();
    }

    private void SetLink()
    {
        foreach (var card in _cardList.Values)
        {
            // A needReward without a card on this board leaves Link null, which the card allows
            // for.
            if (_cardList.TryGetValue(card.Row.needReward, out var needed))
            {
                card.Link = BoardLink.Add(Board.Require("Links"), card.Node, needed.Node);
            }
        }
    }

    /// <summary>Selects the first cell that can be paid, or else is unclaimed, or the first cell of a full board.</summary>
    private void SelectFirst()
    {
        var cards = _cardList.Values;
        // Each search runs only if the one before found nothing. A board without cells selects
        // nothing and skips UpdateView here.
        if ((cards.FirstOrDefault(static card => Store.CanPay(card.Row)) ?? cards.FirstOrDefault(static card => !card.IsClaimed)
            ?? cards.FirstOrDefault()) is { } first)
        {
            Select(first, isSpring: false);
        }
    }

    private void SelectCard(FestivalBoardCard card)
    {
        if (card != _selectCard)
        {
            Select(card, isSpring: true);
            Node.Require<ClipPlayer>("BoardDetailInfo").Play("Show");
        }
    }

    private void Select(FestivalBoardCard card, bool isSpring)
    {
        // Stored before UpdateView, which reads it for the marks and the details.
        _selectCard = card;
        UpdateView();
        Util.MoveScrollView(Board.Require<UIScrollView>(), card.Node, ignoreCalculateConstrain: false, isSpring);
    }

    private void ShowDetailInfo(DesignFestivalBoardList.Data cell, List<int> chain)
    {
        var detail = Node.Require("BoardDetailInfo");
        var name = Texts.ItemName(cell.rewardItemId);
        detail.Require<RewardRow>("Reward").Show(cell.rewardItemId, cell.rewardItemValue);
        // The count takes in the chosen cell itself, so a chain of 3 reads as its reward and 2
        // more. A single or claimed cell shows its amount instead.
        detail.SetText("Label", chain.Count > 1
            ? Texts.Format(RewardAndMoreText, name, chain.Count - 1)
            : Texts.Format(RewardText, name, cell.rewardItemValue));
        detail.SetActive("StaticLabel", chain.Count == 0);
        detail.SetActive("GetBtn", chain.Count > 0);
        var button = detail.Require<PriceButton>("GetBtn");
        // The price covers the whole chain: cells of 10, 20 and 30 cost 60. For an empty chain the
        // sum is 0, but the button is hidden then.
        button.Show(_designFestivalBoard.needItem, chain.Sum(id => Cells.Require(id).purchaseValue));
        button.OnPay(pressed => Buy(cell, pressed));
    }

    private static void Buy(DesignFestivalBoardList.Data cell, UIButton button)
    {
        PopupWait.Show(hideMark: false);
        // Only the chosen cell is sent, neither the chain nor the price shown on the button.
        WebConnector.Add<WWWEventRewardFestivalBoard>().Send(req => (req._festivalId, req._designId) = (cell.festivalId, cell.id), button);
    }

    private void RequestReset()
    {
        PopupWait.Show(hideMark: false);
        WebConnector.Add<WWWEventResetFestivalBoard>().Send(req => req._festivalId = _designFestivalBoard.id);
    }
}
