namespace Brimoth;

/// <summary>One call to the game server: its request, its answer, and what happens with it.</summary>
public abstract partial class WWWData : Component
{
    /// <summary>The same call again within 400 ms is refused.</summary>
    public virtual bool IsGuarded => true;

    public virtual short Tries => 3;

    /// <summary>May the sign of waiting be shown?</summary>
    public virtual bool isIndicator() => true;

    public virtual bool Req() => throw new NotImplementedException();

    /// <summary>Ten numbers; the one at the player's id modulo 10 says whether he has bought off the advertisements.</summary>
    protected static List<int> NoAdsFlags() => [.. new int[10]];
}
