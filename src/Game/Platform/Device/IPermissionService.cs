namespace Brimoth;

/// <summary>What the system lets the game do.</summary>
public interface IPermissionService
{
    bool IsGranted(string permission);

    /// <summary>Asks the player where the system wants that.</summary>
    Task<PermissionAnswer> Request(string permission);

    /// <summary>The system's own page, for what was refused for good.</summary>
    void OpenSettings();
}

public enum PermissionAnswer
{
    /// <summary>For good: the system won't ask again.</summary>
    Denied = 0,
    Granted = 1,
    ShouldAsk = 2,
}

/// <summary>A desktop asks for none of these.</summary>
public sealed class AllPermissions : IPermissionService
{
    public bool IsGranted(string permission) => true;

    public Task<PermissionAnswer> Request(string permission) => Task.FromResult(PermissionAnswer.Granted);

    public void OpenSettings() { }
}
