/*
 * Fills one row for each ad buff of the design table from the player's AdsBuffData, and offers a
 * rewarded ad where a row may be used now. Init does the bookkeeping of the opening and draws the
 * rows; OnUpdate redraws them through UpdateAdsBuffList as time passes. A press goes through
 * Watch, whose callback sends the request to AdsBuffManager. Rows are found by name, Ads_ plus the
 * design id, so nodes and table must match.
 */
namespace Brimoth;

/// <summary>The buffs for watching an ad: a row each, with its level, the time that is left and the button.</summary>
public sealed class PopupAdsBuff : PopupBase
{
    private const int HoursText = 22503;
    private const int WholeHoursText = 828007;
    private const int MinutesText = 22504;
    private const int UntilNextText = 22505;
    private const int MaxText = 828005;
    private const int AddsText = 828006;
    private const int WatchText = 828010;
    private const int RenewText = 828011;
    private const float RefreshSeconds = 60;

    private double _lastUpdateTime;

    private static AdsBuffManager Buffs => Global.Instance._adsBuffManager;

    private static bool IsNoAds => Global.Instance._gameData.IsNoAds;

    public void Init()
    {
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.OpenAdsPopup, 1);
        // Pairs with ApplyBattleStat in PopupCloseCall, so it has to run before a buff can be
        // gained here.
        Global.Instance.SaveBeforeBattleStat();
        Node.SetText("Head/Note", IsNoAds ? RenewText : WatchText);
        UpdateAdsBuffList();
    }

    public void UpdateAdsBuffList()
    {
        // Any redraw restarts the minute, also one asked for from outside.
        _lastUpdateTime = Time.Now;
        foreach (var design in TableManager.Require<DesignAdsBuff>()._data)
        {
            InitAdsBuff(Node.Require($"Ads_{design._id}"), design);
        }
    }

    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    protected override void OnUpdate()
    {
        // While an ad plays the time stamp stays as it is, so an overdue redraw comes with the
        // first update after the ad.
        if (Time.Now - _lastUpdateTime >= RefreshSeconds && !AdsIntegration.Instance._isAds)
        {
            UpdateAdsBuffList();
        }
    }

    private static void InitAdsBuff(Node row, DesignAdsBuff.Data design)
    {
        var buff = Buffs.GetAdsBuffData(design._id);
        row.SetIcon("Icon", design._sprite);
        row.SetText("AdsBtn/Adds", AddsText, design._buffTime);
        row.OnClick("AdsBtn", () => Watch(row.Name, design._id));
        ShowLevel(row, design, buff?._viewCount ?? 0);

        var hasUse = CUser.HasUseFor(design._contentsFunctionData[0].GetDesign()!);
        // A buff whose content is not in use gets no wait, so the button below must test hasUse as
        // well; zero minutes alone would show it.
        var waitMinutes = hasUse ? AdsBuffRules.GetWaitMinutes(design, buff) : 0;
        row.SetActive("AdsBtn", waitMinutes == 0 && hasUse);
        row.SetActive("NoUse", !hasUse);
        row.SetActive("On", buff is { _buffRemainTimeSeconds: > 0 });
        if (buff is not null)
        {
            ShowTimes(row.Require("On"), buff, waitMinutes);
        }
    }

    private static void ShowLevel(Node row, DesignAdsBuff.Data design, int viewCount)
    {
        var levels = TableManager.Require<DesignAdsBuffLevel>();
        // A buff without data arrives with a view count of 0, so the level table needs an entry
        // that covers 0.
        var level = levels.GetDataForExp(design._levelType, viewCount)
            ?? throw new KeyNotFoundException($"Ad buff {design._id} has no levels.");
        var bonus = design.GetContentsFunction(level._level)![0];
        row.SetText("Name", TableManager.GetContentsFunctionName(bonus));
        row.SetText("Value", TableManager.GetContentsFunctionValue(bonus));
        row.SetText("LV/LvLabel", Texts.Level, level._level);

        var remain = levels.GetRemainExp(design._levelType, viewCount);
        // The gauge shows what is done, not what is left: with a need of 10 and 3 remaining it
        // stands at 7 of 10.
        row.SetGauge("LV/Graph", level._needCount - remain, level._needCount);
        if (remain < 1)
        {
            row.SetText("LV/Graph", MaxText);
        }
    }

    private static void ShowTimes(Node running, AdsBuffData buff, int waitMinutes)
    {
        // 45 minutes use the minutes text, 120 the whole-hours text with 2, and 90 the mixed text
        // with 30 and 1, minutes first.
        var wait = TimeText(TimeSpan.FromMinutes(waitMinutes));
        running.SetActive("BuffTimeRemain", !IsNoAds);
        // The seconds left count from the manager's start time, not from now: a start at 12:00
        // with 1800 seconds shows 20 minutes at 12:10.
        running.SetText("BuffTimeRemain", TimeText(Buffs.GetStartTime().AddSeconds(buff._buffRemainTimeSeconds) - Util.GetCurrentTime()));
        // At most one of the two wait buttons is visible, chosen by IsNoAds; without a wait both
        // are hidden.
        running.SetActive("BtnAutoTouch", waitMinutes > 0 && IsNoAds);
        running.SetText("BtnAutoTouch/TimeLabel", wait + Texts.Get(UntilNextText));
        running.SetActive("BtnTimeRemain", waitMinutes > 0 && !IsNoAds);
        running.SetText("BtnTimeRemain/TimeLabel", wait);
    }

    /// <summary>A buff runs on past its end until the next report, so the span may be negative.</summary>
    private static string TimeText(TimeSpan span) => span switch
    {
        { TotalHours: < 1 } => Texts.Format(MinutesText, Math.Max(0, span.Minutes)),
        { Minutes: 0 } => Texts.Format(WholeHoursText, span.Hours),
        _ => Texts.Format(HoursText, span.Minutes, span.Hours),
    };

    /// <summary>The reward keeps the buff of its press: the screen may be refreshed or closed while the ad plays.</summary>
    private static void Watch(string rowName, int buffType) => RewardedAd.Watch($"adsBuff_{rowName}", () =>
    {
        WWWData.createAdsIndicator();
        Buffs.ReqPlayAds(buffType);
    });
}
