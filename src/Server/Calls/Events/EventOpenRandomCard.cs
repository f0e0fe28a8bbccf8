namespace Brimoth.GameServer;

/// <summary>Deals the cards of an event and turns them for the player, who sees no face before.</summary>
public sealed class EventOpenRandomCard : Rule<EventOpenRandomCardReq, EventOpenRandomCardAck>
{
    /// <summary>Places of an event in which the player picks from open cards.</summary>
    private const int Places = 6;

    protected override EventOpenRandomCardAck Answer(Call call, EventOpenRandomCardReq request)
    {
        var states = call.Account.Get<Cards>()._list;
        if (request._id == 0)
        {
            return new() { _list = states };
        }

        var first = Call.Table<DesignCardEvent>().GetActiveList()?.Find(row => row.id == request._id)
            ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        var state = states.FindOrAdd(other => other._id == request._id, () => new() { _id = request._id });
        if (request._slot > 0)
        {
            TurnCard(call, state, request);
        }
        else if (first.type == DesignCardEvent.Data.Type.CardSelectEvent)
        {
            Redeal(call, state, first);
        }
        else
        {
            NextPage(call, state, request._page);
        }

        return new() { _list = [state] };
    }

    private static void TurnCard(Call call, EventRandomCardInfo state, EventOpenRandomCardReq request)
    {
        if (request._page != state._page || state._datas.ElementAtOrDefault(request._slot - 1) is not { _isReward: false } card)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        var row = Page(state);
        var reward = card._rewardIdx - 1;
        call.Purse.Pay(row.needItemType, row.needItemValue);
        call.Mail(row.itemType[reward], row.itemValue[reward], row.mailId);
        card._isReward = true;
        state._itemLimitCounts[reward]--;
    }

    /// <summary>Each reward lies in a page as often as its limit says. The last page comes again and again.</summary>
    private static void NextPage(Call call, EventRandomCardInfo state, int page)
    {
        var next = Math.Min(state._page + 1, Call.Table<DesignCardEvent>().GetMaxPage(state._id));
        var isDone = state.CanMoveOn();
        if (page == state._page && !isDone)
        {
            // Asked again for what already lies there.
            return;
        }

        if (page != next || !isDone)
        {
            throw new Refusal(Texts.Closed);
        }

        state._page = next;
        state._itemLimitCounts = [.. Page(state).itemLimitCount];
        var rewards = state._itemLimitCounts.SelectMany((count, i) => Enumerable.Repeat(i + 1, Math.Max(count, 0))).ToArray();
        call.Random.Shuffle(rewards);
        Deal(state, rewards);
    }

    /// <summary>New cards for all places. Only the first, and those after a row that was turned whole, are free.</summary>
    private static void Redeal(Call call, EventRandomCardInfo state, DesignCardEvent.Data row)
    {
        // At first, and whenever all that runs out has run out.
        if (row.itemLimitCount.Zip(state._itemLimitCounts).All(static count => count.First < 1 || count.Second < 1))
        {
            state._page = row.page;
            state._itemLimitCounts = [.. row.itemLimitCount];
        }

        if (!state.IsAllTurned())
        {
            call.Purse.Pay(row.changeNeedItemType, row.changeNeedItemValue);
        }

        var left = state._itemLimitCounts.ToArray();
        var rewards = new List<int>();
        while (rewards.Count < Places)
        {
            var drawn = Util.PickOrNone([.. row.itemSeed.Select((seed, i) => row.itemLimitCount[i] < 1 || left[i] > 0 ? seed : 0)]);
            if (drawn < 0)
            {
                break;
            }

            left[drawn]--;
            rewards.Add(drawn + 1);
        }

        Deal(state, rewards);
    }

    private static void Deal(EventRandomCardInfo state, IEnumerable<int> rewards) =>
        state._datas = [.. rewards.Select(reward => new EventRandomCardData { _rewardIdx = reward })];

    private static DesignCardEvent.Data Page(EventRandomCardInfo state) =>
        Call.Table<DesignCardEvent>().GetData(state._id, state._page) ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);

    public sealed class Cards
    {
        public List<EventRandomCardInfo> _list = [];
    }
}
