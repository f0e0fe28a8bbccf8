namespace Brimoth;

/// <summary>What the system lets the game do.</summary>
public interface IPermissionService
{
    /// <summary>Asks the player where the system wants that.</summary>
    Task<bool> Request(string permission);
}

/// <summary>A desktop asks for none of these.</summary>
public sealed class AllPermissions : IPermissionService
{
    public Task<bool> Request(string permission) => Task.FromResult(true);
}

/// <summary>A question to the player about one permission.</summary>
public sealed class PermissionRequest
{
    private readonly Task<bool> _answer;
    private readonly double _end = App.Current.Time.RealNow + OutsideAnswer.Patience;

    private PermissionRequest(string permission) => _answer = DeviceServices.Current.Permissions.Request(permission);

    /// <summary>For notices on the desktop.</summary>
    public static PermissionRequest Notifications() => new("android.permission.POST_NOTIFICATIONS");

    /// <summary>Not answered yet. A service that stays silent counts as a refusal after a while.</summary>
    public bool IsPending => !_answer.IsCompleted && App.Current.Time.RealNow < _end;

    public bool IsAllowed => _answer is { IsCompletedSuccessfully: true, Result: true };
}
