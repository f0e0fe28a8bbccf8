namespace Brimoth;

/// <summary>Signs the account in.</summary>
public sealed class WWWConnect : WWWData<ConnectReq, ConnectAck>;

public sealed class ConnectReq : ReqParam
{
    /// <summary>The login id. It alone opens the account, so no log shows it.</summary>
    public string _userKey = "";
    public string _osType = "";
    public string _modelName = "";
    public string _versionCode = "";
}

public sealed class ConnectAck : AckParam
{
    /// <summary>Every later request carries it.</summary>
    public string _requestKey = "";

    /// <summary>The login id again. Another one than before wipes the settings of the device.</summary>
    public string _userKey = "";

    /// <summary>The account is new.</summary>
    public bool _bCreated;
    public List<IntegrationReq.LoginType> _alreadyIntegrations = [];

    /// <summary>The linked id of each kind, in the same order.</summary>
    public List<string> _alreadyIntegrationKeys = [];
    public accountPermission.eType _accountPermission;

    /// <summary>Of the day.</summary>
    public bool _isFirstLogin;
    public bool IsJoinedGuild;
    public List<RetentionPushReward>? _retentionPushRewardList;
}
