namespace Brimoth;

/// <summary>Offers to link the game's account to an external sign-in, or to continue as a guest.</summary>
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

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Parent?.Name)
        {
            case "Google":
                FirebaseManager.Instance.SignInWithGoogle(linkWithCurrentAnonUser: false);
                return true;
            case "Guest":
                MsgBox.Confirm(GuestText, Login);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The answer to the request to link the account.</summary>
    public void IntegrationAck(IntegrationReq req, IntegrationAck ack) => AccountLink.Apply(req, ack, linked: Login, switched: Login);

    private void Login()
    {
        Global.Instance.LoginToServer();
        Close();
    }
}
