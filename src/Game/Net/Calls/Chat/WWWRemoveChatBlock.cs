/*
 * Lifts a chat block on a user of this or another server. Unblock fills the request and sends it,
 * and the block list changes only when the answer arrives and Ack runs.
 */
namespace Brimoth;

public sealed class WWWRemoveChatBlock : WWWData<RemoveChatBlockReq, RemoveChatBlockAck>
{
    private const int UnblockedText = 21717;

    public static void Unblock(string userCode, int otherGameServerId, UIButton button) =>
        WebConnector.Add<WWWRemoveChatBlock>().Send(req => (req._blockUserCode, req._otherGameServerId) = (userCode, otherGameServerId), button);

    protected override void Ack(RemoveChatBlockReq req, RemoveChatBlockAck ack)
    {
        // The answer carries no fields, so the user to remove is read back from the request.
        ChatManager.Instance.Blocks.RemoveBlockUser(req._blockUserCode, req._otherGameServerId);
        PopupBlock.Announce(UnblockedText);
    }
}

public sealed class RemoveChatBlockReq : ReqParam
{
    public string _blockUserCode = "";

    /// <summary>0 for this server.</summary>
    public int _otherGameServerId;
}

public sealed class RemoveChatBlockAck : AckParam;
