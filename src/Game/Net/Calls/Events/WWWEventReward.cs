namespace Brimoth;

/// <summary>Claims something of an event that the server defines. The goods go to the mailbox.</summary>
public abstract class WWWEventReward<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : EventRewardReq, new()
    where TAck : EventRewardAck, new()
{
    /// <summary>"Not in sync" fails the call, but is no fault of the answer's content.</summary>
    protected override bool GetAckState(AckParam ack) => ack._result != STATE.STATE_NOT_SYNC && base.GetAckState(ack);

    /// <param name="subIdx">The step, day, level or box that was claimed.</param>
    protected void Claimed(TReq req, TAck ack, EventUserData userData, EventList.eventType type, int subIdx)
    {
        var events = Global.Instance._eventManager;
        events.ChangeUserData(req._eventIdx, userData);
        WebConnector.Add<WWWGetLastStorage>().Req();
        ShowRewards(req, ack);
        PopupEvent.Refresh();
        AnalyticsIntegration.Instance.EventListReward(type, req._eventIdx, subIdx, events.GetEvent(req._eventIdx));
    }

    protected virtual void ShowRewards(TReq req, TAck ack) => PopupMailGetAll.Announce(ack._rewardList, isInMailbox: true);
}
