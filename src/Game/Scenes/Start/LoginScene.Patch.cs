/*
 * Runs the patch step between the version check and the loading of the tables. CheckPatch passes
 * the addresses from the environment file to DataContainer and lets PatchManager look for missing
 * bundles; callBackPatch then reacts to the states it reports. If something is missing, a box asks
 * the player, and a Yes or the end of the timer starts the download. The END state opens the
 * bundles, which leads on to DataLoad, while an error shows a box that returns to the title.
 */
namespace Brimoth;

/// <summary>The patch step: finds the missing bundles, asks before the download, and opens them.</summary>
public sealed partial class LoginScene
{
    private const int AskText = 100013;
    private const int KilobytesText = 100014;
    private const int MegabytesText = 100015;
    private const int AskTitle = 100016;
    private const int ShortTimeText = 100017;
    private const int MinutesText = 100018;
    private const int PatchErrorText = 100019;
    private const int Kilobyte = 1024;
    private const int Megabyte = 1024 * Kilobyte;
    private const int Minute = 60;

    /// <summary>Seconds until the download starts by itself.</summary>
    private const float AskTimeout = 600;

    /// <summary>
    /// Kept for ForceUpdatePatch, which a timer calls and which therefore gets no box passed in.
    /// </summary>
    private Node? _popupPatch;
    private int _patchProgress;

    public static string GetPatchBaseDownLoadURL() => Config.GetEnvironmentConfig("PATCH_BASE_URL");

    public static string GetTargetPlatformDownLoadURL() => Config.GetEnvironmentConfig("PATH_ANDROID");

    /// <summary>
    /// Reads the environment file's settings, so it may run only after EndEnvironment has stored
    /// them.
    /// </summary>
    private void CheckPatch()
    {
        StartWatch.Step("patch list");
        Log.Normal("Check Patch");
        DataContainer.Instance.InitAssetBundleURL(
            GetPatchBaseDownLoadURL(),
            GetTargetPlatformDownLoadURL(),
            Config.GetEnvironmentConfig("PATH_MANIFEST_ANDROID"),
            Config.GetEnvironmentConfig("LOCAL_RESOURCE_USE") == "1");
        PatchManager.Instance.CheckPatchInfo(callBackPatch);
    }

    public void callBackPatch(PatchManager.PATCH_STATE state)
    {
        Log.Normal($"callBackPatch() state : {state}");
        switch (state)
        {
            case PatchManager.PATCH_STATE.GET_PATCH_CHECK:
                // With nothing to fetch the patcher reports its end by itself.
                if (PatchManager.Instance.CheckExistPatch())
                {
                    AskForPatch();
                }

                break;
            case PatchManager.PATCH_STATE.END:
                Log.Normal("Finish Patch");
                AnalyticsIntegration.Instance.LogComplete("patch");
                Invoke(PreLoadAssetBundle, StepDelay);
                break;
            // This state and those with a higher value count as errors; a state that matches no
            // case is only logged.
            case >= PatchManager.PATCH_STATE.ERROR_PATCHINFO:
                Log.Output.Error($"Patch Error : {state}");
                ShowPatchError();
                break;
        }
    }

    private void AskForPatch()
    {
        var size = PatchManager.Instance._downloadSize;
        var seconds = PatchManager.Instance.GetDownLoadTime();
        // A size of 1,048,576 is already shown as 1 megabyte; anything below is divided by 1,024
        // for the kilobyte text.
        var sizeText = size >= Megabyte ? Texts.Format(MegabytesText, size / Megabyte) : Texts.Format(KilobytesText, size / Kilobyte);
        // Exactly 60 seconds still gets the short text; 120 seconds give 2 minutes.
        var timeText = seconds > Minute ? Texts.Format(MinutesText, seconds / Minute) : Texts.Get(ShortTimeText);
        if (MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, Texts.Format(AskText, sizeText, timeText), GotoUpdatePatch) is { } box)
        {
            MsgBox.Instance.ChangeNotice(box, AskTitle);
            _popupPatch = box;
            Invoke(ForceUpdatePatch, AskTimeout);
        }
    }

    public void GotoUpdatePatch(Node obj, UIButton btn)
    {
        // Without this the timer would start the download again after the player has answered.
        CancelInvoke(ForceUpdatePatch);
        if (btn.Node.Name == "Yes")
        {
            UpdatePatch();
            MsgBox.Instance.Close(obj);
        }
        else
        {
            SceneDirector.BackToTitle(obj);
        }
    }

    private void ForceUpdatePatch()
    {
        UpdatePatch();
        MsgBox.Instance.Close(_popupPatch);
    }

    private static void UpdatePatch()
    {
        StartWatch.Step(StartWatch.DownloadStep);
        PatchManager.Instance.UpdatePatch();
    }

    public void FailedPatch(Node obj, UIButton btn) => SceneDirector.BackToTitle(obj);

    private void PreLoadAssetBundle()
    {
        StartWatch.Step("bundles");
        Log.Normal("LoginScene.PreLoadAssetBundle()");
        DataContainer.Instance.PreLoadAssetBundleStart(DataLoad);
    }

    /// <summary>
    /// DataLoad uses this box too, for bundles and tables that fail to load.
    /// </summary>
    private void ShowPatchError() => MsgBox.Instance.ShowProblem(
        Texts.Get(PatchManager.Instance.IsDiskFull ? Texts.DiskFull : PatchErrorText), FailedPatch);

    /// <summary>
    /// Makes StartWatch measure how long the progress stands still, not how long the download
    /// takes: ten minutes are fine as long as the number changes within every 40 seconds.
    /// </summary>
    protected override void OnUpdate()
    {
        if (StartWatch.Current != StartWatch.DownloadStep)
        {
            return;
        }

        // Progress resets the stall timer.
        var progress = PatchManager.Instance.GetCurrentPatchProgress();
        if (progress != _patchProgress)
        {
            _patchProgress = progress;
            StartWatch.Step(StartWatch.DownloadStep);
        }
    }
}
