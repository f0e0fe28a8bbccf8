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
