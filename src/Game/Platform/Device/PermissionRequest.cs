namespace Brimoth;

/// <summary>A question to the player about one permission.</summary>
public sealed class PermissionRequest
{
    private readonly Task<PermissionAnswer> _answer;
    private readonly double _end = Time.RealNow + ServiceWait.Timeout;

    public PermissionRequest(string permission) => _answer = DeviceServices.Current.Permissions.Request(permission);

    /// <summary>For notices on the desktop.</summary>
    public static PermissionRequest Notifications() => new("android.permission.POST_NOTIFICATIONS");

    /// <summary>Not answered yet. A service that stays silent counts as a refusal after a while.</summary>
    public bool IsPending => !_answer.IsCompleted && Time.RealNow < _end;

    public PermissionAnswer Answer => _answer.IsCompletedSuccessfully ? _answer.Result : PermissionAnswer.Denied;
}
