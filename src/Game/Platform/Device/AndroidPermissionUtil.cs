/*
 * Checks the necessary permissions and calls the caller's delegate once all are granted.
 * InitPermission leads to CheckPermission, which goes straight to SuccessPermission or first shows
 * an explanation whose button starts the RequestAll routine. SuccessPermission then either ends
 * the walk or shows a second box, which leads back to CheckPermission or out to the system's
 * settings; OnResume picks the walk up again from there. The options keep what was asked and
 * refused between these steps.
 */
using System.Collections;

namespace Brimoth;

/// <summary>
/// Walks the player through the permissions: explains, asks, and sends him to the system's settings when he refused for good
/// what the game can't do without.
/// </summary>
public sealed class AndroidPermissionUtil : Component
{
    private const int ExplainText = 100023;
    private const int NeededText = 100029;
    private const float StepDelay = 0.1f;

    /// <summary>
    /// When this is empty, CheckNecessaryPerMission is true, so the delegate is called whatever the
    /// player answers.
    /// </summary>
    public List<Permission> _necessaryPermission = [];
    private PerMissionDelegate? _perMissionDelegate;
    private bool _isPermissionSetting;

    public delegate void PerMissionDelegate();

    public enum Permission
    {
        /// <summary>
        /// The member's name becomes part of the permission string and of the option key, so
        /// renaming it changes both. Max is the exclusive end of the loop in RequestAll.
        /// </summary>
        READ_EXTERNAL_STORAGE = 0,
        Max = 1,
    }

    private static IPermissionService Permissions => DeviceServices.Current.Permissions;

    /// <param name="del">Called once everything necessary is granted.</param>
    public void InitPermission(PerMissionDelegate del)
    {
        _perMissionDelegate = del;
        Invoke(CheckPermission, StepDelay);
    }

    private void CheckPermission()
    {
        // Granted permissions alone don't skip the explanation: RequestAll must also have run to
        // its end once.
        if (CheckNecessaryPerMission() && Option.GetOption(Option.OptionType.Android_Permission, "FALSE") != "FALSE")
        {
            Invoke(SuccessPermission, StepDelay);
        }
        else
        {
            ShowBox(MsgBox.MSGBOXTYPE.MsgBox_One_Big, ExplainText, callbackRequestPermission);
        }
    }

    private void RequestPermission() => StartRoutine(RequestAll());

    private IEnumerator RequestAll()
    {
        for (var permission = Permission.READ_EXTERNAL_STORAGE; permission < Permission.Max; permission++)
        {
            if (Permissions.IsGranted(ConvertPerMissionString(permission)))
            {
                continue;
            }

            var request = Permissions.Request(ConvertPerMissionString(permission));
            // The infinite timeout replaces the default of 10 seconds, so the routine waits as
            // long as the player takes to answer.
            yield return request.WaitForCompletion(float.PositiveInfinity);
            // A failed or cancelled request has no result to read; as ShouldAsk it isn't stored as
            // a permanent refusal.
            var answer = request.IsCompletedSuccessfully ? request.Result : PermissionAnswer.ShouldAsk;
            if (answer == PermissionAnswer.Denied && _necessaryPermission.Contains(permission))
            {
                Option.SetOption(ConvertPerMissionDeniedString(permission), "TRUE");
            }

            Log.Normal($"{permission} is Result {answer}");
        }

        Option.SetOption(Option.OptionType.Android_Permission, "TRUE");
        Invoke(SuccessPermission, StepDelay);
    }

    private void SuccessPermission()
    {
        if (CheckNecessaryPerMission())
        {
            _perMissionDelegate?.Invoke();
            return;
        }

        // A stored permanent refusal leads to the settings, since the system won't ask again;
        // otherwise the walk restarts at CheckPermission.
        ShowBox(
            MsgBox.MSGBOXTYPE.MsgBox_One,
            NeededText,
            CheckNecessaryPerMissionDenied() ? callbackRequestPermissionDenied : callbackRequestPermissionAgain);
    }

    private void callbackRequestPermission() => Invoke(RequestPermission, StepDelay);

    private void callbackRequestPermissionAgain() => Invoke(CheckPermission, StepDelay);

    private void callbackRequestPermissionDenied()
    {
        _isPermissionSetting = true;
        Permissions.OpenSettings();
    }

    public bool CheckNecessaryPerMission() =>
        _necessaryPermission.TrueForAll(static p => Permissions.IsGranted(ConvertPerMissionString(p)));

    public bool CheckNecessaryPerMissionDenied() =>
        _necessaryPermission.Exists(p => Option.GetOption(ConvertPerMissionDeniedString(p), "FALSE") == "TRUE");

    public static string ConvertPerMissionString(Permission permission) => $"android.permission.{permission}";

    public static string ConvertPerMissionDeniedString(Permission permission) => $"Option_NecessaryPerMissionDenied_{permission}";

    /// <summary>Back from the system's settings: something may be granted now.</summary>
    protected override void OnResume()
    {
        if (_isPermissionSetting)
        {
            // Cleared first, so that later resumes don't call the delegate again.
            _isPermissionSetting = false;
            Invoke(SuccessPermission, StepDelay);
        }
    }

    private static void ShowBox(MsgBox.MSGBOXTYPE type, int text, Action onPressed) =>
        MsgBox.Instance.Show(type, Texts.Get(text), (box, _) =>
        {
            onPressed();
            MsgBox.Instance.Close(box);
        });
}
