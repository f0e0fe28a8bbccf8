using System.Numerics;

namespace Brimoth;

/// <summary>
/// The state of the signed-in player: the player record, what is kept with the account, what he owns, and values that
/// span a whole login. It lives as long as the program; the title scene resets it, and the login fills it again.
/// </summary>
public sealed partial class Global : Manager<Global>, IBonusOwner
{
    private const int NoLoginText = 53752;
    private const int DaysText = 55402;
    private const float OfflinePingSeconds = 60;

    public CUser _User = new();

    /// <summary>Set while the player is banned from the chat.</summary>
    public BlockInfo? _blockChatInfo;

    /// <summary>The connect time before the one of this login.</summary>
    public DateTime _prevConnectTimeFirst = new(9999, 1, 1);

    public readonly GameData _gameData = new();
    public readonly Inventory _inventory = new();
    public readonly BattleInfo _battleInfo = new();
    public readonly InstantShopInventory _instantShopInventory = new();
    public readonly DealRankingData _dealRankingData = new();
    public readonly CharacterMagicManager _characterMagicManager = new();
    public readonly AdsManager _adsManager = new();
    public readonly AdsBuffManager _adsBuffManager = new();
    public readonly ShopDailyReward _shopDailyReward = new();
    public readonly SpecialMissionManager _specialMissionManager = new();
    public readonly EventManager _eventManager = new();
    public readonly EventCardOpenManager _eventCardOpenManager = new();
    public readonly EventFestivalBoardManager _eventFestivalBoardManager = new();
    public readonly EventLabyrinthManager _eventLabyrinthManager = new();

    /// <summary>Offers that the main scene has still to announce.</summary>
    public readonly List<InstantShop> _shopNowOnlyList = [];

    public string _systemLocaleLanguage = "";
    public string _systemLocaleLanguageCountry = "";
    public string _systemLocaleCountry = "";

    // ---- Guild and chat

    public bool _isJoinedGuild;
    public string MyGuildName = "";

    /// <summary>Null without a guild.</summary>
    public GuildNotification? _guildNotification;

    /// <summary>The player comes from a battle against the guild boss.</summary>
    public bool _isReturnGuildBoss;

    public bool _isChatOn;

    // ---- Handed from one scene to the next: the main scene reads and clears them

    /// <summary>The stage whose screen opens after the battle; 0 for none.</summary>
    public int _returnStageId;

    /// <summary>When the main scene was first entered since the login.</summary>
    public DateTime? _firstEnterTime;

    /// <summary>The battle was entered for an advertisement.</summary>
    public bool _isAdsBattlePlay;

    /// <summary>The world in which the last boss fight changed the player's rank; 0 for none.</summary>
    public int _changeRankingWorldId;
    public int _oldBossRank;
    public int _newBossRank;

    /// <summary>Combat power when a screen for growth was opened; null before the first.</summary>
    public BigInteger? _beforeBattleStat;

    private float _updateOfflineTime;
    private int _interstitialCount;

    /// <summary>Runs at each start of the title scene.</summary>
    public void Init()
    {
        var app = Engine.App.Current;
        app.DrawInterval = 1;
        app.Input.MultiTouch = true;
        app.Device.SetScreenSleep(Option.GetOption(Option.OptionType.EnableSystemSleep, false));
        _User = new CUser();
        ClearManagers();
        ClearSession();
        InitSystemLocale();
    }

    private void ClearManagers()
    {
        _inventory.Init();
        _battleInfo.Init();
        _shopNowOnlyList.Clear();
        _shopDailyReward.Clear();
        ShopManager.Instance.Init();
        _characterMagicManager.Clear();
        _dealRankingData.Init();
        StorageManager.Instance.ClearStorage();
        _adsManager.Clear();
        _adsBuffManager.Clear();
        TownManager.Instance.Clear();
        _specialMissionManager.Clear();
        _eventCardOpenManager.Init();
        _eventFestivalBoardManager.Init();
        _eventLabyrinthManager.Init();
        MissionListManager.Instance.Clear();
        ChatManager.Instance.Clear();
        GuildBattleManager.Instance.Clear();
        MissionProgressManager.DestroyObj();
        PlayTimeMission.Stop();
        StayNotice.Clear();
    }

    private void ClearSession()
    {
        _isJoinedGuild = _isReturnGuildBoss = _isAdsBattlePlay = _isChatOn = false;
        MyGuildName = "";
        _blockChatInfo = null;
        _returnStageId = 0;
        _firstEnterTime = null;
        _randomSeed = 1;
        _randomSeeds = null;
        _seedDraws.Clear();
        _beforeBattleStat = null;
        _changeRankingWorldId = _oldBossRank = _newBossRank = 0;
        _updateOfflineTime = 0;
    }

    public void InitSystemLocale()
    {
        _systemLocaleLanguage = SystemLanguageHelper.GetSystemLanguage();
        _systemLocaleLanguageCountry = SupportLanguageList.GetLocale();
        _systemLocaleCountry = SystemLanguageHelper.GetLocaleCountry();
    }

    public int GetUserLevel() => _User._level;

    // ---- Scenes

    /// <summary>Enters a stage. In special worlds the player first chooses his skills.</summary>
    public void ChangeScene(int stageId, string sceneName, SceneDirector.LoadingType loadingType, bool skipSkillSelect)
    {
        var world = TableManager.Get<DesignStage>()?.GetData(stageId)?.GetDesignWorld();
        if (!skipSkillSelect && world is { Rules.PaysKills: false })
        {
            PopupManager.Open<PopupStageInfo_SkillSelect>().InitPopup(stageId, sceneName, loadingType);
            return;
        }

        if (_isAdsBattlePlay && world is not null)
        {
            _adsManager.UseEntry(world._id);
        }

        StageManager.Instance.Play(stageId);
        PopupLock.Show(0);
        SceneDirector.ChangeScene(sceneName, loadingType);
    }

    // ---- Combat power before and after a screen

    public void SaveBeforeBattleStat()
    {
        UpdateTopUI();
        _beforeBattleStat = BattleStat();
    }

    /// <summary>Each gain is told once: from here on it belongs to the power before.</summary>
    /// <param name="isPopup">Shows the player what he has gained.</param>
    public void ApplyBattleStat(bool isPopup)
    {
        var gain = TakeBattleStatGain();
        if (isPopup)
        {
            TellBattleStatGain(gain);
        }
    }

    /// <summary>For whoever tells it later, by <see cref="TellBattleStatGain"/>.</summary>
    public BigInteger TakeBattleStatGain()
    {
        UpdateTopUI();
        var power = BattleStat();
        var gain = power - (_beforeBattleStat ?? power);
        _beforeBattleStat = power;
        MissionProgressManager.Instance._isForce |= gain != 0;
        return gain;
    }

    public static void TellBattleStatGain(BigInteger gain)
    {
        if (gain > 0)
        {
            PopupManager.Open<PopupBattleStatNotice>().InitPopup(gain);
        }
    }

    /// <summary>Makes a change that is no growth of the player's own: what a screen tells of his growth doesn't count it.</summary>
    public void ChangeApartFromGrowth(Action change)
    {
        var power = BattleStat();
        change();
        var gain = BattleStat() - power;
        _beforeBattleStat += gain;
        MissionProgressManager.Instance._isForce |= gain != 0;
        UpdateTopUI();
    }

    private static BigInteger BattleStat() =>
        PartyManager.Instance.GetCurrentPartyBattleStat() is var power && double.IsFinite(power) ? new BigInteger(power) : 0;

    private static void UpdateTopUI()
    {
        if (Engine.App.Current.Scenes.Current == SceneNames.Main)
        {
            SceneDirector.GetCurScene()?.UpdateTopUI();
        }
    }

    // ---- Time away. The server counts it from the last ping.

    /// <summary>Once a frame.</summary>
    public void UpdateOfflineTime()
    {
        if (WebConnector._isRetry > 0)
        {
            return;
        }

        _updateOfflineTime += Time.Delta;
        if (_updateOfflineTime >= OfflinePingSeconds)
        {
            _updateOfflineTime = 0;
            WebConnector.Add<WWWUpdateOfflineRewardTime>().Req();
        }
    }

    // ---- Guild

    /// <summary>The player no longer belongs to a guild.</summary>
    public void DisconnectGuild()
    {
        if (_isJoinedGuild)
        {
            // What waited in the league comes by mail.
            WebConnector.Add<WWWGetLastStorage>().Req();
        }

        _isJoinedGuild = _isReturnGuildBoss = false;
        MyGuildName = "";
        EnableGuildNotification(false, isUpdateServer: false);
        GuildBattleManager.Instance.DisconnectGuild();
    }

    /// <param name="isUpdateServer">What is known is forgotten: the server will be asked.</param>
    public void EnableGuildNotification(bool enabled, bool isUpdateServer)
    {
        _guildNotification = enabled ? _guildNotification ?? new GuildNotification() : null;
        _guildNotification?.Init(isUpdateServer);
    }

    public void SetMyGuildName(string name) => MyGuildName = _isJoinedGuild ? name : "";

    public string GetMyGuildName()
    {
        SetMyGuildName(MyGuildName);
        return MyGuildName;
    }

    // ---- Interstitial advertisements

    public void AddInterstitialCount() => _interstitialCount++;

    public int GetInterstitialCount() => _interstitialCount;

    public void ResetInterstitialCount() => _interstitialCount = 0;

    /// <summary>An interstitial is due, and no advertisement is on the screen.</summary>
    public bool CheckInterstitial() =>
        !AdsIntegration.Instance._isAds
        && CUser.GetTeamLevel()?._teamLevel >= TableManager.GameConfig("ads_battleendlevel", 0)
        && _interstitialCount >= TableManager.GameConfig("ads_battleendcount", 0);

    // ---- Texts

    /// <summary>Hours, minutes and seconds; from a day on, whole days.</summary>
    public static string ConvertTimeString(TimeSpan span) => span switch
    {
        { Days: >= 1 } => Texts.Format(DaysText, span.Days),
        { Ticks: > 0 } => $"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}",
        _ => "00:00:00",
    };

    /// <summary>Minutes and seconds; from an hour on, hours and minutes; from a day on, whole days.</summary>
    public static string ConvertTimeStringShort(TimeSpan span) => span switch
    {
        { Days: >= 1 } => Texts.Format(DaysText, span.Days),
        { Hours: >= 1 } => $"{span.Hours:00}:{span.Minutes:00}",
        { Ticks: > 0 } => $"{span.Minutes:00}:{span.Seconds:00}",
        _ => "00:00",
    };
}
