/*
 * The answer carries no amounts, so both counts are cleared here, before the bonuses and the
 * inventory are updated.
 */
namespace Brimoth;

public sealed class WWWTestResetItem : DevCall<TestResetItemReq, TestResetItemAck>
{
    protected override void Apply(TestResetItemReq req, TestResetItemAck ack)
    {
        Inventory._item.ClearCount();
        Inventory._itemMoney.ClearCount();
        UpdateBonuses();
    }
}

public sealed class TestResetItemReq : ReqParam;

public sealed class TestResetItemAck : AckParam;
