namespace Brimoth;

public sealed class WWWTestStorage : WWWData<TestStorageReq, TestStorageAck>;

public sealed class TestStorageReq : ReqParam
{
    /// <summary>-1 empties the mailbox.</summary>
    public int _itemId;
    public long _count;
    public int _mailId;
}

public sealed class TestStorageAck : AckParam;
