namespace Brimoth;

/// <summary>The operating system's permissions.</summary>
public interface IPermissionService
{
    bool IsGranted(string permission);

    /// <summary>Asks the player where the system wants that.</summary>
    Task<PermissionAnswer> Request(string permission);

    /// <summary>Opens the system's settings, for permanently denied permissions.</summary>
    void OpenSettings();
}

public enum PermissionAnswer
{
    /// <summary>Permanently: the system won't ask again.</summary>
    Denied = 0,
    Granted = 1,
    ShouldAsk = 2,
}
