/*
 * Runs one network's rewarded ads from start to reward, while subclasses supply the service, the
 * ids and the rule for success. Initialize starts a routine that waits for the service and then
 * creates the units. Show plays the selected unit, and WaitForOutcome reports clicks and revenue
 * before AdsResult calls the caller back. The flag AdsIntegration._isAds is shared by the networks
 * and marks a show in progress.
 */
using System.Collections;

namespace Brimoth;

/// <summary>What the ad networks share: ad units that reload by themselves, of which the first loaded one is shown.</summary>
public abstract class AdNetwork : AdsObject
{
    /// <summary>The state of consent that counts as given.</summary>
    public const string ConsentObtained = "3";

    private readonly List<RewardVideo> _rewardVideoList = [];
    /// <summary>
    /// The unit found loaded at the last check. That may have changed since, so ShowRewardVideo
    /// tests it again.
    /// </summary>
    private RewardVideo? _selectRewardVideo;

    /// <summary>The service's consent state for personalised advertisements.</summary>
    public string Consent { get; private set; } = "";

    /// <summary>The key of the network, also in the reports.</summary>
    protected abstract string Key { get; }

    protected abstract IAdService Service { get; }

    protected abstract string AppId(AdmobUnitId settings);

    protected abstract string[] UnitIds(AdmobUnitId settings);

    /// <summary>Whether the player gets his reward.</summary>
    protected abstract bool IsSuccess(AdOutcome outcome);

    /// <summary>What a paid advertisement has earned, and the source under which it is reported.</summary>
    protected abstract (RevenueAds Data, string Source) GetRevenue(AdOutcome outcome);

    /// <summary>The player has settled the question of consent, or nobody asked him.</summary>
    protected virtual void OnConsentSettled() { }

    /// <summary>
    /// Returns true at once, before the service has answered; until the units exist, IsReady gives
    /// false. Without a template the default settings hold empty id lists.
    /// </summary>
    public override bool Initialize()
    {
        var settings = ResManager.GetObject("Common/", "Prefab_AdmobUnitId")?.Get<AdmobUnitId>() ?? new AdmobUnitId();
        StartRoutine(Start(Service.Start(AppId(settings)), UnitIds(settings)));
        return true;
    }

    private IEnumerator Start(Task<string> consent, string[] unitIds)
    {
        // This wait is limited, so a silent service can't hold up OnConsentSettled, which also
        // runs after a failed start.
        yield return consent.WaitForCompletion();
        if (!consent.IsCompleted)
        {
            Log.Warning($"The ad service {Key} is silent; the game goes on without it.");
        }

        OnConsentSettled();

        // A late answer still brings advertisements.
        yield return consent;
        if (!consent.IsCompletedSuccessfully)
        {
            Log.Warning($"The ad service {Key} has not started: {consent.Exception?.InnerException?.Message}");
            yield break;
        }

        Consent = consent.Result;
        CreateRewardVideoList(unitIds);
    }

    /// <summary>
    /// Empty ids are left out. Each RewardVideo asks for its ad as it is created, so loading begins
    /// here.
    /// </summary>
    private void CreateRewardVideoList(string[] unitIds) =>
        _rewardVideoList.AddRange(unitIds.Where(static id => id.Length > 0).Select(id => new RewardVideo(id, Service)));

    public override bool IsReady(AdsType adsType) => adsType == AdsType.REWARD && IsReadyRewardVideo();

    /// <summary>Reloads every unit that is not loaded, and selects the first that is.</summary>
    private bool IsReadyRewardVideo()
    {
        foreach (var video in _rewardVideoList.Where(static video => !video.Ad.IsLoaded))
        {
            video.LoadAd();
        }

        // List order is the priority: with the first unit not loaded and the second loaded, the
        // second is chosen.
        _selectRewardVideo = _rewardVideoList.Find(static video => video.Ad.IsLoaded);
        return _selectRewardVideo is not null;
    }

    public override bool Show(AdsType adsType, AdsIntegration.AdsMessage del, string arg)
    {
        if (adsType != AdsType.REWARD || !ShowRewardVideo(del, arg))
        {
            return false;
        }

        AdsIntegration.LogAds(adsType, _adsName, arg, eState.Start);
        return true;
    }

    private bool ShowRewardVideo(AdsIntegration.AdsMessage del, string arg)
    {
        if (_selectRewardVideo is not { Ad.IsLoaded: true } && !IsReadyRewardVideo())
        {
            return false;
        }

        App.Audio.Volume = 0;
        // AdsResult calls back only while this is set, so it must be true before the outcome can
        // arrive.
        AdsIntegration.Instance._isAds = true;
        StartRoutine(WaitForOutcome(_selectRewardVideo!.Ad.Show(), del, arg));
        return true;
    }

    private IEnumerator WaitForOutcome(Task<AdOutcome> show, AdsIntegration.AdsMessage del, string arg)
    {
        var analytics = AnalyticsIntegration.Instance;
        if (!show.IsFaulted)
        {
            analytics.LogAdShowEvent(PlatformName, "Reward");
        }

        yield return show.WaitForCompletion(float.PositiveInfinity);

        // A failed or cancelled show leaves the default outcome, with no click, no payment and
        // zero value, so the steps below need no special case.
        var outcome = show.IsCompletedSuccessfully ? show.Result : default;
        if (show.IsFaulted)
        {
            Log.Warning($"An advertisement of {Key} was not shown: {show.Exception.InnerException?.Message}");
        }

        if (outcome.IsClicked)
        {
            analytics.LogAdClickEvent(PlatformName, "Reward");
        }

        // The stand-in earns no revenue, and zero is not reported.
        if (outcome is { IsPaid: true, Value: > 0 })
        {
            HandleAdPaidEvent(outcome);
        }

        AdsResult(IsSuccess(outcome), del, arg);
    }

    private void HandleAdPaidEvent(AdOutcome outcome)
    {
        var (revenue, source) = GetRevenue(outcome);
        DeviceServices.Current.Adjust.LogRevenue(source, revenue._revenue, revenue._revenueCode);
        AdsIntegration.LogRevenue(revenue);
    }

    private void AdsResult(bool isSuccess, AdsIntegration.AdsMessage del, string arg)
    {
        App.Audio.Volume = SleepMode.IsAsleep ? 0 : 1;
        var ads = AdsIntegration.Instance;
        // The volume is restored in either case, but with the flag already cleared the callback is
        // not run.
        if (!ads._isAds)
        {
            return;
        }

        // Cleared before the callback, which could otherwise not get another ad: GetReadyAds
        // returns null while it is set.
        ads._isAds = false;
        try
        {
            del(isSuccess ? AdsIntegration.eState.Success : AdsIntegration.eState.Failed);
        }
        finally
        {
            // Runs even when the callback throws. The check reloads units that are no longer
            // loaded, and _args is cleared only now because the callback may need it.
            AnalyticsIntegration.Instance.LogRetention($"ads_{(isSuccess ? "view" : "fail")}_{Key}");
            IsReadyRewardVideo();
            AdsIntegration.LogAds(AdsType.REWARD, _adsName, arg, isSuccess ? eState.Completed : eState.Skip);
            ads._args.Clear();
        }
    }

    /// <summary>
    /// Turns "admob" into "Admob"; the key must have at least one character.
    /// </summary>
    private string PlatformName => char.ToUpperInvariant(Key[0]) + Key[1..];

    private sealed class RewardVideo(string adUnitId, IAdService service)
    {
        public IAd Ad { get; private set; } = service.Load(adUnitId);

        public void LoadAd() => Ad = service.Load(adUnitId);
    }
}
