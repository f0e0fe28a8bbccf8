namespace Brimoth;

/// <summary>A call of a card event or a festival board. The server answers "not in sync" once the event is over.</summary>
public abstract class WWWTableEvent<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    protected abstract (EventTab.Type Type, int Id) Entry { get; }

    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_NOT_SYNC)
        {
            return base.GetAckState(ack);
        }

        PopupEvent.EndEvent(Entry);
        return Handled(ack);
    }
}
