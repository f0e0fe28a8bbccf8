namespace Brimoth;

/// <summary>The application's events and the back key.</summary>
public sealed partial class SceneDirector
{
    private const int QuitText = 100008;

    /// <summary>Depth of the box that offers to quit: above everything but locks.</summary>
    private const int QuitBoxDepth = 200010;

    /// <summary>While nobody is looking, only one frame in this many is drawn.</summary>
    internal const int SparseFrames = 3;

    protected override void OnUpdate()
    {
        // Nobody would see what it opens below the sleep cover, the loading overlay or a fade.
        if (App.Input.BackReleased && !SleepMode.IsAsleep && !IsBetweenScenes)
        {
            Back();
        }
    }

    /// <summary>
    /// Tried in turn: ad break, box, a cover that takes all presses, tutorial, popup, menu list, scene. If none takes the key, it
    /// offers to quit. A story hides popups and menu, so they don't get the key.
    /// </summary>
    private void Back()
    {
        var scene = GetCurScene();
        if (AdBreak.Back()
            || MsgBox.Instance.CloseTopMsg()
            || PopupManager.IsOpen<PopupLock>()
            || PopupManager.IsOpen<PopupWait>()
            || Tutorial.CloseTutorial()
            || (!ScenarioManager.IsPlaying
                && (PopupManager.Instance.CloseTopPopup() || scene?._attachTopUI?.CheckEscapeMenu() == true))
            || scene?.AndroidBackButton() == false)
        {
            return;
        }

        App.Preferences.SaveIfChanged();
        if (MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, Texts.Get(QuitText), callBackQuit) is { } box)
        {
            MsgBox.Instance.ChangeDepth(box, QuitBoxDepth);
        }
    }

    private void callBackQuit(Node box, UIButton button)
    {
        if (button.Node.Name == "Yes")
        {
            Util.GameQuit();
        }

        MsgBox.Instance.Close(box);
    }

    protected override void OnPause()
    {
        GetCurScene()?.PauseScene();
        App.DrawInterval = SparseFrames;
    }

    protected override void OnResume()
    {
        GetCurScene()?.ResumeScene();
        App.DrawInterval = SleepMode.IsAsleep ? SparseFrames : 1;
    }

    protected override void OnQuit() => GetCurScene()?.ApplicationQuit();
}
