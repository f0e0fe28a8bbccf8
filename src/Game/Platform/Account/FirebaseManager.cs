using System.Collections;

namespace Brimoth;

/// <summary>Signs in with an external account, so that the game can be restored on another machine.</summary>
public interface ISignInService
{
    /// <summary>Fails when the machine can't do it.</summary>
    Task Start();

    /// <summary>Null when the player cancelled.</summary>
    Task<SignInUser?> SignIn(bool linkWithCurrentAnonUser);
}

/// <param name="UserId">At the sign-in service.</param>
/// <param name="Token">Proof for the game server. It goes into no log.</param>
public sealed record SignInUser(string UserId, string Token);

/// <summary>There is no outside account here; every player is a guest.</summary>
public sealed class NoSignIn : ISignInService
{
    public Task Start() => Task.CompletedTask;

    public Task<SignInUser?> SignIn(bool linkWithCurrentAnonUser) => Task.FromResult<SignInUser?>(null);
}

/// <summary>Starts the sign-in service, and links the game's account to one there.</summary>
public sealed class FirebaseManager : KeptService<FirebaseManager>
{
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
        yield return signIn.WaitForCompletion(float.PositiveInfinity);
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
            var www = WebConnector.Add<WWWIntegration>();
            var req = www.GetReq();
            req._integrationType = IntegrationReq.LoginType.GoogleSign;
            req._integrationKey = user.UserId;
            req._aosAuth = user.Token;
            www.Req();
        }
    }
}
