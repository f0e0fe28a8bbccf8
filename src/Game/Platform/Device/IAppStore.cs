namespace Brimoth;

/// <summary>The store from which the game was installed.</summary>
public interface IAppStore
{
    /// <summary>0 unknown, 1 none, 2 a newer version, 3 the game has begun one.</summary>
    Task<int> CheckUpdate();

    /// <summary>Gives the state of the installation.</summary>
    Task<int> StartUpdate(AOSInAppUpdate.UpdateState mode);

    Task<bool> CompleteUpdate();

    /// <summary>Asks the player for a review. Fails when the store can't.</summary>
    Task Review();
}

/// <summary>For a game installed without a store: it is always up to date.</summary>
public sealed class NoAppStore : IAppStore
{
    private const int ThanksText = 58093;

    public Task<int> CheckUpdate() => Task.FromResult(AOSInAppUpdate.NotAvailable);

    public Task<int> StartUpdate(AOSInAppUpdate.UpdateState mode) => Task.FromException<int>(new NotSupportedException());

    public Task<bool> CompleteUpdate() => Task.FromResult(false);

    /// <summary>There is no store to review in, so the player only gets a thank-you.</summary>
    public Task Review()
    {
        InstanceMsg.AddMsg(ThanksText);
        return Task.CompletedTask;
    }
}
