/*
 * Requests a merge by type and subtype, and books the goods of the answer through Gain.
 */
namespace Brimoth;

public sealed class WWWMergeAllItem : WWWData<MergeAllItemReq, MergeAllItemAck>
{
    protected override void Ack(MergeAllItemReq req, MergeAllItemAck ack) => Gain(ack);
}

public sealed class MergeAllItemReq : ReqParam
{
    public MergeItemType _type;
    public int _subType;
}

public sealed class MergeAllItemAck : GoodsAck;
