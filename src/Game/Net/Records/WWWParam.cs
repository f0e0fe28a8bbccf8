namespace Brimoth;

/// <summary>What every request and every answer carries.</summary>
public abstract class WWWParam
{
    /// <summary>The game clock: in a request when it was sent.</summary>
    public DateTime _time;

    public CUser _User = new();

    /// <summary>Only in answers; absent means that the player may chat.</summary>
    public BlockInfo? _blockChatInfo;
}
