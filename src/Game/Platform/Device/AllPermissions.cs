namespace Brimoth;

/// <summary>A desktop asks for none of these.</summary>
public sealed class AllPermissions : IPermissionService
{
    public bool IsGranted(string permission) => true;

    public Task<PermissionAnswer> Request(string permission) => Task.FromResult(PermissionAnswer.Granted);

    public void OpenSettings() { }
}
