namespace Brimoth;

/// <summary>Applies the answer to an account link, and logs out.</summary>
public static class AccountLink
{
    private const int AlreadyLinkedText = 45509;
    private const int SwitchAccountText = 45510;

    /// <summary>There is a sign-in service on this machine.</summary>
    public static bool IsAvailable => DeviceServices.Current.SignIn is not NoSignIn;

    /// <param name="linked">The sign-in now belongs to this account.</param>
    /// <param name="switched">It belongs to another one, and the player has chosen that for the next login.</param>
    public static void Apply(IntegrationReq req, IntegrationAck ack, Action linked, Action switched)
    {
        switch (ack._result)
        {
            case WWWData.STATE.STATE_ALREADY_PLATFORM_INTEGRATION_SELF:
                MsgBox.Notice(AlreadyLinkedText);
                break;

            // A guest's login id is the only way into the account, so it is not replaced without asking.
            case WWWData.STATE.STATE_ALREADY_PLATFORM_INTEGRATION:
                MsgBox.Confirm(SwitchAccountText, () =>
                {
                    PushHandler.Instance.CancelAllLocalPush();
                    Global.LoginID = ack._baseKey;
                    Global.GoogleID = Global.AppleID = "";
                    Store(req);
                    switched();
                });
                break;
            case WWWData.STATE.STATE_SUCCESS:
                Store(req);
                linked();
                break;
        }
    }

    /// <summary>Forgets this machine's settings and returns to the title.</summary>
    /// <param name="keepsLogin">The login id and the accepted terms stay.</param>
    public static void LogOut(bool keepsLogin)
    {
        PopupPlatformLogin.IsAnswer = !IsAvailable;
        Option.DeleteAll(isNotTempSave: keepsLogin);
        PushHandler.Instance.CancelAllLocalPush();
        WebConnector.Stop();
        SceneDirector.ChangeScene(SceneNames.Title, SceneDirector.LoadingType.FadeEffect);
    }

    /// <summary>As when the window closes, the last kills and goals still count: the change of scene waits for them.</summary>
    public static void ReturnToTitle()
    {
        SceneDirector.GetCurScene()?.ApplicationQuit();
        MissionProgressManager.Instance.Req();
        SceneDirector.ChangeScene(SceneNames.Title, SceneDirector.LoadingType.FadeEffect);
    }

    private static void Store(IntegrationReq req)
    {
        switch (req._integrationType)
        {
            case IntegrationReq.LoginType.GoogleSign:
                Global.GoogleID = req._integrationKey;
                break;
            case IntegrationReq.LoginType.AppleSign:
                Global.AppleID = req._integrationKey;
                break;
        }
    }
}
