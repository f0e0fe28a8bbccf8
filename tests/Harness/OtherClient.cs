namespace Brimoth.Harness;

/// <summary>A signed-in player who only sends requests. The game's state is static, so a process holds one game at a time.</summary>
public sealed class OtherClient
{
    private readonly InProcessServer _server;
    private readonly string _sessionKey = "";
    private long _number;

    internal OtherClient(InProcessServer server, string loginId)
    {
        (_server, LoginId) = (server, loginId);
        var login = Send<ConnectAck>(new ConnectReq { _userKey = loginId });
        (_sessionKey, User) = (login._requestKey, login._User);
    }

    public string LoginId { get; }

    /// <summary>As the login brought it.</summary>
    public CUser User { get; }

    /// <summary>Joins the chat's first channel.</summary>
    public OtherTalker JoinChat() => new(_server.Chat, _sessionKey);

    /// <summary>The answer, whatever its result code.</summary>
    public TAck Send<TAck>(ReqParam request) where TAck : AckParam
    {
        var body = _server.Codec.MakeMessage(Envelope.Write(WireJson.Write(request), _sessionKey), compress: false);
        var answer = _server.Answer(request.GetType().Name[..^"Req".Length], body, ++_number);
        return WireJson.Read<TAck>(_server.Codec.GetMessage(answer).Text);
    }
}
