namespace Brimoth;

/// <summary>There is no external sign-in here; every player is a guest.</summary>
public sealed class NoSignIn : ISignInService
{
    public Task Start() => Task.CompletedTask;

    public Task<SignInUser?> SignIn(bool linkWithCurrentAnonUser) => Task.FromResult<SignInUser?>(null);
}
