/*
 * Drops the account's item record but only sets its currencies to 0, so the entries of the money
 * list stay in place.
 */
namespace Brimoth.GameServer;

/// <summary>Equipment stays held, without copies.</summary>
public sealed class TestResetItem : DevRule<TestResetItemReq, TestResetItemAck>
{
    protected override TestResetItemAck Change(Call call, TestResetItemReq request)
    {
        call.Account.Reset<GetItemsAck>();
        call.Account.Get<GetItemMoneysAck>()._list.ForEach(money => money._count = 0);
        return new();
    }
}
