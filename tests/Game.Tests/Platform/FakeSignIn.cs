namespace Brimoth.Game.Tests;

/// <summary>A sign-in service at which the player always signs in.</summary>
internal sealed class FakeSignIn : ISignInService
{
    public Task Start() => Task.CompletedTask;

    public Task<SignInUser?> SignIn(bool linkWithCurrentAnonUser) => Task.FromResult<SignInUser?>(new("google id", "secret token"));
}
