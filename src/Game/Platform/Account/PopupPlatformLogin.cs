namespace Brimoth;

/// <summary>Offers to link the game's account to an outside one, or to go on as a guest.</summary>
public sealed class PopupPlatformLogin : PopupBase
{
    private const int AlreadyLinkedText = 45509;
    private const int SwitchAccountText = 45510;
    private const int GuestText = 45513;

    /// <summary>The screen was shown in this run. True from the start where there is nothing to link to.</summary>
    public static bool IsAnswer { get; set; } = true;

    public void InitPopup()
    {
        IsAnswer = true;
        Node.RequireBelow("State").ShowOnly("AOS");
    }

    public override void Message(UIButton btn)
    {
        switch (btn.Node.Parent?.Name)
        {
            case "Google":
                FirebaseManager.Instance.SignInWithGoogle(linkWithCurrentAnonUser: false);
                break;
            case "Guest":
                MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, GuestText, CallBackGuestLogin);
                break;
        }
    }

    public void CallBackGuestLogin(Node box, UIButton button)
    {
        MsgBox.Instance.Close(box);
        if (button.Node.Name == "Yes")
        {
            Login();
        }
    }

    /// <summary>What the game server says to the outside account.</summary>
    public void IntegrationAck(IntegrationReq req, IntegrationAck ack)
    {
        switch (ack._result)
        {
            case WWWData.STATE.STATE_ALREADY_PLATFORM_INTEGRATION_SELF:
                MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, AlreadyLinkedText);
                break;

            // A guest's login id is the only way to his account: it is not given up without a word from him.
            case WWWData.STATE.STATE_ALREADY_PLATFORM_INTEGRATION:
                MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, SwitchAccountText, (box, button) =>
                {
                    MsgBox.Instance.Close(box);
                    if (button.Node.Name == "Yes" && this.Alive())
                    {
                        PushHandler.Instance.CancelAllLocalPush();
                        Global.LoginID = ack._baseKey;
                        Link(req, isOnly: true);
                        Login();
                    }
                });
                break;
            case WWWData.STATE.STATE_SUCCESS:
                Link(req, isOnly: false);
                Login();
                break;
        }
    }

    private static void Link(IntegrationReq req, bool isOnly)
    {
        if (isOnly)
        {
            Global.GoogleID = Global.AppleID = "";
        }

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

    private void Login()
    {
        Global.Instance.LoginToServer();
        Close();
    }
}
