/*
 * Empties the account's mailbox on a reserved item id, or else mails an item to the player with a
 * known mail template.
 */
namespace Brimoth.GameServer;

public sealed class TestStorage : DevRule<TestStorageReq, TestStorageAck>
{
    protected override TestStorageAck Change(Call call, TestStorageReq request)
    {
        if (request._itemId == TestStorageReq.EmptyMailbox)
        {
            call.Account.Mails.Clear();
        }
        else
        {
            var item = Known(Call.Table<DesignItem>().GetData(request._itemId));
            var template = Known(Call.Table<DesignMailbox>().GetData(request._mailId));
            // A count of 0 or less is sent as 1.
            call.Mail(item._id, Math.Max(1, request._count), template._id);
        }

        return new();
    }
}
