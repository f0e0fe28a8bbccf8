namespace Brimoth;

/// <summary>Opens the talk with the server; the only call without a body.</summary>
public sealed class WWWGetSession : WWWData<ReqParam, GetSesionParamAck>;

public sealed class GetSesionParamAck : AckParam
{
    public string _ouput = "";
}
