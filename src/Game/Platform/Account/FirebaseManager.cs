/*
 * Init runs the service's start as a routine, and only its success sets isInit, which opens the
 * way for SignInWithGoogle. That waits for the player in a second routine and sends the resulting
 * user to the game server as an integration request.
 */
using System.Collections;

namespace Brimoth;

/// <summary>Starts the sign-in service, and links the game's account to one there.</summary>
public sealed class FirebaseManager : KeptService<FirebaseManager>
{
    /// <summary>
    /// True from Init until the start routine has its result, so that repeated calls don't start
    /// the service twice.
    /// </summary>
    private bool isProcessing;

    /// <summary>Analytics wait for it too.</summary>
    public bool isInit { get; private set; }

    public void Init()
    {
        if (!isInit && !isProcessing)
        {
            isProcessing = true;
            StartRoutine(Start());
        }
    }

    private IEnumerator Start()
    {
        var start = DeviceServices.Current.SignIn.Start();
        yield return start.WaitForCompletion();
        // A start that failed, was cancelled or is still running leaves this false; with
        // isProcessing cleared, a later Init can try again.
        isInit = start.IsCompletedSuccessfully;
        isProcessing = false;
        Log.Normal(isInit ? "Firebase Init" : $"Could not resolve all Firebase dependencies: {start.Status}");
    }

    /// <summary>Asks for an outside account and offers it to the game server; the open screen gets the answer.</summary>
    public void SignInWithGoogle(bool linkWithCurrentAnonUser)
    {
        if (isInit)
        {
            StartRoutine(SignIn(linkWithCurrentAnonUser));
        }
    }

    private static IEnumerator SignIn(bool linkWithCurrentAnonUser)
    {
        var signIn = DeviceServices.Current.SignIn.SignIn(linkWithCurrentAnonUser);
        // No time limit, as the player may take long over the sign-in.
        yield return signIn.WaitForCompletion(float.PositiveInfinity);
        // Failure and cancelling are checked before Result, which would throw in both cases. The
        // task wraps its error, so the message comes from the inner exception.
        if (signIn.IsFaulted)
        {
            Log.Error($"The sign-in failed: {signIn.Exception.InnerException?.Message}");
        }
        else if (signIn.IsCanceled || signIn.Result is not { } user)
        {
            Log.Normal("The sign-in was cancelled.");
        }
        else
        {
            SendIntegrationGoogleSign(user);
        }
    }

    private static void SendIntegrationGoogleSign(SignInUser user)
    {
        var www = WebConnector.Add<WWWIntegration>();
        var req = www.GetReq();
        // AccountLink.Apply reads type and key back from the request to store the id under the
        // right account kind.
        req._integrationType = IntegrationReq.LoginType.GoogleSign;
        req._integrationKey = user.UserId;
        req._aosAuth = user.Token;
        www.Req();
    }
}
