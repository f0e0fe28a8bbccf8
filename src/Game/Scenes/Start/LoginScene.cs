/*
 * Leads from the title to the login as a chain in which a step names itself to StartWatch, does
 * its work and hands on through Invoke, a callback or a coroutine. EnterScene starts the chain
 * with the environment file. The order matters, because later steps read settings, addresses and
 * tables that earlier ones have stored. Answers may arrive after the scene is gone, so the
 * callbacks for downloads, store updates and bundles test Alive before they act. A step that
 * cannot go on shows a box or popup and schedules nothing further.
 */
using System.Collections;
using System.Globalization;

namespace Brimoth;

/// <summary>
/// The login sequence, one step after another: configuration, version, patches, tables, permission, maintenance,
/// advertising, terms, login. A line under the logo tells which step runs; every failure leads back to the title scene.
/// </summary>
public sealed partial class LoginScene : SceneBase, ILoginSteps
{
    /// <summary>One frame only: showing the status line is not worth a delay.</summary>
    private const float StepDelay = 0;

    // The store's codes for the availability and the status of an update
    private const int UpdateAvailable = 2;
    private const int UpdateInProgress = 3;
    private const int StatusPending = 1;
    private const int StatusDownloaded = 3;
    private const int StatusInstalled = 5;

    // Numbers of common texts
    private const int GettingReadyText = 100002;
    private const int ConnectingText = 100003;
    private const int VersionText = 100004;
    private const int TooOldText = 100020;
    private const int NoConfigText = 100022;
    private const int MaintenanceText = 100024;
    private const int StartingText = 100025;

    /// <summary>Developer tools are on.</summary>
    public static bool _isDebug;

    /// <summary>
    /// InitScene fills both nodes, so nothing may use them before it has run.
    /// </summary>
    private Node _login = null!;
    private Node _serverSelect = null!;
    /// <summary>
    /// Null until EnterScene has found the label; ChangeStateLabel tests for that and skips the
    /// text.
    /// </summary>
    private UILabel? _loginState;
    /// <summary>
    /// True only from StartLogin until Login. Message ignores button presses outside that span, so
    /// a second press on "Start" cannot log in twice.
    /// </summary>
    private bool _isPossibleLogin;

    /// <summary>No quit box while the login runs.</summary>
    public override bool AndroidBackButton() => false;

    protected override void InitScene()
    {
        InitSceneStart();
        _isDebug = GameStart.Options.IsDev;
        _login = _root.AddTemplate("Common/", "Prefab_LoginScene");
        _login.Name = "LoginScene";
        _serverSelect = _login.Require("ServerSelect");
        // Stays hidden until StartLogin decides whether the player has to choose a server.
        _serverSelect.SetActive(false);
        _login.SetActive("Developer", _isDebug);

        _login.SetText("Version", $"{Util.GetVersion()}{Util.GetBuildNumber()}");

        FitBackdrop();
        ShowLogo();
        InitSceneEnd();
    }

    /// <summary>
    /// An axis takes the letter box's active size only if the box is set for that axis; otherwise,
    /// and without a box, it gets the full size from Define.
    /// </summary>
    private void FitBackdrop()
    {
        var backdrop = _login.Require<UITexture>("BG");
        var box = GetLetterBox();
        backdrop.Width = box is { _isHorizontal: true } ? box.GetLetterBoxActiveSize() : Define.SCREEN_WIDTH;
        backdrop.Height = box is { _isVertical: true } ? box.GetLetterBoxActiveSize() : Define.SCREEN_HEIGHT;
    }

    private void ShowLogo()
    {
        // Both Chinese variants share one logo, and a language without an arm of its own gets the
        // English one.
        var logo = Option.GetLanguage() switch
        {
            SupportLanguage.Language.Chinese or SupportLanguage.Language.Chinese_Simple => "logo_tw",
            SupportLanguage.Language.Korean => "logo_kr",
            SupportLanguage.Language.Japanese => "logo_jp",
            _ => "logo_en",
        };
        // If the picture is not found, the texture of the template stays.
        if (ResManager.GetTexture2D("Common/Title/", logo) is { } picture)
        {
            _login.Require<UITexture>("Title").Texture = picture;
        }
    }

    public override void EnterScene()
    {
        EnterSceneStart();
        SoundManager.Instance.PlayBGM(Sound.BGM___Title_BGM);
        SceneDirector.BuildButtonMessage(_login, Message);
        // Must come before ChangeStateLabel, which would otherwise find no label and leave the
        // first text out.
        _loginState = _login.Require<UILabel>("State/Label");
        _login.Require<ServerSelect>("Developer/ServerList").init();
        ChangeStateLabel(GettingReadyText);
        StartWatch.Step("environment file");
        ConfigLoader.Instance.GetDownLoadConfig(ConfigLoader.eType.Envrionment, EndEnvironment);
        EnterSceneEnd();
    }

    /// <summary>Shows a common text on the line under the logo; does nothing in another scene.</summary>
    public static void ChangeStateLabel(int languageID)
    {
        if (SceneDirector.GetCurScene() is LoginScene { _loginState: { } label })
        {
            label.Text = Texts.Get(languageID);
        }
    }

    // ---- Configuration files

    public void EndEnvironment(bool isResult, string strResult)
    {
        // Once the file is stored, GetEnvironmentConfig can serve the version, patch, maintenance
        // and terms steps.
        Log.Normal($"Finish Download Environment Result - {isResult}");
        if (Accept(isResult, () => Config.InitEnvironmentConfig(strResult)))
        {
            StartWatch.Step("partial connection file");
            ConfigLoader.Instance.GetDownLoadParticialConnectConfig(EndParticialConnectConfig);
        }
    }

    /// <summary>The one file that may be missing.</summary>
    public void EndParticialConnectConfig(bool isResult, string strResult)
    {
        Log.Normal($"Finish Download EndParticialConnectConfig Result - {isResult}");
        // Accept is not used here, because it would end the login after a failed download. A
        // failed or empty file is skipped, and the checksums are requested either way.
        if (this.Alive())
        {
            if (isResult && strResult.Length > 0)
            {
                Config.InitParticialConnectConfig(strResult);
            }

            StartWatch.Step("checksums");
            ConfigLoader.Instance.GetAssetBundleCRCConfig(EndAssetBundleCRCConfig);
        }
    }

    public void EndAssetBundleCRCConfig(bool isResult, string strResult)
    {
        Log.Normal($"Finish Download EndAssetBundleCRCConfig Result - {isResult}");
        if (Accept(isResult, () => Config.InitAssetCRCConfig(strResult)))
        {
            // Reads the dictionary after the file has been stored, and hands it over before
            // CheckPatch starts.
            PatchManager.Instance.SetCRC(Config._dicAssetCRCConfig);
            StartWatch.Step("connection file");
            ConfigLoader.Instance.GetDownLoadConfig(ConfigLoader.eType.Connect, EndConnectConfig);
        }
    }

    public void EndConnectConfig(bool isResult, string strResult)
    {
        Log.Normal($"Finish Download ConnectConfig Result - {isResult}");
        if (Accept(isResult, () => Config.InitConnectConfig(strResult)))
        {
            // Reads the connection file just stored and gives WebConnector its addresses, so it
            // comes before the ping checker. It also sets the server fields that StartLogin tests
            // later.
            SetConnectInfo();
            WebConnector.AttachPingChecker();
            Log.Normal("Start Facebook Init");
            Invoke(SuccessFacebookInit, StepDelay);
        }
    }

    /// <summary>Stores a downloaded file. False after a failed download, which ends the login, or once the scene is gone.</summary>
    private bool Accept(bool isResult, Action store)
    {
        // Tested before the result, so that a late answer neither overwrites settings nor opens a
        // box over another scene.
        if (!this.Alive())
        {
            return false;
        }

        if (isResult)
        {
            store();
        }
        else
        {
            MsgBox.Instance.ShowProblem(Texts.Get(NoConfigText), FailedEnvironment);
        }

        return isResult;
    }

    public void FailedEnvironment(Node obj, UIButton btn) => SceneDirector.BackToTitle(obj);

    // ---- Version

    private void SuccessFacebookInit()
    {
        // No Facebook call stands between this log line and the one before it; the method only
        // moves on to the version check.
        Log.Normal("Finish Facebook Init");
        ChangeStateLabel(ConnectingText);
        Invoke(CheckClientVersion, StepDelay);
    }

    private void CheckClientVersion()
    {
        StartWatch.Step("version");
        Log.Normal("Check Client Version");
        ChangeStateLabel(VersionText);
        var logLevel = (Log.EnableMinLevel)Config.GetEnvironmentConfig("CLIENT_LOG_FLAG", 0);
        // The number comes from a file and the cast does not check it, so a value outside None to
        // Error falls back to None.
        Log.SetEnableMinLevel(logLevel is >= Log.EnableMinLevel.None and <= Log.EnableMinLevel.Error ? logLevel : Log.EnableMinLevel.None);

        var own = Version.Current.CLIENT_FORCED_VERSION;
        // A missing or malformed setting yields the own version, and a number is never less than
        // itself, so nothing is forced. With an own version of 12, a setting of 13 forces the
        // update, while 12 or 11 does not.
        if (own < EnvironmentNumber("CLIENT_FORCED_VERSION", own))
        {
            AOSInAppUpdate.Instance.StartCheckForUpdateImmediate(OnCheckForUpdate);
        }
        else if (Config.GetEnvironmentConfig("USING_INAPPUPDATE_FLEXIBLE") == "1")
        {
            AOSInAppUpdate.Instance.StartCheckForUpdateFlexible(OnCheckForUpdate);
        }
        else
        {
            Invoke(CheckPatch, StepDelay);
        }
    }

    /// <summary>Where the store's own update flow has taken over, the login stops here.</summary>
    public void OnCheckForUpdate(
        AOSInAppUpdate.UpdateState updateState, bool infoIsSuccessful, int updateAvailability, bool updateIsSuccessful, int appUpdateStatus)
    {
        if (!this.Alive())
        {
            return;
        }

        // Both store queries must have succeeded before their codes count.
        var hasUpdate = infoIsSuccessful && updateIsSuccessful;
        var isUnderWay = appUpdateStatus is StatusPending or StatusDownloaded or StatusInstalled;
        switch (updateState)
        {
            // The guarded cases must stand before the plain ones for the same state. The "or"
            // belongs to the pattern, so hasUpdate is required for both codes: after a failed
            // query even code 3 falls through to the box below.
            case AOSInAppUpdate.UpdateState.Immediate when hasUpdate && updateAvailability is UpdateAvailable or UpdateInProgress:
            case AOSInAppUpdate.UpdateState.Flexible when hasUpdate && isUnderWay:
                break;
            // A flexible update is optional, so the login goes on when none is under way, also
            // after a failed query.
            case AOSInAppUpdate.UpdateState.Flexible:
                Invoke(CheckPatch, StepDelay);
                break;
            // The forced update could not be started. CheckPatch is not scheduled, so the player
            // gets no further than the link to the download page.
            case AOSInAppUpdate.UpdateState.Immediate:
                MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, Texts.Get(TooOldText), MoveDownLoadPage);
                break;
        }
    }

    /// <summary>The box stays open, as this version may not log in.</summary>
    public void MoveDownLoadPage(Node obj, UIButton btn) => App.Device.Open(Config.GetEnvironmentConfig("DOWNLOAD_PAGE_ANDROID"));

    /// <summary>An integer setting; a malformed one is logged and counts as absent.</summary>
    private static int EnvironmentNumber(string key, int absent)
    {
        var text = Config.GetEnvironmentConfig(key);
        // Accepts whole numbers only: "1.5" with an absent value of 1 is logged and returns 1,
        // while an empty text returns 1 without a log entry.
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var value))
        {
            return value;
        }

        if (text.Length > 0)
        {
            Log.Output.Error($"{key} is no whole number: \"{text}\". It counts as {absent}.");
        }

        return absent;
    }

    // ---- Tables

    /// <summary>The bundles are open, or have failed to.</summary>
    public void DataLoad()
    {
        // PreLoadAssetBundle passes this method on as a callback, which may come after the player
        // has left the scene.
        if (!this.Alive())
        {
            return;
        }

        StartWatch.Step("tables");
        Log.Normal("DataLoad");
        // Ends the step before any table is read if a bundle did not open.
        if (DataContainer.Instance.DropFailedBundles())
        {
            ShowPatchError();
            return;
        }

        // Any exception from LoadData ends the login with the patch error box. Its answer leads to
        // the title scene, which clears the tables and the bundle list, so the next attempt starts
        // afresh.
        try
        {
            TableManager.Instance.LoadData();
        }
        catch (Exception)
        {
            // The table manager has logged the table and the row.
            ShowPatchError();
            return;
        }

        Version.Current.XML_CRC = PatchManager.Instance.GetAssetBundleCRC("xmlconvert");
        ChangeStateLabel(StartingText);
        // Must follow LoadData, and runs only when that has succeeded.
        StartServices();
        StartRoutine(RequestNotificationPermission());
    }

    /// <summary>What needs the tables, before anybody signs in.</summary>
    internal static void StartServices()
    {
        PartyManager.Instance.Init();
        FirebaseManager.Instance.Init();
        CrashReportIntegration.Instance.Initialize();
        PushHandler.Instance.Initialize();
    }

    // ---- Gates

    public IEnumerator RequestNotificationPermission()
    {
        StartWatch.Step("permission");
        var request = PermissionRequest.Notifications();
        // Looks again in each frame until the request is settled. The outcome is not read, so a
        // refusal leads to the next step as well.
        while (request.IsPending)
        {
            yield return null;
        }

        Invoke(CheckMainternance, StepDelay);
    }

    private void CheckMainternance()
    {
        StartWatch.Step("maintenance");
        var now = Util.GetCurrentTime();
        // Both times must be readable, otherwise there is no maintenance. The limits are
        // inclusive: with a window from 02:00 to 04:00, a login at exactly 04:00 is still stopped.
        if (Time("MAINTERNANCE_START_TIME") is { } start && Time("MAINTERNANCE_END_TIME") is { } end && now >= start && now <= end)
        {
            ShowMaintenance(end);
            return;
        }

        StartWatch.Step("advertising");
        if (AdsIntegration.Instance.IsInit())
        {
            Invoke(CheckPolicyAgree, StepDelay);
        }
        else
        {
            // Goes on with the next step, also when nobody answers the question of consent.
            AdsIntegration.Instance.Init();
        }

        // The invariant culture makes the reading independent of the device's language; a missing
        // or malformed time gives null.
        static DateTime? Time(string key) =>
            DateTime.TryParse(Config.GetEnvironmentConfig(key), CultureInfo.InvariantCulture, out var time) ? time : null;
    }

    /// <summary>
    /// Tells the player when the maintenance ends, written for the chosen language. The login is
    /// not resumed from here.
    /// </summary>
    private static void ShowMaintenance(DateTime end)
    {
        var time = TableManager.Get<DesignStandardTime>()?.GetStandardTime(Option.GetLanguage(), end, writeUTC: true);
        if (PopupManager.Instance.Show<PopupMaintenance>(PopupManager.PopupAnimation.Open) is not { } screen)
        {
            return;
        }

        screen.InitPopup(Texts.Format(MaintenanceText, time), "");
        WebConnector.MakeModal(screen.Node, autoReturn: true);
    }

    public void CheckPolicyAgree()
    {
        StartWatch.Step("terms");
        // Clamped before the cast, because a short would wrap around: 70000 would become 4464, but
        // is held at 32767. A missing setting counts as version 1.
        var version = (short)Math.Clamp(EnvironmentNumber("SERVICE_POLICY_VERSION", 1), 0, short.MaxValue);
        // An empty or malformed option counts as no agreement. Having agreed to version 2 is
        // enough for 1 and 2, but version 3 opens the popup again.
        if (short.TryParse(Option.GetOption(Option.OptionType.ServicesPolicy, ""), CultureInfo.InvariantCulture, out var agreed)
            && agreed >= version)
        {
            Invoke(StartLogin, StepDelay);
        }
        else
        {
            PopupManager.Open<PopupPolicy>().InitPopup(version);
        }
    }

    public void StartLogin()
    {
        Log.Normal("Start Login");
        // Comes before the label below, which shows the LoginID to developers.
        Global.MakeGuestID();
        _login.SetText("Developer/GuestID", _isDebug ? Global.LoginID : "");
        _isPossibleLogin = true;
        // The saved option is -1 until a choice is stored, and "Start" stores at least 1, so the
        // question does not return while that option is kept.
        if (_isAddGameServerURL && _selectedGameServer < 1)
        {
            _serverSelect.SetActive(true);
        }

        // A developer normally stops at the panel. TakeChosenConfig is true once after a press on
        // "MyPC" has led through the title scene, and the login then goes on by itself. It clears
        // the choice as it reads it, so it must not be called a second time. An open server choice
        // makes the login wait in either case.
        if ((_isDebug && !TakeChosenConfig()) || _serverSelect.ActiveSelf)
        {
            // Waiting for the player is not a stall.
            StartWatch.End();
        }
        else
        {
            Login();
        }
    }

    /// <summary>
    /// Reached from StartLogin when nothing is left to choose, or from a button or a guest ID
    /// entered by a developer.
    /// </summary>
    private void Login()
    {
        StartWatch.Step("login");
        _isPossibleLogin = false;
        Global.Instance.LoginToServer();
        // Runs as a routine of this scene; nothing here waits for its end.
        StartRoutine(BattlePreload.ReadAhead());
    }
}
