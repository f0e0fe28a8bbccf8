/*
 * Answers calls for advertisements, app updates, reviews and the name popup locally: starting the
 * advertisements only sets a flag and has the current scene run CheckPolicyAgree shortly after,
 * update checks report fixed values, and the other two do nothing.
 */
namespace Brimoth;
public sealed class AdsIntegration { public static AdsIntegration Instance = new(); bool initialize; public bool IsInit()=>initialize; public void Init() { initialize = true; SceneDirector.GetCurScene()?.Invoke("CheckPolicyAgree", 0.1f); } }
public sealed class AOSInAppUpdate
{
    public enum UpdateState { None, Immediate, Flexible }
    public delegate void CheckForUpdateDelegate(UpdateState updateState, bool infoIsSuccessful, int updateAvailability, bool updateIsSuccessful, int appUpdateStatus);
    public static AOSInAppUpdate Instance { get; } = new();
    /// <summary>
    /// The callback runs before this returns, so the caller must be ready for it.
    /// </summary>
    public void StartCheckForUpdateImmediate(CheckForUpdateDelegate del) => del(UpdateState.Immediate, true, 1, false, 0);
    public void StartCheckForUpdateFlexible(CheckForUpdateDelegate del) => del(UpdateState.Flexible, true, 1, false, 0);
}
public sealed class AOSInAppReview { public static void Request(string u) {} }
public sealed class PopupNameInput : PopupBase { public void InitPopup(bool close) {} }
