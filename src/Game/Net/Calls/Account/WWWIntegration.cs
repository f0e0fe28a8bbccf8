namespace Brimoth;

public sealed class WWWIntegration : WWWData<IntegrationReq, IntegrationAck>;

public sealed class IntegrationReq : ReqParam
{
    public IntegrationReq.LoginType _integrationType;

    /// <summary>The user's id at the sign-in service.</summary>
    public string _integrationKey = "";
    public int _requestType;

    /// <summary>Proof of the sign-in.</summary>
    public string _aosAuth = "";
    public string _fbAuth = "";
    public string _appleSign = "";

    public enum LoginType
    {
        Guest = 0,
        Facebook = 1,
        GooglePlay = 2,
        GameCenter = 3,
        GoogleSign = 4,
        AppleSign = 5,
        Size = 6,
    }
}

public sealed class IntegrationAck : AckParam
{
    /// <summary>Login id of the account that the sign-in belongs to.</summary>
    public string _baseKey = "";
}
