namespace Brimoth;

/// <summary>What watching an ad does to a buff. Shared by client and server.</summary>
public static class AdsBuffRules
{
    private const int SecondsPerMinute = 60;

    /// <summary>The minutes until another ad counts; 0 when it does now.</summary>
    /// <param name="buff">Null for one that was never earned.</param>
    public static int GetWaitMinutes(DesignAdsBuff.Data row, AdsBuffData? buff) =>
        Math.Max(0, ((buff?._buffRemainTimeSeconds ?? 0) / SecondsPerMinute) - row._limitTime);

    public static void Watch(DesignAdsBuff.Data row, AdsBuffData buff, DateTime now)
    {
        buff._viewCount++;
        buff._buffRemainTimeSeconds = Math.Max(0, buff._buffRemainTimeSeconds) + (row._buffTime * SecondsPerMinute);
        buff._lastUpdateTime = now;
    }

    public static void Use(AdsBuffData buff, int seconds) => buff._buffRemainTimeSeconds = Math.Max(0, buff._buffRemainTimeSeconds - seconds);
}
