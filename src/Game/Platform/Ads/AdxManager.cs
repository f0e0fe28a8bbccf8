namespace Brimoth;

/// <summary>The ad network whose ads earn their reward when watched to the end. The login waits for its consent step.</summary>
public sealed class AdxManager : AdNetwork
{
    private SceneBase? _login;

    protected override string Key => AdsIntegration.STR_ADX;

    protected override IAdService Service => DeviceServices.Current.Adx;

    public override bool Initialize()
    {
        _login = SceneDirector.GetCurScene();
        return base.Initialize();
    }

    protected override string AppId(AdmobUnitId settings) => settings._adxAppIdAOS;

    protected override string[] UnitIds(AdmobUnitId settings) => settings._adxUnitIdAos;

    protected override bool IsSuccess(AdOutcome outcome) => outcome.IsEarned;

    /// <summary>Values come in thousandths, always of a dollar.</summary>
    protected override (RevenueAds Data, string Source) GetRevenue(AdOutcome outcome) => (new RevenueAds
    {
        _type = RevenueAds.Type.ADx,
        _revenue = outcome.Value / 1000.0,
        _revenueCode = "USD",
    }, "AD(X)");

    protected override void OnConsentSettled()
    {
        if (_login.Alive() && _login is ILoginSteps login)
        {
            _login.Invoke(login.CheckPolicyAgree, 0);
        }

        _login = null;
    }
}
