/*
 * Lets the player pay to turn cards on one page after another. InitView takes the current page
 * from the store, loads that page's table row and lays out one place per card. A click sends the
 * slot to the server, and CardOpen then turns that card, while UpdateView brings all places up to
 * date. Both end in CheckNext, which opens or bars the way to the next page.
 */
namespace Brimoth;

/// <summary>A table of cards that lie face down. Finding the main reward unlocks the next page.</summary>
public sealed class EventViewCardOpen : EventCardPage
{
    private const int PriceText = 58201;
    private const int LeaveCardsText = 46147;
    private const int FindMainText = 825013;

    private int _maxPage;

    private IReadOnlyList<Node> Places => Node.Require("CardPosition").Children;

    public void InitView(int designId)
    {
        var table = TableManager.Require<DesignCardEvent>();
        // The store must already hold this event's data: the page number comes from there, and a
        // missing record throws.
        var page = Store.GetData(designId)!._page;
        Init(table.GetData(designId, page) ?? throw new KeyNotFoundException($"Card event {designId} has no page {page}."), PriceText);
        _maxPage = table.GetMaxPage(designId);
        ShowCurrencies(_designCardEvent.needItemType);
        // The last page is the one that repeats, so it is left out of the count. With 5 pages, the
        // second shows "2 / 4" and the fifth shows the repeat label instead.
        Node.SetActive("Label_RepeatPage", page == _maxPage);
        Node.SetActive("Label_Page", page < _maxPage);
        Node.SetText("Label_Page", $"{page} / {_maxPage - 1}");
        Node.Require<RewardRow>("Header/MainReward").Show(_designCardEvent.itemType[0], _designCardEvent.itemValue[0]);
        Node.Require<PriceButton>("Next").OnPay(_ => AskNext(LeaveCardsText, RequestNext));
        Node.OnClick("RewardInfo", () => PopupManager.Open<PopupEvent_CardOpenRewardList>().InitPopup(_designCardEvent));
        MakeCardList();
    }

    public override void UpdateView()
    {
        foreach (var (place, card) in Places.Zip(Cards))
        {
            place.SetOn("", card._isReward);
            if (card._isReward)
            {
                MakeFace(place, card);
            }
        }

        CheckNext();
    }

    public override void CardOpen(int slot)
    {
        // Slots count from 1 and the lists from 0, so slot 3 is index 2. The store must hold the
        // turned card by now, since its face is drawn from there.
        var place = Places[slot - 1];
        MakeFace(place, Cards[slot - 1]);
        place.Require<ClipPlayer>().Play("Turn");
        AnchoredEffect.Play(place, Cards[slot - 1]._rewardIdx == EventRandomCardData.MainReward ? "Prefab_MainCardTurn" : "Prefab_CardTurn");
        CheckNext();
    }

    private void MakeCardList() =>
        Node.FillGrid("CardPosition", Node.Require("Prefab_Card"), Enumerable.Range(1, Cards.Count), MakeCard);

    private void MakeCard(Node place, int slot)
    {
        place.Name = $"Card{slot}";
        // The click sits on the back of the card, and the slot it sends is fixed here, when the
        // place is made.
        place.OnClick("Off", () => SelectCard(slot));
    }

    /// <summary>Not before the card is turned: a whole table of faces makes the page slow to open.</summary>
    private void MakeFace(Node place, EventRandomCardData card)
    {
        var face = place.Require<RewardRow>("On/ItemCardPosition");
        // A face is built only while the place is empty, so repeated updates don't build it twice.
        // A changed card would not replace a face that is already there.
        if (face.Node.Children.Count == 0)
        {
            face.Show([RewardOf(card)]);
            place.SetActive("On/Main", card._rewardIdx == EventRandomCardData.MainReward);
        }
    }

    /// <summary>
    /// The store decides whether the page may be left. Until then the button is shown off, with the
    /// hint to find the main reward.
    /// </summary>
    private void CheckNext()
    {
        var next = Node.Require<PriceButton>("Next");
        if (Store.CheckNext(_designCardEvent.id))
        {
            next.ShowPlain();
        }
        else
        {
            next.ShowOff(Texts.Get(FindMainText));
        }
    }

    /// <summary>The last page is dealt again and again.</summary>
    private void RequestNext() => Request(Math.Min(_designCardEvent.page + 1, _maxPage), slot: 0);
}
