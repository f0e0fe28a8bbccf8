namespace Brimoth;

/// <summary>Under which numbers the networks know this build. A template holds them.</summary>
public sealed class AdmobUnitId : Component
{
    /// <summary>Tried in this order.</summary>
    public string[] _rewardAdListAos = [];

    public string _adxAppIdAOS = "";
    public string[] _adxUnitIdAos = [];
}
