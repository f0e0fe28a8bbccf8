namespace Brimoth;

/// <summary>A claim of mission rewards. A "not in sync" answer shows a message and reloads all records.</summary>
public abstract class MissionClaim<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    /// <summary>Screens take one claim at a time, so the next one need not wait for the guard.</summary>
    public override bool IsGuarded => false;

    protected virtual void Reload() => MissionProgressManager.Instance.ReqReload();

    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_NOT_SYNC)
        {
            return base.GetAckState(ack);
        }

        Reload();
        return HandledWithBox(ack, Texts.OutOfDate);
    }
}
