namespace Brimoth;

/// <summary>Opens the session with the server; the only call without a body.</summary>
public sealed class WWWGetSession : WWWData<ReqParam, GetSesionParamAck>
{
    public override bool _isPost => false;

    protected override string init() => "getSession/get";

    protected override void Ack(ReqParam req, GetSesionParamAck ack) => WebConnector.Connect();
}

public sealed class GetSesionParamAck : AckParam
{
    public string _ouput = "";
}
