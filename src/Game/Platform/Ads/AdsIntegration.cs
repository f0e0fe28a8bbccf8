namespace Brimoth;

/// <summary>
/// The one entry point for advertisements: which network shows them, and one at a time. Only <see cref="eState.Success"/> earns
/// the player something.
/// </summary>
public sealed class AdsIntegration : KeptService<AdsIntegration>
{
    public const string STR_ADX = "adx";
    public const string STR_ADMOB = "admob";

    /// <summary>An advertisement is on the screen, or its outcome is still being dealt with.</summary>
    public bool _isAds;

    /// <summary>What the caller's callback will need; cleared after it.</summary>
    public readonly List<int> _args = [];

    private readonly Dictionary<string, AdsObject> _adsObjctList = [];

    /// <summary>Keys of the networks, first choice first.</summary>
    private readonly List<string> _orderList = [];

    private bool _initialize;

    public delegate void AdsMessage(eState state);

    public enum eState
    {
        Failed = 0,
        Success = 1,
        Not_Initialized = 2,
        Playing = 3,
    }

    /// <summary>Starts the networks. Once consent is settled, the login scene goes on with "CheckPolicyAgree".</summary>
    public void Init()
    {
        if (_initialize)
        {
            return;
        }

        _initialize = true;
        Add<AdxManager>(STR_ADX);
        Add<AdmobManager>(STR_ADMOB);
    }

    public bool IsInit() => _initialize;

    /// <summary>The player has consented to personalised advertisements.</summary>
    public bool IsConsentObtained => (_adsObjctList.GetValueOrDefault(STR_ADX) as AdNetwork)?.Consent == AdNetwork.ConsentObtained;

    private void Add<T>(string key) where T : AdsObject, new()
    {
        var network = App.Kept.AddChild(typeof(T).Name).Add<T>();
        _adsObjctList[key] = network;
        network.Initialize();
    }

    /// <summary>The network to hand to <c>Show</c>; null when there is nothing to show.</summary>
    public AdsObject? GetReadyAds(AdsObject.AdsType adsType)
    {
        if (!_initialize || _isAds)
        {
            return null;
        }

        if (_orderList.Count == 0)
        {
            _orderList.AddRange(DBGameConfig.GetStr("ADS_ORDER") is { Length: > 0 } order
                ? order.ToLowerInvariant().Split(',', StringSplitOptions.TrimEntries)
                : [STR_ADMOB]);
        }

        return Networks.FirstOrDefault(network => Global.Instance._gameData.IsNoAds || network.IsReady(adsType));
    }

    /// <summary>Shows a rewarded one. Its outcome comes later, unless there is nothing to wait for.</summary>
    /// <param name="target">Null tries all.</param>
    /// <param name="arg">What it is shown for.</param>
    public bool Show(AdsMessage del, AdsObject? target, string arg)
    {
        if (Global.Instance._gameData.IsNoAds)
        {
            del(eState.Success);
            return true;
        }

        return Show(AdsObject.AdsType.REWARD, del, target, arg);
    }

    /// <summary>True when the caller is to wait for its callback, which may have come already.</summary>
    public bool ShowInterstitial(AdsMessage del, AdsObject? target)
    {
        if (TableManager.Get<DesignStandardTime>()?._interstitialFilters.Contains(Option.GetLanguageOrg()) == true
            || ShopManager.Instance.IsNoAutoAds())
        {
            del(eState.Success);
            return true;
        }

        // Nothing was shown, yet the callback has run: the caller must not go on twice.
        var isBlocked = !Util.IsNetworkOnline() || _isAds || !_initialize;
        return Show(AdsObject.AdsType.INTERSTITIAL, del, target, "") || !isBlocked;
    }

    private bool Show(AdsObject.AdsType adsType, AdsMessage del, AdsObject? target, string arg)
    {
        if (!Util.IsNetworkOnline() || _isAds || !_initialize)
        {
            del(Util.IsNetworkOnline() && _isAds ? eState.Playing : eState.Failed);
            return false;
        }

        foreach (var network in target is null ? Networks : [target])
        {
            if (network.IsReady(adsType))
            {
                _isAds = true;
                if (network.Show(adsType, del, arg))
                {
                    return true;
                }

                _isAds = false;
            }
        }

        del(eState.Failed);
        return false;
    }

    private IEnumerable<AdsObject> Networks => _orderList.Select(key => _adsObjctList.GetValueOrDefault(key)).OfType<AdsObject>();

    public static void LogAds(AdsObject.AdsType adsType, string adsName, string placementId, AdsObject.eState state)
    {
        var analytics = AnalyticsIntegration.Instance;
        switch (adsType)
        {
            case AdsObject.AdsType.REWARD:
                analytics.LogAdsRewardShow(placementId, state.ToString());
                break;
            case AdsObject.AdsType.INTERSTITIAL:
                analytics.LogAdsInterstitialShow("MainScene", state.ToString());
                break;
            default:
                analytics.LogComplete($"{adsType}Ads_{placementId}");
                break;
        }
    }

    /// <summary>Tells the game server what an advertisement has earned.</summary>
    public static void LogRevenue(RevenueAds data)
    {
        var www = WebConnector.Add<WWWRevenueAds>();
        www.GetReq()._data = data;
        www.Invoke(() => www.Req(), 0.1f);
    }
}
