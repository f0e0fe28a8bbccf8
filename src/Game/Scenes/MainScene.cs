namespace Brimoth;

/// <summary>
/// The scene in which the game is played. The first entry after a login does the once-per-login work; every entry sets up
/// the battle, the HUD and the notices.
/// </summary>
public sealed partial class MainScene : SceneBase
{
    private const float ChatRetrySeconds = 300;

    /// <summary>Seconds in which further refreshes are dropped: one call often changes many things.</summary>
    private const float RefreshBlock = 0.02f;

    private const int RetentionDays = 3;
    private const int ReloadedText = 46018;
    private const float ReloadedToastSeconds = 4;

    private int _worldId = 1;
    private int _stage = 1;
    private float _lastUpdateInventoryTime;
    private Battle? _battle;

    /// <summary>The time of the first entry since the login; changing the stage does not reset it.</summary>
    public DateTime _enterTime { get; } = Global.Instance._firstEnterTime ??= Util.GetCurrentTime();

    /// <summary>The first entry since the login.</summary>
    public bool IsFirstScene => SceneDirector.GetPrevSceneName() is SceneNames.Login or SceneNames.Intro;

    public override bool CanSleep => true;

    public static MainScene? Current => SceneDirector.GetCurScene() as MainScene;

    /// <summary>The running battle; null in other scenes.</summary>
    public static BattleData? CurrentBattle => Current?.GetBattle()?.GetBattleData();

    private DesignStage.Data PlayStage => TableManager.Require<DesignStage>().Require(_stage);

    public Battle? GetBattle() => _battle;

    protected override ITopUI? AddTopUI() => _root.Add<AttachTopUI>();

    // ---- Entering

    protected override void InitScene()
    {
        InitSceneStart();
        BuyComponent.UnLock();
        (_attachTopUI as AttachTopUI)?.InitSceneTopUI();
        if (IsFirstScene)
        {
            BeginLogin();
        }

        _stage = StageManager.Instance._playStageId;
        var world = PlayStage.GetDesignWorld()!;
        _worldId = world._id;
        MarkWorldLineSeen(world);

        BattleRecordManager.Instance._rewardRecord.PlayStage(_stage);
        BattleRecordManager.Instance._killRecord.Clear();
        GlobalMenu.Create(_root, _stage);
        InitBattle();
        InitMissions(world);
        CheckNotice();
        ResumeChat();

        if (GameStart.Options.IsDev)
        {
            Node.Add<MemoryLog>();
        }

        // Deferred, so that building the sleep cover does not delay the first frame.
        Invoke(WatchSleep, 1);
        InitSceneEnd();
    }

    /// <summary>A later line of normal worlds needs no "opened" alert once the player has been there.</summary>
    private static void MarkWorldLineSeen(DesignWorld.Data world)
    {
        var line = world.GetNormalWorldType();
        if (world.IsNormalWorld() && line > 0 && !StageManager.Instance.IsNormalWorldOpenAlert(line))
        {
            StageManager.Instance.SaveNormalWorldOpenAlert(line);
        }
    }

    /// <summary>Starts the idle timer of the sleep mode, or restores its mask when the game is asleep.</summary>
    private void WatchSleep() => SleepMode.Instance.ChangeMask();

    private void ResumeChat()
    {
        ChatManager.Instance.Resume();
        Invoke(ResumeChat, ChatRetrySeconds);
    }

    /// <summary>Runs once per login.</summary>
    private void BeginLogin()
    {
        AnalyticsIntegration.Instance.Login();
        if (SceneDirector.GetPrevSceneName() == SceneNames.Intro)
        {
            AnalyticsIntegration.Instance.LogComplete("intro");
            Global.Instance._gameData.SendClientSave(ClientSave.eType.Intro, "1", isForce: false);
        }

        PushHandler.Instance.RegisterRetentionPush();
        StageManager.Instance.ResumeLastPlayStage();
        StageManager.Instance.StartNewPlayerRun();
        if (Global.GoogleID.Length > 0 || Global.AppleID.Length > 0)
        {
            MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.AccountAccept, 1);
        }

        Global.Instance._guildNotification?.RequestServer();
        CheckRetentionEvent();
        ReqEventIsShopDailyReward();
        ReqRedDots();
        AnalyticsIntegration.Instance.SetConsent();

        // What still waits to be told from before the login is told with the rest.
        SceneDirector.Instance.CancelInvoke(ReqOfflineReward);
        SceneDirector.Instance.Invoke(TellTimeAway, 1);
        ExplainReload();
    }

    /// <summary>What some red dots need, and the login doesn't bring.</summary>
    private static void ReqRedDots()
    {
        var global = Global.Instance;
        foreach (var board in TableManager.Require<DesignFestivalBoard>().GetActiveList(global._User, global._prevConnectTimeFirst) ?? [])
        {
            WebConnector.Add<WWWEventGetFestivalBoard>().Send(req => req._festivalId = board.id);
        }

        foreach (var world in TableManager.Require<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.BossScarecrow) ?? [])
        {
            WebConnector.Add<WWWGetBossDealRanking>().Send(req => req._worldId = world._id);
        }
    }

    /// <summary>It comes after the other notices. Who leaves before the boss has come reads it elsewhere.</summary>
    private static void TellTimeAway()
    {
        if (Current is null or { IsBossComing: true } or { _noticeList.Count: > 0 } || IsGreetingOpen || SceneDirector.Instance.IsChangeScene())
        {
            SceneDirector.Instance.Invoke(TellTimeAway, BossPollSeconds);
            return;
        }

        var call = WebConnector.Add<WWWOfflineReward>();
        call._callBack = static _ =>
        {
            if (!PopupManager.IsOpen<PopupOfflineReward>())
            {
                TimeAwayIsTold();
            }
        };
        call.Req();
    }

    private static void ExplainReload()
    {
        if (SceneDirector.Instance.IsReloadNoticeDue)
        {
            SceneDirector.Instance.IsReloadNoticeDue = false;
            InstanceMsg.AddMsg(ReloadedText, duration: ReloadedToastSeconds);
        }
    }

    public static void CheckRetentionEvent()
    {
        var saves = Global.Instance._gameData;
        if (saves.GetClientSave(ClientSave.eType.RetentionEvent).Length == 0
            && (Util.GetCurrentTime().Date - Global.Instance._User._createTime.Date).Days >= RetentionDays)
        {
            saves.SendClientSave(ClientSave.eType.RetentionEvent, "1", isForce: false);
            AnalyticsIntegration.Instance.LogDetailUV(RetentionDays);
        }
    }

    public static void ReqEventIsShopDailyReward() => WebConnector.Add<WWWEventIsRewardShopDaily>().Req();

    public void InitBattle()
    {
        PlayBGM();
        Global.Instance._battleInfo.Init();
        Global.Instance._battleInfo._stageId = _stage;
        _battle = _root.Add<Battle>();
        _battle.InitBattle();
        _battle.StartPlay();

        // They watch the field from now on.
        _ = (AutoStageMove.Instance, KeptPress.Instance);
        (_attachTopUI as AttachTopUI)?.SetWorldUI(_worldId);
        BattlePreload.Remember(_battle.GetBattleData());

        MyWorldBossRank.Instance.ReqUpdateRank(isForce: IsFirstScene);
    }

    public void PlayBGM()
    {
        var world = PlayStage.GetDesignWorld()!;
        var hasFieldBoss = world.IsNormalWorld() && PlayStage._bossCharacterId > 0;
        SoundManager.Instance.PlayBGM(hasFieldBoss ? Sound.BGM___TowerStage_BGM : world.Rules.Music);

        // The last battle's end may have paused this very music.
        SoundManager.Instance.ResumeSound();
    }

    public override void EnterScene()
    {
        EnterSceneStart();
        StartWatch.End();
        if (WWWConnect._bDailyLogin)
        {
            AnalyticsIntegration.Instance.Schedule();
            WWWConnect._bDailyLogin = false;
        }

        EnterSceneEnd();
    }

    // ---- Running

    protected override void OnUpdate()
    {
        PlayTimeMission.Instance.UpdateMission();
        MissionProgressManager.Instance.UpdateProgress();
        _lastUpdateInventoryTime = Math.Max(0, _lastUpdateInventoryTime - Time.Delta);
        Global.Instance.UpdateOfflineTime();
        GlobalMenu.Instance?.UpdateAdsBuff();
    }

    /// <summary>A story goes on behind a question, and is told only once.</summary>
    public override bool AndroidBackButton() => !ScenarioManager.IsPlaying
        && (GlobalMenu.Instance is not { } menu || !(menu.GetBattleRecord().TryClose() || menu.CheckEscapeBattle()));

    public override void PopupClosed() => GlobalMenu.Instance?.UpdateMenuSelect();

    public static void ShowWorldRanking(int worldId)
    {
        if (Current is not null)
        {
            AttachTopUI.ShowWorldRanking(worldId);
        }
    }

    public static void BattlePlay(bool play) => CurrentBattle?.GamePause(!play);

    public override void ConnectionLost() => BattlePlay(false);

    /// <summary>No kill may follow the last batch of rewards, so the battle stops here.</summary>
    public override void LeaveScene()
    {
        base.LeaveScene();
        CurrentBattle?.Leave();
        BattleRewardManager.Instance.StageMoveRequest();
        PartyManager.Instance.SendWaitingHero();
    }

    /// <summary>Open screens go without being closed: what they send only then is sent here.</summary>
    public override void ExitScene()
    {
        PopupManager.Find<PopupRandomOption>()?.ExitSceneRequestAsync();
        SoulStoneManager.Instance.ReqSoulStonePosition();
    }

    public override void ApplicationQuit()
    {
        LeaveScene();
        ExitScene();
    }

    /// <summary>The panels are only not drawn: hidden, their pools and cool times would stop working.</summary>
    public override void SleepScene(bool isSleepMode)
    {
        GlobalMenu.Instance?._panel.Enabled = !isSleepMode;
        CurrentBattle?.SetDrawn(!isSleepMode);
        (_attachTopUI as AttachTopUI)?._panelTopUI.Enabled = !isSleepMode;
        if (!isSleepMode)
        {
            BattleRewardManager.Instance.RewardRequest();
            Global.Instance._instantShopInventory.Wake();
            InvokeUpdateNew();
            _battle?.TellMissedStories();
            if (_hasUnseenNotices)
            {
                MainNextNotice();
            }
        }
    }

    public override void ResumeScene()
    {
        ReqOfflineReward();
        ReqRetentionPush();
    }

    private static void ReqOfflineReward()
    {
        if (Current is null || IsGreetingOpen || SceneDirector.Instance.IsChangeScene())
        {
            SceneDirector.Instance.Invoke(ReqOfflineReward, BossPollSeconds);
            return;
        }

        WebConnector.Add<WWWOfflineReward>().Req();
    }

    public void ReqRetentionPush() => WebConnector.Add<WWWRetentionPush>().Req();

    /// <summary>Refreshes with the next frame all that shows what the player owns.</summary>
    public override void InvokeUpdateInventory() => Invoke(UpdateInventory, 0);

    /// <summary>Refreshes the player's hero on the field with the next frame.</summary>
    public static void InvokeUpdateRefreshUser()
    {
        if (Current is { } scene)
        {
            scene.Invoke(scene.RefreshUser, 0);
        }
    }

    public static void InvokeUpdateNew()
    {
        if (Current is { } scene)
        {
            scene.Invoke(scene.UpdateNew, 0);
        }

        if (GlobalMenu.Instance is { } menu)
        {
            menu.Invoke(menu.UpdateUI, 0);
        }

        PopupManager.Instance.PopupInvoke(static popup => popup.UpdateNew, 0);
    }

    private void UpdateInventory()
    {
        if (_lastUpdateInventoryTime > 0)
        {
            return;
        }

        UpdateCurrency();
        UpdateNew();
        GlobalMenu.Instance?.UpdateUI();
        RefreshUser();
        var popups = PopupManager.Instance;
        popups.PopupInvoke(static popup => popup.UpdateNew, 0);
        popups.PopupInvoke(static popup => popup.UpdateCurrency, 0);
        popups.PopupInvoke(static popup => popup.UpdateCharacter, 0);
        popups.PopupInvoke(static popup => popup.UpdateItem, 0);
        _lastUpdateInventoryTime = RefreshBlock;
    }

    public void RefreshUser() => CurrentBattle?.RefreshUser();
}
