namespace Brimoth;

public sealed class WWWIntegration : WWWData<IntegrationReq, IntegrationAck>
{
    private const int LinkAnsweredText = 58010;

    /// <summary>The screen that asked decides what follows: linked, linked before, or owned by another account.</summary>
    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result is not (STATE.STATE_SUCCESS
            or STATE.STATE_ALREADY_PLATFORM_INTEGRATION or STATE.STATE_ALREADY_PLATFORM_INTEGRATION_SELF))
        {
            return base.GetAckState(ack);
        }

        // The typed answer keeps the server's code.
        PopupManager.Find<PopupPlatformLogin>()?.IntegrationAck(GetReq(), GetAck());
        PopupManager.Find<PopupOption>()?.IntegrationAck(GetReq(), GetAck());
        return HandledWithToast(ack, LinkAnsweredText);
    }
}

public sealed class IntegrationReq : ReqParam
{
    public LoginType _integrationType;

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
