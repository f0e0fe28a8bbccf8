namespace Brimoth;

/// <summary>Room for patterns. Game and server ask the same.</summary>
public static class PatternRules
{
    private const int MostOfOneRun = 3;

    /// <summary>How many of the runs may be claimed at once. The last one may bring more than fits.</summary>
    /// <param name="free">Below 0 when there are too many already.</param>
    public static int GetReqRewardCount(int requested, int free) => free < 0 ? 0 : Math.Min(requested, (free / MostOfOneRun) + 1);
}
