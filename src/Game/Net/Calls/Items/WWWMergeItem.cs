/*
 * Requests a merge of items named by id and count, and books the goods of the answer through Gain.
 */
namespace Brimoth;

public sealed class WWWMergeItem : WWWData<MergeItemReq, MergeItemAck>
{
    protected override void Ack(MergeItemReq req, MergeItemAck ack) => Gain(ack);
}

public sealed class MergeItemReq : ReqParam
{
    public MergeItemType _type;
    public int _subType;
    public List<int> _itemIds = [];
    public List<long> _itemCounts = [];
}

public sealed class MergeItemAck : GoodsAck;
