/*
 * Sets the stored client saves from the answer, clearing the old ones, and only then initialises
 * the guide contents. The static Ack lets other code apply such an answer without sending the
 * call.
 */
namespace Brimoth;

public sealed class WWWClientSaveGet : WWWData<ClientSaveGetReq, ClientSaveGetAck>
{
    public static void Ack(ClientSaveGetAck ack)
    {
        Global.Instance._gameData.SetClientSave(ack._clientSaves, isClear: true);
        GuideContentsManager.Instance.Init();
    }

    protected override void Ack(ClientSaveGetReq req, ClientSaveGetAck ack) => Ack(ack);
}

public sealed class ClientSaveGetReq : ReqParam
{
    /// <summary>Empty for all.</summary>
    public List<int> _types = [];
}

public sealed class ClientSaveGetAck : AckParam
{
    public List<ClientSave> _clientSaves = [];
}
