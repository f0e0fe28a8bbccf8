/*
 * Blocks another user in the chat. If the answer carries the block entry, Ack adds it to the chat
 * manager's blocks and announces it; without one, nothing is added and no message shows.
 */
namespace Brimoth;

public sealed class WWWAddChatBlock : WWWData<AddChatBlockReq, AddChatBlockAck>
{
    private const int BlockedText = 21716;

    protected override void Ack(AddChatBlockReq req, AddChatBlockAck ack)
    {
        if (ack._data is not null)
        {
            ChatManager.Instance.Blocks.AddBlockUser(ack._data);
            PopupBlock.Announce(BlockedText);
        }
    }
}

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
