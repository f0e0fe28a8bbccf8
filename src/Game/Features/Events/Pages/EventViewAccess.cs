/*
 * Lists the steps of an access event and sends the claim or the purchase of one. Build fills the
 * rows once, moves the focus and starts the timer; UpdateState then redraws the rows every second
 * and whenever the hub updates the page. A free claim goes straight to Claim, a missed step goes
 * through AskBuy and BuyRewardConfirm, and both fill their message through Request. The event's
 * type decides which message is sent and which extra parts are shown.
 */
using EventType = Brimoth.EventList.eventType;

namespace Brimoth;

/// <summary>The steps of an event that rewards being in the game at certain times, or staying in it.</summary>
public sealed class EventViewAccess : EventViewOfKind<EventAccess, EventAccess.Data, EventAccessUserData>
{
    private const int BuyMissedText = 21319;
    private const int ZoneText = 825015;

    private RowList Steps => Node.Require<RowList>("List_Item");

    private bool IsKeep => _eventList._eventType == EventType.accessKeep;

    /// <summary>The steps can be claimed at certain hours only.</summary>
    public bool HasHours => !IsKeep;

    protected override void Build()
    {
        var steps = _eventList.CalcSteps();
        Steps.Fill(steps.Index(), (row, step) => row.Require<EventAccessRow>().Init(step.Item, step.Index + 1));
        Steps.Focus(FindFocus(steps));
        if (!IsKeep)
        {
            Node.SetText("Zone", ZoneText, TableManager.Require<DesignStandardTime>().GetZone(Option.GetLanguage()).Trim('(', ')'));
        }

        // Started last, when the rows that each tick redraws exist.
        UpdateEverySecond();
    }

    protected override void UpdateState()
    {
        // The steps are calculated anew and paired with the rows by position, so CalcSteps must
        // keep the order that Build used. Zip stops at the shorter of the two.
        foreach (var (node, step) in Steps.Rows.Zip(_eventList.CalcSteps()))
        {
            node.Require<EventAccessRow>().ShowState(step, button => Claim(step, button));
            // Only for this type is an EventWindowRow required, so its rows must carry one.
            if (_eventList._eventType == EventType.access)
            {
                node.Require<EventWindowRow>().ShowOffer(step, button => AskBuy(step, button));
            }
        }

        if (IsKeep)
        {
            UpdateTimeLabel.Add(Node.Require("Label_ResetTime"), Util.GetNextDay(1), UpdateTimeLabel.eType.Reset);
        }
    }

    /// <summary>The index of the first step that can be claimed, else of the first that is still to come.</summary>
    private static int FindFocus(List<EventAccess.Data> steps)
    {
        var ready = steps.FindIndex(step => step.GetState() == RewardState.Ready);
        // With steps that are taken, missed and ready, the focus is on index 2. If that last one
        // is still to come instead, the second search finds the same index. When neither search
        // finds a step, the -1 becomes 0, the first row.
        return ready >= 0 ? ready : Math.Max(0, steps.FindIndex(step => !step._isReward && !step.IsMissed));
    }

    private void Claim(EventAccess.Data step, UIButton button)
    {
        // All three messages accept the same fill action; only their type differs.
        var fill = Request(step, isCash: false);
        switch (_eventList._eventType)
        {
            case EventType.accessKeep:
                WebConnector.Add<WWWEventAccessKeepReward>().Send(fill, button);
                break;
            case EventType.accessBigOntime:
                WebConnector.Add<WWWEventAccessBigOntimeReward>().Send(fill, button);
                break;
            default:
                WebConnector.Add<WWWEventAccessReward>().Send(fill, button);
                break;
        }
    }

    private static void AskBuy(EventAccess.Data step, UIButton button) => PopupManager.Open<PopupBuyConfirm>()
        .InitPopup(BuyMissedText, ItemIds.PaidGems, step._buyPrice, (confirm, _) => BuyRewardConfirm(confirm, step, button));

    private static void BuyRewardConfirm(bool confirm, EventAccess.Data step, UIButton button)
    {
        if (!confirm)
        {
            return;
        }

        // The balance is checked after the player agrees, so it is the one of that moment and not
        // of when the popup opened.
        if (CheckConsume.CheckConsumeResult(ItemIds.PaidGems, step._buyPrice))
        {
            WebConnector.Add<WWWEventAccessReward>().Send(Request(step, isCash: true), button);
        }
        else
        {
            InstanceMsg.AddMsg(Texts.NotEnoughToPay);
        }
    }

    private static Action<EventAccessRewardReq> Request(EventAccess.Data step, bool isCash) =>
        req =>
        {
            req._eventIdx = step._eventIdx;
            req._id = step._idx;
            // Read inside the lambda, so it is the time at which the message is filled, not the
            // time at which this method was called.
            req._requestTime = Util.GetCurrentTime();
            req._isCash = isCash;
        };
}
