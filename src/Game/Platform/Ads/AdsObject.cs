namespace Brimoth;

/// <summary>A network that shows advertisements.</summary>
public abstract class AdsObject : Component
{
    public string _adsName = "";

    public enum AdsType
    {
        BANNER = 0,
        INTERSTITIAL = 1,
        REWARD = 2,
    }

    /// <summary>The progress of an advertisement from loading to its reward.</summary>
    public enum eState
    {
        Start = 0,
        Skip = 1,
        Completed = 2,
    }

    public abstract bool Initialize();

    /// <summary>One of that kind can be shown now. May begin to load others.</summary>
    public abstract bool IsReady(AdsType adsType);

    /// <summary>False when nothing could be shown; else the outcome comes in a later frame.</summary>
    public abstract bool Show(AdsType adsType, AdsIntegration.AdsMessage del, string arg);
}
