namespace Brimoth;

/// <summary>The ad unit ids of this build, kept in a template.</summary>
public sealed class AdmobUnitId : Component
{
    /// <summary>Tried in this order.</summary>
    public string[] _rewardAdListAos = [];

    public string _adxAppIdAOS = "";
    public string[] _adxUnitIdAos = [];
}
