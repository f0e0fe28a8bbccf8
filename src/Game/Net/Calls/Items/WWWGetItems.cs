namespace Brimoth;

public sealed class WWWGetItems : WWWData<GetItemsReq, GetItemsAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetItemsAck ack)
    {
    }

    protected override void Ack(GetItemsReq req, GetItemsAck ack) => Ack(ack);
}

public sealed class GetItemsReq : ReqParam;

public sealed class GetItemsAck : AckParam
{
    public List<Item> _items = [];
}
