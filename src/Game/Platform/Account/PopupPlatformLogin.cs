namespace Brimoth;

/// <summary>Offers to link the game's account to an outside one, or to go on as a guest.</summary>
public sealed class PopupPlatformLogin : PopupBase
{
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
    public void IntegrationAck(IntegrationReq req, IntegrationAck ack) => AccountLink.Apply(req, ack, linked: Login, switched: Login);

    private void Login()
    {
        Global.Instance.LoginToServer();
        Close();
    }
}
