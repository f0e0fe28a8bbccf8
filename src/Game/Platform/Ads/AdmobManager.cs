using System.Collections;

namespace Brimoth;

/// <summary>The ad network whose ads earn their reward when the advertiser pays for them.</summary>
public sealed class AdmobManager : AdNetwork
{
    public delegate void CallbackGDPRCheck(bool isObtained);

    protected override string Key => AdsIntegration.STR_ADMOB;

    protected override IAdService Service => DeviceServices.Current.Admob;

    public override bool Initialize()
    {
        _adsName = "Admob";
        return base.Initialize();
    }

    /// <summary>Asks for consent where the law wants it; tells whether it was given.</summary>
    public static void CheckGDPRConsent(CallbackGDPRCheck del)
    {
        AdsIntegration.Instance.StartRoutine(Steps(DeviceServices.Current.Admob.Start("")));

        IEnumerator Steps(Task<string> consent)
        {
            yield return consent;
            del(consent is { IsCompletedSuccessfully: true, Result: ConsentObtained });
            if (consent.IsCompletedSuccessfully)
            {
                AnalyticsIntegration.Instance.SetConsent();
            }
        }
    }

    protected override string AppId(AdmobUnitId settings) => "";

    protected override string[] UnitIds(AdmobUnitId settings) => settings._rewardAdListAos;

    protected override bool IsSuccess(AdOutcome outcome) => outcome.IsPaid;

    /// <summary>Values come in millionths.</summary>
    protected override (RevenueAds Data, string Source) GetRevenue(AdOutcome outcome) => (new RevenueAds
    {
        _type = RevenueAds.Type.AdMob,
        _revenue = (float)outcome.Value / 1_000_000f,
        _revenueCode = outcome.Currency,
    }, "admob_sdk");
}
