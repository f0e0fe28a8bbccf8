namespace Brimoth;

/// <summary>What the pages of both card events do: pay for a card, and ask for new ones.</summary>
public abstract class EventCardPage : EventPage
{
    /// <summary>The table row of the page that is dealt.</summary>
    protected DesignCardEvent.Data _designCardEvent = null!;

    protected static EventCardOpenManager Store => Global.Instance._eventCardOpenManager;

    /// <summary>None before the first deal.</summary>
    protected List<EventRandomCardData> Cards => Store.GetData(_designCardEvent.id)?._datas ?? [];

    /// <summary>The server has turned the card in that place, counted from 1.</summary>
    public abstract void CardOpen(int slot);

    protected void Init(DesignCardEvent.Data row, int priceText)
    {
        _designCardEvent = row;
        InitHeader(row.titleLanguage);
        TimeLabels.ShowRemaining(row._endDate);
        Node.SetItemIcon("NeedItemDesc/Icon", row.needItemType);
        Node.SetText("NeedItemDesc", priceText, row.needItemValue);
    }

    protected ItemReward RewardOf(EventRandomCardData card) =>
        new(_designCardEvent.itemType[card._rewardIdx - 1], _designCardEvent.itemValue[card._rewardIdx - 1]);

    protected void SelectCard(int slot)
    {
        if (CheckCost(_designCardEvent.needItemType, _designCardEvent.needItemValue))
        {
            Request(_designCardEvent.page, slot);
        }
    }

    /// <summary>Offers the way to the shop when the player has too little.</summary>
    protected static bool CheckCost(int itemId, long count)
    {
        var isAffordable = CheckConsume.CheckConsumeResult(itemId, count);
        if (!isAffordable)
        {
            AutoCurrency.OfferShop(itemId);
        }

        return isAffordable;
    }

    /// <summary>False when nothing was sent, since another request is under way or has only just ended.</summary>
    /// <param name="slot">0 deals the page.</param>
    protected bool Request(int page, int slot, bool isFirstOpen = false, WWWData.AckCallBack? answered = null)
    {
        if (WebConnector.IsReq<WWWEventOpenRandomCard>())
        {
            return false;
        }

        PopupWait.Show(hideMark: true);
        var call = WebConnector.Add<WWWEventOpenRandomCard>();
        call._callBack = answered;
        return call.Send(req =>
        {
            req._id = _designCardEvent.id;
            req._page = page;
            req._slot = slot;
            req._isFirstOpen = isFirstOpen;
        });
    }

    /// <summary>Asks before cards are left behind; with every card turned it goes on at once.</summary>
    protected void AskNext(int questionText, Action leave)
    {
        if (Store.IsAllReward(_designCardEvent.id))
        {
            leave();
        }
        else
        {
            MsgBox.Confirm(questionText, leave);
        }
    }
}
