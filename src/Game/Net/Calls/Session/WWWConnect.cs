using System.Globalization;

namespace Brimoth;

/// <summary>Signs the account in.</summary>
public sealed class WWWConnect : WWWData<ConnectReq, ConnectAck>
{
    /// <summary>The first login of the day; the main scene reads it once and clears it.</summary>
    public static bool _bDailyLogin;

    public override bool Req()
    {
        var req = GetReq();
        req._userKey = Global.LoginID;
        req._osType = App.Device.System;
        req._modelName = App.Device.Model;
        req._versionCode = $"{Util.GetVersion()}{Util.GetBuildNumber()}";
        return base.Req();
    }

    protected override void Ack(ConnectReq req, ConnectAck ack)
    {
        var global = Global.Instance;
        global._prevConnectTimeFirst = global._User._prevConnectTime;
        WebConnector.Instance._requestKey = ack._requestKey ?? "";
        WebConnector.Instance._accountPermission = ack._accountPermission;
        global._isJoinedGuild = ack.IsJoinedGuild;
        global.EnableGuildNotification(ack.IsJoinedGuild, isUpdateServer: true);
        var id = global._User._id.ToString(CultureInfo.InvariantCulture);
        AnalyticsIntegration.Instance.LogUserId(id);
        CrashReportIntegration.Instance.LogUserId(id);
        CrashReportIntegration.Instance.LogUserPermission($"{(int)ack._accountPermission},{ack._accountPermission}");
        global._instantShopInventory.Init();
        Option.ChangeAccount(ack._userKey);
        Global.AppleID = LinkedId(ack, IntegrationReq.LoginType.AppleSign);
        Global.GoogleID = LinkedId(ack, IntegrationReq.LoginType.GoogleSign);
        if (ack._bCreated)
        {
            AnalyticsIntegration.Instance.CreateAccount();
        }

        if (!PopupPlatformLogin.IsAnswer && Global.GoogleID.Length == 0 && Global.AppleID.Length == 0
            && PopupManager.Instance.Show<PopupPlatformLogin>(PopupManager.PopupAnimation.Open) is { } offer)
        {
            offer.InitPopup();
        }
        else
        {
            SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.Normal);
        }

        _bDailyLogin = ack._isFirstLogin;
        ack._retentionPushRewardList?.ForEach(static reward => reward.CancelReminder());
    }

    private static string LinkedId(ConnectAck ack, IntegrationReq.LoginType kind) =>
        ack._alreadyIntegrationKeys.ElementAtOrDefault(ack._alreadyIntegrations.LastIndexOf(kind)) ?? "";
}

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

    /// <summary>This is the account's first login today.</summary>
    public bool _isFirstLogin;
    public bool IsJoinedGuild;
    public List<RetentionPushReward>? _retentionPushRewardList;
}
