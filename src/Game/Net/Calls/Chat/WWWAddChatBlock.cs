namespace Brimoth;

public sealed class WWWAddChatBlock : WWWData<AddChatBlockReq, AddChatBlockAck>;

public sealed class AddChatBlockReq : ReqParam
{
    public string _blockUserCode = "";

    /// <summary>0 for this server.</summary>
    public int _otherGameServerId;
    public string _blockUserName = "";
}

public sealed class AddChatBlockAck : AckParam
{
    public ChatBlockInfo? _data;
}
