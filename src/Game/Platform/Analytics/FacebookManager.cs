namespace Brimoth;

/// <summary>The app-event service, which gets the funnel's completed steps and battle results once it is started.</summary>
public sealed class FacebookManager : KeptService<FacebookManager>
{
    private bool _isInitFacebook;

    public void InitFacebook() => _isInitFacebook = true;

    public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        if (_isInitFacebook)
        {
            DeviceServices.Current.Facebook.LogEvent(name, fields);
        }
    }
}
