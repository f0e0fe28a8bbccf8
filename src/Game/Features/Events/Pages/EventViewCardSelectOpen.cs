/*
 * Shows a hand of cards, sells them one by one and asks for a new hand. Once a deal is sent,
 * RequestNext leaves a flag and the old rewards in the shared Store. A page built while that flag
 * is set plays the deal; otherwise the cards just appear. For a later deal the old rewards stay
 * visible until the first animation ends, and _isChanging hides the buy buttons meanwhile.
 */
namespace Brimoth;

/// <summary>A hand of cards that lie face up: the player buys those he likes, and may have the hand dealt anew.</summary>
public sealed class EventViewCardSelectOpen : EventCardPage
{
    private const int PriceText = 58263;
    private const int LeaveCardsText = 46155;

    /// <summary>The old cards are still shown, and can't be taken.</summary>
    private bool _isChanging;

    private IReadOnlyList<Node> Places => Node.Require("CardPosition").Children;

    public void InitView(bool isCardOpenFirst, int designId)
    {
        // This kind of event uses page 1 only, here and in RequestNext.
        Init(TableManager.Require<DesignCardEvent>().GetData(designId, 1)!, PriceText);
        ShowCurrencies(_designCardEvent.needItemType, _designCardEvent.changeNeedItemType);
        Node.OnClick("BeforeStart/Start", () => RequestNext(isFirst: true));
        foreach (var place in Places)
        {
            // Before the first deal the places show card backs, and a click on one does the same
            // as the start button.
            place.OnClick("Off", () => RequestNext(isFirst: true));
        }

        Node.OnClick("Next", () => AskNext(LeaveCardsText, Change));
        Node.OnClick("RewardInfo", () => PopupManager.Open<PopupEvent_CardSelectRewardList>().InitPopup(_designCardEvent));
        var isBeforeStart = Store.IsEmptyPage(designId);
        Node.SetActive("BeforeStart", isBeforeStart);
        Node.SetActive("Next", !isBeforeStart);
        ShowCards(isCardOpenFirst);
        // Cleared after ShowCards, which reads it, so that the next page to be built doesn't play
        // the same deal again.
        Store._isChangeCardSelect = false;
    }

    public override void UpdateView()
    {
        foreach (var (index, (place, card)) in Places.Zip(Cards).Index())
        {
            // While the hand changes, Cards already holds the new deal but the old rewards are on
            // screen. The marks and buttons would belong to the wrong cards, so they stay hidden.
            place.SetActive("On/Complete", !_isChanging && card._isReward);
            place.SetActive("On/GetBtn", !_isChanging && !card._isReward);
            place.SetActive("On/Main", !_isChanging && card._rewardIdx == EventRandomCardData.MainReward);
            var button = place.Require<PriceButton>("On/GetBtn");
            button.Show(_designCardEvent.needItemType, _designCardEvent.needItemValue);
            // Slots count from 1, so the place at index 0 buys slot 1.
            button.OnPay(_ => SelectCard(index + 1));
        }

        UpdateCost();
    }

    public override void CardOpen(int slot)
    {
        AnchoredEffect.Play(Places[slot - 1], "Prefab_CardTurn");
        UpdateView();
    }

    /// <summary>
    /// The price drops to 0 with the last card bought, so this runs with each update.
    /// </summary>
    private void UpdateCost() => Node.Require<PriceButton>("Next").Show(_designCardEvent.changeNeedItemType, ChangePrice());

    /// <summary>A page that is built by the answer to a deal shows that deal.</summary>
    private void ShowCards(bool isCardOpenFirst)
    {
        if (!Store._isChangeCardSelect)
        {
            MakeCard();
        }
        else if (isCardOpenFirst)
        {
            ChangeCardEffectFirst();
        }
        else
        {
            ChangeCardEffect();
        }
    }

    private void MakeCard() => ShowRewards(Cards.ConvertAll(RewardOf));

    /// <summary>A place without a reward shows the back of a card.</summary>
    private void ShowRewards(List<ItemReward> rewards)
    {
        // With three rewards and five places, the first three show a face and the others a back.
        // Skip and Take give an empty list past the end, so a missing reward doesn't throw.
        foreach (var (index, place) in Places.Index())
        {
            place.SetOn("", index < rewards.Count);
            place.Require<RewardRow>("On/ItemCardPosition").Show(rewards.Skip(index).Take(1));
        }
    }

    /// <summary>
    /// The first deal has no old hand to show, so the new cards are set before the clip starts.
    /// </summary>
    private void ChangeCardEffectFirst()
    {
        MakeCard();
        Node.Require<ClipPlayer>().Play("Ani_CardSelectEvent_EventStart");
    }

    private void ChangeCardEffect()
    {
        // Set before the animation starts, so that an update during it keeps the buttons hidden.
        _isChanging = true;
        ShowRewards(Store._beforeChangeItem);
        AnimationSequence.Add(Node).PlaySequence("Ani_CardSelectEvent_CardChangeStart", _ => EndChangeCardEffect());
    }

    private void EndChangeCardEffect()
    {
        // Reset first, because UpdateView reads it to bring the marks and buttons back. The new
        // rewards replace the old ones before the closing clip plays.
        _isChanging = false;
        MakeCard();
        UpdateView();
        Node.Require<ClipPlayer>().Play("Ani_CardSelectEvent_CardChangeEnd");
    }

    /// <summary>
    /// A new hand is free once every card is bought. Change then skips the cost check, so no shop
    /// is offered.
    /// </summary>
    private int ChangePrice() => Store.IsAllReward(_designCardEvent.id) ? 0 : _designCardEvent.changeNeedItemValue;

    private void Change()
    {
        if (ChangePrice() == 0 || CheckCost(_designCardEvent.changeNeedItemType, ChangePrice()))
        {
            RequestNext(isFirst: false);
        }
    }

    private void RequestNext(bool isFirst)
    {
        // The flag and the old rewards are stored only if the request was sent; a refused one
        // leaves both as they were. The rewards are copied now because Cards reads the store,
        // which the answer changes. The callback clears the flag too, so it doesn't outlast the
        // request.
        if (Request(page: 1, slot: 0, isFirst, answered: _ => Store._isChangeCardSelect = false))
        {
            (Store._isChangeCardSelect, Store._beforeChangeItem) = (true, Cards.ConvertAll(RewardOf));
        }
    }
}
