/*
 * Sends mail with an item or empties the mailbox, then asks for the latest mail.
 */
namespace Brimoth;

public sealed class WWWTestStorage : DevCall<TestStorageReq, TestStorageAck>
{
    protected override void Apply(TestStorageReq req, TestStorageAck ack)
    {
        // Emptied before the fetch below, which runs in both cases and so can't be wiped by this
        // step.
        if (req._itemId == TestStorageReq.EmptyMailbox)
        {
            StorageManager.Instance.ClearStorage();
        }

        WebConnector.Add<WWWGetLastStorage>().Req();
    }
}

public sealed class TestStorageReq : ReqParam
{
    /// <summary>In place of an item.</summary>
    public const int EmptyMailbox = -1;

    public int _itemId;
    public long _count;
    public int _mailId;
}

public sealed class TestStorageAck : AckParam;
