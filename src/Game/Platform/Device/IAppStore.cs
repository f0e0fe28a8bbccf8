namespace Brimoth;

/// <summary>The shop from which the player has the game.</summary>
public interface IAppStore
{
    /// <summary>0 unknown, 1 none, 2 a newer version, 3 the game has begun one.</summary>
    Task<int> CheckUpdate();

    /// <summary>Gives the state of the installation.</summary>
    Task<int> StartUpdate(AOSInAppUpdate.UpdateState mode);

    Task<bool> CompleteUpdate();

    /// <summary>Asks the player what he thinks of the game. Fails when it can't.</summary>
    Task Review();
}

/// <summary>The game came without a shop: it is always the newest.</summary>
public sealed class NoAppStore : IAppStore
{
    private const int ThanksText = 58093;

    public Task<int> CheckUpdate() => Task.FromResult(AOSInAppUpdate.NotAvailable);

    public Task<int> StartUpdate(AOSInAppUpdate.UpdateState mode) => Task.FromException<int>(new NotSupportedException());

    public Task<bool> CompleteUpdate() => Task.FromResult(false);

    /// <summary>Whoever would have praised the game is thanked.</summary>
    public Task Review()
    {
        InstanceMsg.AddMsg(ThanksText);
        return Task.CompletedTask;
    }
}
