namespace Brimoth;

/// <summary>The queue of notices that are shown one after another when the scene is entered.</summary>
public sealed partial class MainScene
{
    private const int LastBeginnerLevel = 9;
    private const float BossPollSeconds = 0.2f;

    private readonly List<Notice> _noticeList = [];

    /// <summary>After a login nothing covers his entrance. Later the player has asked for the screen that opens.</summary>
    private bool IsBossComing => IsFirstScene && _battle is { IsBossDue: true };

    /// <summary>
    /// Nothing unasked covers what the player has to answer, or reads, after his login or when he comes back. A story would hide it, and the
    /// guide's pointer would lie above it.
    /// </summary>
    public static bool IsGreetingOpen => ScenarioManager.IsPlaying
        || PopupManager.Find<PopupGuideTutorial>() is { IsWaiting: false } || PopupManager.IsOpen<PopupLevelUp>()
        || PopupManager.IsOpen<PopupEvent>() || PopupManager.IsOpen<PopupNameInput>()
        || PopupManager.IsOpen<PopupMailGet>() || PopupManager.IsOpen<PopupOfflineReward>()
        || PopupManager.Find<PopupWorld>() is { IsReturning: true };

    /// <summary>Notices wait for the player to wake the game.</summary>
    private bool _hasUnseenNotices;

    public enum Notice
    {
        CallMissionProgress = 0,
        ShowInterstitial = 1,
        PopupSpecialEventList = 2,
        ShopNowOnly = 3,
        ReturnGuildBoss = 4,
        ReturnStage = 5,
        ChangeName = 6,
        RankingChange = 7,
        MissionQuickNotice = 8,
        ShopProductPopup = 9,
    }

    /// <summary>The notice that is shown has ended.</summary>
    public static void MainNextNotice()
    {
        if (Current is { } scene)
        {
            scene.Invoke(scene.NextNotice, 0);
        }
    }

    /// <summary>Queues a notice that is not queued yet.</summary>
    public static void AddNotice(Notice notice)
    {
        if (Current is { } scene && !scene._noticeList.Contains(notice))
        {
            scene._noticeList.Add(notice);
        }
    }

    /// <summary>Brings the offer of the day, which after a login waits until the player has seen what he earned while he was away.</summary>
    public static void TimeAwayIsTold()
    {
        AddNotice(Notice.ShopProductPopup);
        MainNextNotice();
    }

    public void CheckNotice()
    {
        var global = Global.Instance;

        // The story leads into the first fight, which no list may cover.
        Add(Notice.PopupSpecialEventList, IsFirstScene && SceneDirector.GetPrevSceneName() != SceneNames.Intro
            && global.GetUserLevel() <= LastBeginnerLevel && FirstDay.Shows(FirstDay.SpecialEvents) && global._eventManager.IsSpecialEventList());
        Add(Notice.ShopProductPopup, !IsFirstScene);
        Add(Notice.MissionQuickNotice, QuickNotice.Instance is { _isLock: true });
        Add(Notice.CallMissionProgress, MissionProgressManager.Instance.IsRemainProgressQueue());
        global._instantShopInventory.DropOldNews();
        Add(Notice.ShopNowOnly, global._shopNowOnlyList.Count > 0);
        Add(Notice.ReturnGuildBoss, global._isReturnGuildBoss);
        global._isReturnGuildBoss = false;
        Add(Notice.ReturnStage, global._returnStageId > 0);
        Add(Notice.RankingChange, global._changeRankingWorldId > 0);
        Add(Notice.ChangeName, global.GetUserLevel() >= NameRules.RequiredFromLevel
            && !global._gameData.IsClientSave(ClientSave.eType.ChangeName));
        Invoke(NextNotice, 0);

        void Add(Notice notice, bool isDue)
        {
            if (isDue)
            {
                _noticeList.Add(notice);
            }
        }
    }

    /// <summary>Shows the first of the queue. While the game sleeps, only what opens no screen.</summary>
    private void NextNotice()
    {
        // New offers come before the fight, which waits for them.
        if (_noticeList.Count > 0 && (IsGreetingOpen || (IsBossComing && !_noticeList.Contains(Notice.ShopNowOnly))))
        {
            Invoke(NextNotice, BossPollSeconds);
            return;
        }

        var index = _noticeList.FindIndex(static notice =>
            !SleepMode.IsAsleep || notice is Notice.CallMissionProgress or Notice.MissionQuickNotice);
        _hasUnseenNotices = index < 0 && _noticeList.Count > 0;
        if (index < 0)
        {
            return;
        }

        var notice = _noticeList[index];
        _noticeList.RemoveAt(index);
        if (!ShowBlocking(notice))
        {
            ShowAtOnce(notice);
            MainNextNotice();
        }
    }

    /// <summary>Starts a notice that calls <see cref="MainNextNotice"/> itself when it ends. False for any other.</summary>
    private bool ShowBlocking(Notice notice)
    {
        switch (notice)
        {
            case Notice.ShowInterstitial:
                ShowInterstitial();
                return true;
            case Notice.ShopNowOnly:
                PopupManager.Instance.Show<PopupFxShopNowOnly>(PopupManager.PopupAnimation.None)!.InitPopup();
                return true;
            case Notice.PopupSpecialEventList:
                var popup = PopupManager.Open<PopupEvent>();
                popup.Node.Add<ReadingTime>();
                popup.InitPopup(EventList.buttonType.special);
                return true;
            case Notice.ReturnGuildBoss:
                return ReturnToGuild(CallbackReturnGuildBoss);
            default:
                return false;
        }
    }

    private void ShowAtOnce(Notice notice)
    {
        var global = Global.Instance;
        switch (notice)
        {
            case Notice.CallMissionProgress:
                MissionProgressManager.Instance._isForce = true;
                break;
            case Notice.MissionQuickNotice:
                QuickNotice.Instance?.UnLock();
                break;
            case Notice.ShopProductPopup:
                PopupShopProductPopup.Show(DesignShopProductPopup.Data.OpenType.Day, 0);
                break;
            case Notice.ReturnStage:
                ShowReturnStage(TableManager.Require<DesignStage>().Require(global._returnStageId));
                global._returnStageId = 0;
                break;
            case Notice.RankingChange:
                PopupManager.Open<PopupRankingNotice>().InitPopup(global._changeRankingWorldId, global._oldBossRank, global._newBossRank);
                (global._changeRankingWorldId, global._oldBossRank, global._newBossRank) = (0, 0, 0);
                break;
            case Notice.ChangeName when !global._gameData.IsClientSave(ClientSave.eType.ChangeName):
                PopupManager.Open<PopupNameInput>().InitPopup(false);
                break;
        }
    }

    /// <summary>True when the guild has been asked for; its answer opens the hall and brings the next notice.</summary>
    /// <param name="isLeague">The hall goes on to the league.</param>
    private static bool ReturnToGuild(WWWData.AckCallBack callback, bool isLeague = false)
    {
        if (!Global.Instance._isJoinedGuild)
        {
            return false;
        }

        var www = WebConnector.Add<WWWGetMyGuildInfo>();
        www._isReturnGuildBattle = isLeague;
        www._callBack = callback;
        return www.Req();
    }

    private static void CallbackGetMyGuildInfo(WWWData www) => MainNextNotice();

    private static void CallbackReturnGuildBoss(WWWData www)
    {
        if (www.IsApplied)
        {
            PopupGuild.RequestGuildBoss();
        }

        MainNextNotice();
    }

    /// <summary>Opens the screen from which the stage was entered.</summary>
    private void ShowReturnStage(DesignStage.Data stage)
    {
        switch (stage.GetDesignWorld()!)
        {
            case var world when world.IsEventWorld() && !StageManager.Instance.IsActive(world._id):
                break;
            case { _worldMapType: DesignWorld.Data.WorldMapType.GuildBattle }:
                GuildBattleManager.Instance._returnStageId = stage._id;
                ReturnToGuild(CallbackGetMyGuildInfo, isLeague: true);
                break;
            case { _worldMapType: DesignWorld.Data.WorldMapType.Dungeon } when stage._worldId == _worldId:
                break;
            default:
                PopupWorld.Visit(stage);
                break;
        }
    }

    /// <summary>True when an advertisement plays; the next notice comes after it, else at once.</summary>
    public bool ShowInterstitial()
    {
        var ads = AdsIntegration.Instance;
        if (Global.Instance.CheckInterstitial() && ads.GetReadyAds(AdsObject.AdsType.INTERSTITIAL) is { } ad)
        {
            AnalyticsIntegration.Instance.LogAdsInterstitial(nameof(MainScene));
            Global.Instance.ResetInterstitialCount();
            if (ads.ShowInterstitial(AdsResultInterstitial, ad))
            {
                return true;
            }
        }

        MainNextNotice();
        return false;
    }

    public void AdsResultInterstitial(AdsIntegration.eState state) => MainNextNotice();
}
