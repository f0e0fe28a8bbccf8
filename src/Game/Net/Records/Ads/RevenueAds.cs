namespace Brimoth;

/// <summary>What one shown advertisement earned.</summary>
public sealed class RevenueAds
{
    public Type _type;
    public double _revenue;

    /// <summary>ISO code of the currency.</summary>
    public string _revenueCode = "";
    public string _placement = "";
    public string _adNetwork = "";
    public string _adUnit = "";

    public enum Type
    {
        AdMob = 0,
        IronSource = 1,
        ADx = 2,
        Max = 3,
    }
}
