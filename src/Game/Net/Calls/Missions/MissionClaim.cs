namespace Brimoth;

/// <summary>A claim of mission rewards. When the server finds it out of step, the player is told and all records are loaded anew.</summary>
public abstract class MissionClaim<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    private const int OutOfStepText = 46017;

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
        return HandledWithBox(ack, OutOfStepText);
    }
}
