using System.Collections;
using System.Globalization;

namespace Brimoth;

/// <summary>
/// The first scene, and the one to which every failure returns. It puts the client back to a clean state, makes sure that
/// the server can be reached, and hands over to the login.
/// </summary>
public sealed class TitleScene : SceneBase
{
    private const string Unreachable = "Please check your network status. \nTap OK button to try reconnect.";
    private const int AlreadyOpenText = 100042;
    private const int TryAgainText = 100043;
    private const int DamagedText = 100044;
    private const int UnusableFolderText = 100045;
    private const int DiskFullText = 100046;
    private const int CopyText = 100047;
    private const string Stopped = "It was stopped.";

    /// <summary>Each step runs in the next frame.</summary>
    private const float StepDelay = 0;

    /// <summary>The probe has succeeded: a second answer must not initialise the scene again.</summary>
    private bool _abnormalCheck;

    protected override bool HasLetterBox => false;

    /// <summary>No quit box: there is nothing to leave yet.</summary>
    public override bool AndroidBackButton() => false;

    protected override void InitScene()
    {
        SceneDirector.Instance.InitSceneDirector();
        InitSceneStart();
        Option.SetOption(Option.OptionType.FirstOpenDateTime, Option.GetOption(
            Option.OptionType.FirstOpenDateTime, Util.GetCurrentTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)));

        TableManager.ClearData();
        DataContainer.Instance.ClearAssetBundleDataList();
        Reset();
        if (SceneDirector.GetPrevSceneName().Length > 0)
        {
            // At the start of the program the window shows the title by itself.
            ShowTitle();
        }

        StartRoutine(ConnectToServer());
    }

    /// <summary>Leaves nothing of the last account to the next one.</summary>
    internal static void Reset()
    {
        AutoRequest.CleanUp(isCheckCount: false);
        Option.InitOptionKey();
        WebConnector.Instance._isNetworkError = false;
        GachaManager.Instance.Init();
        Global.Instance.Init();
        WorldBossManager.Instance.Init();
        MyWorldBossRank.Forget();
        OpeningGreeter.Forget();
        BattleRecordManager.Instance._rewardRecord._playStageId = BattleRewardRecord.NoStage;
    }

    /// <summary>Finds the server, then asks it for its environment file.</summary>
    private IEnumerator ConnectToServer()
    {
        StartWatch.Step("server");
        if (GameStart.Options.FindServer is { } find)
        {
            // Pings go on. One that fails must not start the server anew while the player reads why it has ended.
            GameStart.SetServer("");
            var server = GameStart.FailedSearch ?? find();
            GameStart.FailedSearch = null;
            yield return server;
            if (!server.IsCompletedSuccessfully)
            {
                var problem = server.Exception?.GetBaseException();
                Log.Output.Error(problem?.Message ?? Stopped);
                ShowProblem(
                    () => problem is ServerStartException { Problem: StartProblem.AccountsDamaged, Path: var kept }
                        ? DescribeDamage(kept)
                        : Texts.Format(TryAgainText, Describe(problem)),
                    MsgBox.MSGBOXTYPE.MsgBox_Two, TryAgainOrQuit);
                yield break;
            }

            GameStart.SetServer(server.Result);
        }

        StartWatch.Step("network");
        WWWRequest.Check(EnvironmentAddress(), WWWResult);
    }

    /// <summary>The next start takes the last copy, if there is one.</summary>
    private static string DescribeDamage(string kept)
    {
        var copy = new FileInfo(Path.Combine(Path.GetDirectoryName(kept)!, ServerProcess.AccountsCopy));
        return Texts.Format(copy.Exists ? CopyText : DamagedText, Fold(kept), copy.LastWriteTime);
    }

    private static string Describe(Exception? problem) => problem switch
    {
        ServerStartException { Problem: StartProblem.AccountsInUse } => Texts.Get(AlreadyOpenText),
        ServerStartException { Problem: StartProblem.DiskFull } => Texts.Get(DiskFullText),
        ServerStartException { Path: var folder } => Texts.Format(UnusableFolderText, Fold(folder)),
        _ => problem?.Message ?? Stopped,
    };

    /// <summary>Labels break lines at spaces only, and would shrink a long path until nobody can read it.</summary>
    private static string Fold(string path)
    {
        const int maxLength = 40;
        var lines = new List<string> { "" };
        foreach (var part in path.Split(Path.DirectorySeparatorChar))
        {
            var next = lines[^1] + part + Path.DirectorySeparatorChar;
            if (next.Length > maxLength && lines[^1].Length > 0)
            {
                lines.Add(part + Path.DirectorySeparatorChar);
            }
            else
            {
                lines[^1] = next;
            }
        }

        return string.Join('\n', lines)[..^1];
    }

    private static string EnvironmentAddress()
    {
        var version = Version.Current;
        return ConfigLoader.Instance.GetConfigURL(
            ConfigLoader.eType.Envrionment, version.CLIENT_MAJOR_VERSION, version.CLIENT_MIDDLE_VERSION, version.CLIENT_MINOR_VERSION);
    }

    public void WWWResult(bool wwwResult)
    {
        if (!this.Alive() || _abnormalCheck)
        {
            return;
        }

        if (!wwwResult)
        {
            // A developer whose choice leads nowhere would never reach the picker again.
            var problem = GameStart.Options.IsDev ? $"No server answers at {EnvironmentAddress()}" : Unreachable;
            Option.SetOption(Option.OptionType.SelectedConfig, "");
            ShowProblem(() => problem, MsgBox.MSGBOXTYPE.MsgBox_One, CheckFailed);
        }
        else
        {
            _abnormalCheck = true;
            Invoke(InvokeInitScene, StepDelay);
        }
    }

    private void ShowTitle()
    {
        if (_root.Child("LoginScene") is null && ResManager.GetObject("Common/", "Prefab_LoginScene") is { } template)
        {
            var title = _root.AddChild(template);
            title.Name = "LoginScene";
            title.SetActive("State", false);
        }
    }

    /// <param name="text">Asked for once the built-in texts are loaded.</param>
    private void ShowProblem(Func<string> text, MsgBox.MSGBOXTYPE type, MsgBox.PopupMessage answered)
    {
        InitLanguageOption();
        TableManager.Instance.LoadCommonData();
        ShowTitle();
        MsgBox.Instance.Show(type, text(), answered);
    }

    public void CheckFailed(Node obj, UIButton btn) => SceneDirector.BackToTitle(obj);

    private static void TryAgainOrQuit(Node box, UIButton button)
    {
        if (button.Node.Name == "Yes")
        {
            SceneDirector.BackToTitle(box);
        }
        else
        {
            Util.GameQuit();
        }
    }

    private void InvokeInitScene()
    {
        StartWatch.Step("title");
        SoundManager.Instance.LoadSound();
        SceneDirector.BuildButtonMessage(_root, Message);
        InitLanguage();
        Invoke(MoveLoginScene, StepDelay);
        InitSceneEnd();
    }

    public void InitLanguage()
    {
        AnalyticsIntegration.Instance.LogLanguageOS(SupportLanguageList.GetLocale());
        InitLanguageOption();
        TableManager.Instance.LoadCommonData();
    }

    /// <summary>Settles the language of a first start.</summary>
    public static void InitLanguageOption()
    {
        var isNew = Option.GetLanguage() == SupportLanguage.Language.Unknown;
        SupportLanguageList.InitLanguageOption();
        if (isNew)
        {
            AnalyticsIntegration.Instance.LogLanguage(Option.GetLanguage().ToString());
        }
    }

    public void MoveLoginScene()
    {
        AnalyticsIntegration.Instance.Initialize();
        AnalyticsIntegration.Instance.LogComplete("open");
        Invoke(StartLogo, StepDelay);
    }

    private void StartLogo() => EndLogo(null);

    public void EndLogo(Node? obj) => SceneDirector.ChangeScene(SceneNames.Login, SceneDirector.LoadingType.Fade);

    public void ShowSkip() => _root.Child("Skip")?.SetActive(true);

    public bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Skip")
        {
            EndLogo(null);
            return true;
        }

        return false;
    }
}
