namespace Brimoth;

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
