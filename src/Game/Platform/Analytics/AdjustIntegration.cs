/*
 * Shapes the attribution events and passes them through Track, which sends only between
 * StartSession and StopSession. Nothing is queued, so an event outside a session is lost for good.
 * Ids and numbers are sent as text.
 */
namespace Brimoth;

/// <summary>The attribution service. Its events carry the player's id, and are dropped outside a session.</summary>
public sealed class AdjustIntegration
{
    private bool _isSessionRunning;

    /// <summary>
    /// Read anew for each event, and before Track tests the session: the user must exist even when
    /// the event is then dropped.
    /// </summary>
    private static (string, object) UserId => ("user_id", $"{Global.Instance._User._id}");

    public void StartSession() => _isSessionRunning = true;

    public void StopSession() => _isSessionRunning = false;

    public void LogUserLevel(int userLevel) => Track("user_level", UserId, ("user_level", $"{userLevel}"));

    public void LogAdShowEvent(string adPlatform, string adType) => Track("ad_show", ("adPlatform", adPlatform), ("adType", adType), UserId);

    public void LogAdClickEvent(string adPlatform, string adType) => Track("ad_click", ("adPlatform", adPlatform), ("adType", adType), UserId);

    public void LogTutorial(int tutorialId) => Track("tutorial", UserId, ("tutorial_id", $"{tutorialId}"));

    /// <param name="day">Days since the account was created.</param>
    public void LogDetailUV(int day) => Track("day", UserId, ("day", $"{day}"));

    private void Track(string name, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        if (_isSessionRunning)
        {
            DeviceServices.Current.Adjust.LogEvent(name, fields);
        }
    }
}
