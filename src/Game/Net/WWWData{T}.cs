namespace Brimoth;

/// <summary>A call with its two records.</summary>
public abstract class WWWData<TReq, TAck> : WWWData
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    public TReq GetReq() => throw new NotImplementedException();

    public TAck GetAck() => throw new NotImplementedException();

    /// <summary>Writes a successful answer into the managers and refreshes what is shown.</summary>
    protected virtual void Ack(TReq req, TAck ack)
    {
    }
}
