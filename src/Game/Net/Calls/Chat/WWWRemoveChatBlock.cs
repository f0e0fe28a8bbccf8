namespace Brimoth;

public sealed class WWWRemoveChatBlock : WWWData<RemoveChatBlockReq, RemoveChatBlockAck>;

public sealed class RemoveChatBlockReq : ReqParam
{
    public string _blockUserCode = "";

    /// <summary>0 for this server.</summary>
    public int _otherGameServerId;
}

public sealed class RemoveChatBlockAck : AckParam;
