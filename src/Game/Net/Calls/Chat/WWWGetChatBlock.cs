/*
 * Hands the blocked users in the answer to the chat manager, through a static Ack that other code
 * can call too.
 */
namespace Brimoth;

public sealed class WWWGetChatBlock : WWWData<GetChatBlockReq, GetChatBlockAck>
{
    public static void Ack(GetChatBlockAck ack) => ChatManager.Instance.Blocks.AddBlockUserList(ack._list);

    protected override void Ack(GetChatBlockReq req, GetChatBlockAck ack) => Ack(ack);
}

public sealed class GetChatBlockReq : ReqParam;

public sealed class GetChatBlockAck : AckParam
{
    public List<ChatBlockInfo> _list = [];
}
