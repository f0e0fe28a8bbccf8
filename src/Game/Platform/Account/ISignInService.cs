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
